import { createContext } from 'node:vm';
import { createAnimations } from './animations';
import { bundleOf, nativeHalf } from './bundle';
import type { Timer } from './clock';
import { createEars } from './ears';
import { createKeyboard, isField } from './keyboard';
import { createKit } from './locks';
import { barsOf, createScreen } from './screen';
import type { Service } from './service';
import type { Placed } from './layout';
import type { Spot } from './spots';
import { createThumb } from './thumb';
import type { Answer, Component, Device, Handle, Os, Question, TellEvent, View } from './types';

/** A countdown or a turning wheel never rests. */
const LONGEST_UNREST = 2000;
const REST = 250;

/** An iPhone has both for a moment. */
const OLD_SCREEN_LASTS = 100;

/** Then the system lets an app do nothing more, unless something keeps it running. */
const LASTS_UNSEEN = 10_000;

const BARS = { ios: { top: 47, bottom: 34 }, android: { top: 24, bottom: 24 } };

/** Frames alone show a rider nothing, and a turning wheel only that something is to come. */
const CONTENT = /Image|SVG|Camera|Map|WebView/;

function textsOf({ name, props, children }: View): string[] {
  return name === 'RCTRawText' ? [props.text ?? ''] : children.flatMap(textsOf);
}

/** It is asked for after each drawing, and where they lie does not matter. */
const fieldsOf = ({ view, children }: Placed): View[] =>
  view.props.display === 'none' ? [] : [...(isField(view.name) ? [view] : []), ...children.flatMap(fieldsOf)];

