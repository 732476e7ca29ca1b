import { randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { type ClientRequest, request } from 'node:http';
import path from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { createKeyboard, isField } from './keyboard';
import { nativeModules, nativeViews } from './natives';
import { barsOf, createScreen, type TellEvent } from './screen';
import { spotsOf } from './spots';
import { createThumb } from './thumb';

export type Os = 'android' | 'ios';
export type View = { name: string; props: Record<string, any>; handle: Handle; children: View[] };
/** React's own record of what it has drawn: a view of the phone, or a component around it. */
type Component = { type?: string | { componentName?: string; name?: string } | null; return?: Component | null };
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

/** Only Android asks again after a first refusal. */
type Permission = 'granted' | 'undetermined' | 'refused' | 'denied';
type Question = 'place' | 'push' | 'camera';
/** What a journey can set of a phone, also while it runs. */
export type Device = Screen & {
  locale: { languageCode: string; regionCode: string };
  /** Hand them to the next phone, and it is the same one, started again. */
  files: Map<string, string>;
  /** No room is left, so nothing can be written. */
  isFull?: boolean;
  isOffline?: boolean;
  permissions: Record<Question, Permission>;
  /** What the rider does not allow when he is asked. */
  refuses: Question[];
  place: { latitude: number; longitude: number };
  /** What the system has paused the app for, to ask the rider. */
  questions: Question[];
  /** The link that opened the app. */
  startLink?: string;
  /** The message that opened the app, as the library hands it on. */
  tapped?: object;
};
type Answer = { status: number; headers: string[][]; body: Uint8Array };

/** A countdown or a turning wheel never rests. */
const LONGEST_UNREST = 2000;
const REST = 250;

const BARS = { ios: { top: 47, bottom: 34 }, android: { top: 24, bottom: 24 } };

/** Frames alone show a rider nothing, and a turning wheel only that something is to come. */
const CONTENT = /RawText|Image|SVG|Camera|Map|WebView/;

function textsOf({ name, props, children }: View): string[] {
  return name === 'RCTRawText' ? [props.text ?? ''] : children.flatMap(textsOf);
}

/** Runs the bundle that an Android phone or an iPhone would run. nativeSide.js and expoSide.js take the phone's place. */
export async function startPhone(os: Os, service: string, given: Partial<Device> = {}) {
  const folder = path.resolve('dist', os, '_expo/static/js', os);
  const bundleFile = path.join(
    folder,
    readdirSync(folder).find((name) => name.endsWith('.js'))!,
  );
  const bundle = readFileSync(bundleFile, 'utf8');
  const faults: string[] = [];
  const timers = new Set<NodeJS.Timeout>();
  const requests = new Set<ClientRequest>();
  let hasEnded = false;
  const device: Device = {
    os,
    width: 390,
    height: 844,
    insets: BARS[os],
    fontScale: 1,
    locale: { languageCode: 'en', regionCode: 'US' },
    files: new Map(),
    permissions: { place: 'granted', push: 'granted', camera: 'granted' },
    refuses: [],
    questions: [],
    place: { latitude: 37.49737, longitude: 127.027722 },
    ...given,
  };
  const guarded = (run: () => void) => () => {
    if (hasEnded) return;
    try {
      run();
    } catch (error) {
      faults.push(String((error as Error).stack ?? error));
    }
  };

  const later = (run: () => void, ms: number) => {
    const timer = setTimeout(guarded(run), ms);
    timers.add(timer);
    return timer;
  };
  const screen = await createScreen(device, later);

  const host = {
    device,
    bars: barsOf(device),
    ...nativeModules(os),
    views: nativeViews(os),
    isCalled: (name: string) => bundle.includes(`.${name}(`),
    report: (...texts: unknown[]) => faults.push(texts.filter(Boolean).join('\n')),
    now: () => performance.now(),
    uuid: () => randomUUID(),
    btoa: (text: string) => btoa(text),
    atob: (text: string) => atob(text),
    encode: (text: string) => [...Buffer.from(text)],
    decode: (bytes: Uint8Array) => Buffer.from(bytes).toString(),
    setTimeout: later,
    setInterval(run: () => void, ms: number) {
      const timer = setInterval(guarded(run), ms);
      timers.add(timer);
      return timer;
    },
    clearTimer: (timer?: NodeJS.Timeout) => clearTimeout(timer),
    request(
      url: string,
      method: string,
      headers: [string, string][],
      body: ArrayLike<number> | null,
      tell: (problem: string | null, answer?: Answer) => void,
    ) {
      if (device.isOffline) {
        later(() => tell('Network request failed'), 0);
        return () => {};
      }
      const sent = request(url, { method, headers: Object.fromEntries(headers) }, (answer) => {
        const parts: Buffer[] = [];
        answer.on('data', (part: Buffer) => parts.push(part));
        const whole = () => ({
          status: answer.statusCode ?? 0,
          headers: Object.entries(answer.headers).map(([name, value]) => [name, String(value)]),
          body: Buffer.concat(parts),
        });
        answer.on(
          'end',
          guarded(() => tell(null, whole())),
        );
      });
      sent.on('error', (error) => guarded(() => tell(error.message))());
      sent.on('close', () => requests.delete(sent));
      requests.add(sent);
      sent.end(body ? Buffer.from(Array.from(body)) : undefined);
      return () => sent.destroy();
    },
    draw(roots: View[], event: TellEvent) {
      screen.draw(roots, event);
      later(keyboard.check, 0);
    },
    command(handle: Handle, name: string, values: any[], event: TellEvent) {
      if (name === 'scrollTo') screen.scroll(handle, { x: values[0], y: values[1] }, values[2] !== false, event);
      if (name === 'scrollToEnd') screen.scroll(handle, 'end', values[0] !== false, event);
      if (name === 'setTextAndSelection') keyboard.write(handle, values[0], values[1]);
      if (name === 'focus') later(() => keyboard.focus(handle), 0);
      if (name === 'blur') later(() => keyboard.blur(handle), 0);
    },
  };

  const world = createContext({ host, os, kivoService: service }) as {
    roots: Record<number, View[]>;
    __r(module: number): Record<string, any>;
    showApp(screen: number): void;
    hideApp(screen: number): void;
    emit(name: string, event: unknown): void;
    tellEvent(handle: Handle, type: string, event: object): void;
  };
  const emit = (name: string, event: unknown) => guarded(() => world.emit(name, event))();
  const send = (handle: Handle, type: string, event: object = {}) =>
    guarded(() => world.tellEvent(handle, type, event))();
  const fields = () => spotsOf(screen.placed()).flatMap(({ one }) => (isField(one.view.name) ? [one.view] : []));
  const keyboard = createKeyboard(device, { send, emit, later, fields });
  const thumb = createThumb(device, { placed: screen.placed, send, emit, keyboard });
  let shown = 1;

  guarded(() => {
    for (const name of ['nativeSide.js', 'expoSide.js']) {
      const filename = path.join(__dirname, name);
      runInContext(readFileSync(filename, 'utf8'), world, { filename });
    }
    runInContext(bundle, world, { filename: bundleFile });
    world.showApp(shown);
  })();

  const hideScreen = (screen = shown) => guarded(() => world.hideApp(screen))();
  const views = () => Object.values(world.roots).flat();

  /** What the app's modules export under that name; the bundle knows the modules by number alone. */
  const taken = new Map<string, any>();
  const take = (name: string) => {
    if (taken.has(name)) return taken.get(name);
    const module = new RegExp(`\\bexports(?:\\.|, ")${name}\\b[^]*?\\n},(\\d+),\\[`).exec(bundle);
    if (!module) throw new Error(`Nothing exports "${name}"`);
    const found = world.__r(Number(module[1]))[name];
    taken.set(name, found);
    return found;
  };

  return {
    ...thumb,
    device,
    faults,
    take,
    emit,
    keyboard: keyboard.height,
    placed: screen.placed,
    /** The rider opens another app, or comes back. */
    leave(): void {
      if (os === 'ios') emit('appStateDidChange', { app_state: 'inactive' });
      emit('appStateDidChange', { app_state: 'background' });
    },
    /** The app hears of it after whatever has woken it, such as a link. */
    comeBack: () => void later(() => emit('appStateDidChange', { app_state: 'active' }), 0),
    /** Android takes the app's screen away and keeps it running. */
    hideScreen,
    /** The system makes a new screen for the running app. An iPhone lets go of the old one only then. */
    showScreen(): void {
      const old = shown;
      shown += 10;
      guarded(() => world.showApp(shown))();
      if (os === 'ios') hideScreen(old);
    },
    /** The rider goes to the system's settings, allows it there and comes back. */
    allowInSettings(kind: keyof Device['permissions']): void {
      this.leave();
      device.permissions[kind] = 'granted';
      this.comeBack();
    },
    findNetwork(): void {
      device.isOffline = false;
      emit('netInfo.networkStatusDidChange', { type: 'wifi', isConnected: true });
    },
    /** Logs a rider in, as the login pages do at their end. */
    async logIn(phoneNumber: string) {
      // The home shows a moment before the app knows where its service is.
      await take('whenSet')('UPDATED_SERVER_INFO', 20_000);
      const { user } = await new Promise<any>((successed, failed) =>
        take('VERIFY_USER')({ callingCode: '82', countryCode: 'KR', phoneNumber, successed, failed }),
      );
      await take('SetUserInfo')(user.user_id, take('MD5')(`${user.user_id}${take('GetFCMToken')()}`));
      await take('SetLoggedUserDataStore')(user);
    },
    /** Starts a ride as the scanner does once the vehicle's options are chosen. */
    startRide(): void {
      take('SetLocalCacheValue')('locationItemScanType', 'number');
      take('ExcuteAppFunction')('StartRiding', { locationItem: { scooter_number: '123456' } });
    },
    /** Waits until nothing new has been drawn for a moment. */
    async rest() {
      const end = Date.now() + LONGEST_UNREST;
      while (screen.restingFor() < REST && Date.now() < end) await new Promise((go) => setTimeout(go, 20));
    },
    /** Runs a command of the app by its name. */
    command: (name: string, props?: unknown) => take('ExcuteAppFunction')(name, props),
    /** Every view of that kind, with what it was given. */
    all(name: string) {
      const inside = (view: View): View[] => [...(view.name === name ? [view] : []), ...view.children.flatMap(inside)];
      return views().flatMap(inside);
    },
    send: ({ handle }: View, type: string, event?: object) => send(handle, type, event),
    texts: () => views().flatMap(textsOf),
    /** Whether there is something to see in a component of that name. */
    shows(component: string) {
      const known = new Set<Component>();
      const isInside = (one?: Component | null): boolean => {
        if (!one || known.has(one)) return false;
        known.add(one);
        const name = typeof one.type === 'string' ? one.type : (one.type?.componentName ?? one.type?.name);
        return name === component || isInside(one.return);
      };
      const isIn = ({ name, props, handle, children }: View): boolean =>
        (CONTENT.test(name) && props.text !== '' && isInside(handle)) || children.some(isIn);
      return views().some(isIn);
    },
    /** The system ends the app, whatever it is at work on. */
    stop(): void {
      hasEnded = true;
      timers.forEach((timer) => clearTimeout(timer));
      requests.forEach((sent) => sent.destroy());
    },
  };
}

export type Phone = Awaited<ReturnType<typeof startPhone>>;
