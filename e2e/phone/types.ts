/** What the parts of a phone know of each other. */

export type Os = 'android' | 'ios';
export type View = { name: string; props: Record<string, any>; handle: Handle; children: View[] };
/** React's own record of what it has drawn: a view of the phone, or a component around it. */
export type Component = { type?: string | { componentName?: string; name?: string } | null; return?: Component | null };
/** The record of a view is the same each time it is drawn, so what the phone knows of it lies there, too. */
export type Handle = Component & {
  frame?: { x: number; y: number; width: number; height: number; pageX: number; pageY: number };
  scroll?: { x: number; y: number };
  [known: string]: any;
};
export type Screen = {
  os: Os;
  width: number;
  height: number;
  /** What the bars of the system take. */
  insets: { top: number; bottom: number };
  /** The system's size of letters. */
  fontScale: number;
};

/** Only Android asks again after a first refusal, and whoever lets it know only roughly where he is. */
type Permission = 'granted' | 'rough' | 'undetermined' | 'refused' | 'denied';
export type Question = 'place' | 'push' | 'camera';
/** What a journey can set of a phone, also while it runs. */
export type Device = Screen & {
  locale: { languageCode: string; regionCode: string };
  /** Hand them to the next phone, and it is the same one, started again. */
  files: Map<string, string>;
  /** No room is left, so nothing can be written. */
  isFull?: boolean;
  isOffline?: boolean;
  /** A screen reader runs. */
  isHeard?: boolean;
  /** Milliseconds that each way to the service takes. */
  latency: number;
  /** Milliseconds that the rider has set the phone's date ahead. */
  dateAhead: number;
  /** Only where the build holds the vehicle maker's kit. In `silence` no vehicle answers. */
  bluetooth?: 'on' | 'off' | 'silence';
  permissions: Record<Question, Permission>;
  /** What the rider does not allow when he is asked. */
  refuses: Question[];
  /** Asked for his place, he gives it only roughly. */
  isRough?: boolean;
  /** `accuracy` in metres, as far as the phone may be from there. `mocked`: another app of an Android phone makes it up. */
  place: { latitude: number; longitude: number; accuracy?: number; mocked?: boolean };
  /** The rider has turned positions off for the whole phone. Android offers him to turn them on again. */
  isPlaceOff?: boolean;
  /** Where neither satellites nor masts are heard the phone goes on looking for its place. */
  isUnderground?: boolean;
  /** What the system has paused the app for, to ask the rider. */
  questions: Question[];
  /** What the app has put into the system's tray, and when each comes up. */
  tray: Map<string, { title?: string; body?: string; due: number }>;
  /** The link that opened the app. */
  startLink?: string;
  /** The message that opened the app, as the library hands it on. */
  tapped?: object;
};

export type TellEvent = (handle: Handle, type: string, event: object) => void;
export type Answer = { status: number; headers: string[][]; body: Uint8Array };