/** Runs the bundle that an Android phone or an iPhone would run. nativeSide.js and expoSide.js take the phone's place. */
export async function startPhone(os: Os, service: Service, given: Partial<Device> = {}) {
  const { clock } = service;
  const bundle = bundleOf(os);
  const faults: string[] = [];
  const periodic = new Set<Timer>();
  let hasEnded = false;
  let isAsleep = false;
  /** What comes up as soon as the phone is awake. */
  const missed = new Set<() => void>();
  const device: Device = {
    os,
    width: 390,
    height: 844,
    insets: BARS[os],
    fontScale: 1,
    locale: { languageCode: 'en', regionCode: 'US' },
    files: new Map(),
    latency: 30,
    dateAhead: 0,
    tray: new Map(),
    permissions: { place: 'granted', push: 'granted', camera: 'granted' },
    refuses: [],
    questions: [],
    place: { latitude: 37.49737, longitude: 127.027722 },
    ...given,
  };
  const guarded = (run: () => void) => () => {
    if (hasEnded) return;
    if (isAsleep) {
      missed.add(run);
      return;
    }
    try {
      run();
    } catch (error) {
      faults.push(String((error as Error).stack ?? error));
    }
  };

  const later = (run: () => void, ms?: number) => clock.later(guarded(run), ms);
  const screen = await createScreen(device, clock, later);

  const host = {
    device,
    bars: barsOf(device),
    ...bundle,
    report: (...texts: unknown[]) => faults.push(texts.filter(Boolean).join('\n')),
    now: clock.age,
    date: () => clock.now() + device.dateAhead,
    random: clock.random,
    uuid: () =>
      '00000000-0000-4000-8000-000000000000'.replace(/0/g, () => Math.floor(clock.random() * 16).toString(16)),
    btoa: (text: string) => btoa(text),
    atob: (text: string) => atob(text),
    encode: (text: string) => [...Buffer.from(text)],
    decode: (bytes: Uint8Array) => Buffer.from(bytes).toString(),
    setTimeout: later,
    setInterval(run: () => void, ms?: number) {
      const timer = clock.every(guarded(run), ms);
      periodic.add(timer);
      return timer;
    },
    clearTimer: clock.cancel,
    kit: createKit(device, service.locks, (name, event) => emit(name, event), later),
    request: (
      url: string,
      method: string,
      headers: [string, string][],
      body: ArrayLike<number> | null,
      tell: (problem: string | null, answer?: Answer) => void,
    ) =>
      service.send(device, { url, method, headers, body: Uint8Array.from(body ?? []) }, (...news) => {
        // A line that ends while the app sleeps is broken when it wakes.
        const isLost = isAsleep;
        guarded(() => (isLost ? tell('Network request failed') : tell(...news)))();
      }),
    animations: createAnimations(os, { ...clock, later, move: screen.move }),
    draw(roots: View[], event: TellEvent) {
      screen.draw(roots, event);
      later(keyboard.check, 0);
      if (device.isHeard) later(ears.drawn, 0);
    },
    tell: (text: string) => ears.tell(text),
    lead: (view: View) => ears.lead(view),
    command(handle: Handle, name: string, values: any[], event: TellEvent) {
      if (name === 'scrollTo') screen.scroll(handle, { x: values[0], y: values[1] }, values[2] !== false, event);
      if (name === 'scrollToEnd') screen.scroll(handle, 'end', values[0] !== false, event);
      if (name === 'setTextAndSelection') keyboard.write(handle, values[0], values[1]);
      if (name === 'focus') later(() => keyboard.focus(handle), 0);
      if (name === 'blur') later(() => keyboard.blur(handle), 0);
    },
  };

  const world = createContext({ host, os, kivoService: service.url }) as {
    roots: Record<number, View[]>;
    appState: string;
    isKeptRunning(): boolean;
    __r(module: number): Record<string, any>;
    showApp(screen: number): void;
    hideApp(screen: number): void;
    emit(name: string, event: unknown): void;
    tellEvent(handle: Handle, type: string, event: object): void;
  };
  const emit = (name: string, event: unknown) => guarded(() => world.emit(name, event))();
  const send = (handle: Handle, type: string, event: object = {}) =>
    guarded(() => world.tellEvent(handle, type, event))();
  const fields = () => screen.placed().flatMap(fieldsOf);
  const keyboard = createKeyboard(device, clock, { send, emit, later, fields });
  const thumb = createThumb(device, clock, {
    placed: screen.placed,
    send,
    emit,
    keyboard,
    isInFront: () => world.appState === 'active',
  });
  const ears = createEars(device, clock, { placed: screen.placed, send, report: host.report, thumb });
  let shown = 1;

  guarded(() => {
    for (const half of nativeHalf) half.runInContext(world);
    bundle.script.runInContext(world);
    world.showApp(shown);
  })();

  const hideScreen = (screen = shown) => guarded(() => world.hideApp(screen))();
  const views = () => Object.values(world.roots).flat();

  /** What the app's modules export under that name. */
  const take = (name: string) => world.__r(bundle.moduleOf(name))[name];

  return {
    ...thumb,
    ears,
    device,
    faults,
    take,
    /** Lets the phone live until that is true, or an `expect` in it holds. */
    until: clock.until,
    wait: clock.wait,
    during: clock.during,
    emit,
    keyboard: keyboard.height,
    /** What stands in the field that has the keyboard. */
    typed: (): string => keyboard.focused()?.typed ?? '',
    erase: keyboard.erase,
    placed: screen.placed,
    /** The rider opens another app, or comes back. */
    leave(): void {
      if (os === 'ios') emit('appStateDidChange', { app_state: 'inactive' });
      emit('appStateDidChange', { app_state: 'background' });
      const look = clock.every(() => {
        const isAway = world.appState === 'background';
        if (isAway && world.isKeptRunning()) return;
        if (isAway) isAsleep = true;
        clock.cancel(look);
      }, LASTS_UNSEEN);
      periodic.add(look);
    },
    /** The app hears of it after whatever has woken it, such as a link. */
    comeBack(): void {
      this.wake();
      later(() => emit('appStateDidChange', { app_state: 'active' }), 0);
    },
    /** The system lets the app do nothing, until the rider wakes the phone. */
    sleep(): void {
      isAsleep = true;
    },
    wake(): void {
      isAsleep = false;
      missed.forEach((run) => later(run));
      missed.clear();
    },
    /** Android takes the app's screen away and keeps it running. */
    hideScreen,
    /** The system makes a new screen for the running app. An iPhone lets go of the old one only after that. */
    showScreen(): void {
      const old = shown;
      shown += 10;
      guarded(() => world.showApp(shown))();
      if (os === 'ios') later(() => hideScreen(old), OLD_SCREEN_LASTS);
    },
    /** The rider goes to the system's settings, allows it there and comes back. */
    allowInSettings(kind: Question): void {
      this.leave();
      device.permissions[kind] = 'granted';
      this.comeBack();
    },
    setBluetooth(state: Device['bluetooth']): void {
      device.bluetooth = state;
      host.kit.checkBluetooth();
    },
    /** The phone sees that there is none. A line may also be dead without that. */
    loseNetwork(): void {
      device.isOffline = true;
      emit('netInfo.networkStatusDidChange', { type: 'none', isConnected: false });
    },
    findNetwork(): void {
      device.isOffline = false;
      emit('netInfo.networkStatusDidChange', { type: 'wifi', isConnected: true });
    },
    /** Logs a rider in, as the login pages do at their end. */
    logIn: (phoneNumber: string) =>
      clock.during(
        (async () => {
          // The home shows a moment before the app knows where its service is.
          await take('whenSet')('UPDATED_SERVER_INFO', 20_000);
          const { user } = await new Promise<any>((successed, failed) =>
            take('VERIFY_USER')({ callingCode: '82', countryCode: 'KR', phoneNumber, successed, failed }),
          );
          await take('SetUserInfo')(user.user_id, take('MD5')(`${user.user_id}${take('GetFCMToken')()}`));
          await take('SetLoggedUserDataStore')(user);
        })(),
      ),
    /** Starts a ride as the scanner does once the vehicle's options are chosen. */
    startRide(): void {
      take('SetLocalCacheValue')('locationItemScanType', 'number');
      take('ExcuteAppFunction')('StartRiding', { locationItem: { scooter_number: '123456' } });
    },
    /** Waits until nothing new has been drawn for a moment. */
    async rest() {
      const end = clock.now() + LONGEST_UNREST;
      // What the rider has just done may only be about to show.
      await clock.wait(REST);
      while (screen.restingFor() < REST && clock.now() < end) await clock.wait(20);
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
      const isContent = ({ one: { view, paragraph } }: Spot) =>
        CONTENT.test(view.name) || paragraph?.lines.some(({ parts }) => parts.some(({ text }) => text));
      return thumb.spots().some((spot) => isContent(spot) && isInside(spot.one.view.handle));
    },
    /** The system ends the app, whatever it is at work on. */
    stop(): void {
      if (hasEnded) return;
      hasEnded = true;
      periodic.forEach(clock.cancel);
      screen.end();
    },
  };
}

export type Phone = Awaited<ReturnType<typeof startPhone>>;
