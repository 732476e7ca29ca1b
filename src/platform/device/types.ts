/** Facts about the device and the installed app, known at once and for good. `device` of this folder. */
export interface Device {
  os: 'android' | 'ios' | 'web';
  /** Column of tables that differ by platform. A browser takes that of its phone, any other Android's. */
  platform: 'android' | 'ios';
  osVersion: string;
  brand: string;
  model: string;
  isEmulator: boolean;
  /** As in the app's record, such as "2.420.1". */
  appVersion: string;
  /** Another one for each release. */
  buildNumber: string;
  appId: string;
  /** What the platform tells about itself, for diagnostic logs. Holds no identifier of the person. */
  constants: Record<string, unknown>;
  /** Preferred languages, first choice first: such as "ko" and "KR". A country the device does not give is "". */
  locales(): { language: string; country: string }[];
  /** A new text that nobody can guess, such as "3c1d…". */
  randomId(): string;
  /** What the system calls this installation, on an iPhone. The others have no such name, and give "". */
  installationId(): Promise<string>;
}
