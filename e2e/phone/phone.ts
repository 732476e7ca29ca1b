import { randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { request } from 'node:http';
import path from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { nativeModules, nativeViews } from './natives';

type Answer = { status: number; headers: string[][]; body: Uint8Array };
type View = { name: string; props: Record<string, any>; handle: Component; children: View[] };
/** React's own record of what it has drawn: a view of the phone, or a component around it. */
type Component = { type?: string | { componentName?: string; name?: string } | null; return?: Component | null };

/** Frames alone show a rider nothing, and a turning wheel only that something is to come. */
const CONTENT = /RawText|Image|SVG|Camera|Map|WebView/;

function textsOf({ name, props, children }: View): string[] {
  return name === 'RCTRawText' ? [props.text ?? ''] : children.flatMap(textsOf);
}

/** Runs the bundle that an Android phone or an iPhone would run, without any phone: nativeSide.js takes its place. */
export function startPhone(os: 'android' | 'ios', service: string, more: object = {}) {
  const folder = path.resolve('dist', os, '_expo/static/js', os);
  const bundleFile = path.join(
    folder,
    readdirSync(folder).find((name) => name.endsWith('.js'))!,
  );
  const bundle = readFileSync(bundleFile, 'utf8');
  const faults: string[] = [];
  const timers = new Set<NodeJS.Timeout>();
  const guarded = (run: () => void) => () => {
    try {
      run();
    } catch (error) {
      faults.push(String((error as Error).stack ?? error));
    }
  };

  const host = {
    first: (globalThis as any).first,
    files: (globalThis as any).files,
    tapped: (globalThis as any).tapped,
    known: nativeModules(os),
    views: nativeViews(os),
    isCalled: (name: string) => bundle.includes(`.${name}(`),
    report: (...texts: unknown[]) => faults.push(texts.filter(Boolean).join('\n')),
    now: () => performance.now(),
    uuid: () => randomUUID(),
    btoa: (text: string) => btoa(text),
    atob: (text: string) => atob(text),
    encode: (text: string) => [...Buffer.from(text)],
    decode: (bytes: Uint8Array) => Buffer.from(bytes).toString(),
    setTimeout(run: () => void, ms: number) {
      const timer = setTimeout(guarded(run), ms);
      timers.add(timer);
      return timer;
    },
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
      const sent = request(url, { method, headers: Object.fromEntries(headers) }, (answer) => {
        const parts: Buffer[] = [];
        answer.on('data', (part: Buffer) => parts.push(part));
        answer.on('end', () =>
          tell(null, {
            status: answer.statusCode ?? 0,
            headers: Object.entries(answer.headers).map(([name, value]) => [name, String(value)]),
            body: Buffer.concat(parts),
          }),
        );
      });
      sent.on('error', (error) => tell(error.message));
      sent.end(body ? Buffer.from(Array.from(body)) : undefined);
      return () => sent.destroy();
    },
    ...more,
  };

  const world = createContext({ host, os, kivoService: service }) as {
    roots: Record<number, View[]>;
    __r(module: number): Record<string, any>;
    startApp(): void;
    tellEvent(handle: unknown, type: string, event: object): void;
  };
  const nativeSide = path.join(__dirname, 'nativeSide.js');

  guarded(() => {
    runInContext(
      readFileSync(nativeSide, 'utf8').replace(
        'latitude: 37.49737, longitude: 127.027722',
        process.env.PLACE ?? 'latitude: 37.49737, longitude: 127.027722',
      ),
      world,
      { filename: nativeSide },
    );
    runInContext(bundle, world, { filename: bundleFile });
    world.startApp();
  })();

  const views = () => Object.values(world.roots).flat();
  const around = (text: string, view: View): View[] =>
    textsOf(view).some((one) => one.includes(text))
      ? [view, ...view.children.flatMap((child) => around(text, child))]
      : [];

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
    faults,
    world: world as any,
    take,
    /** Logs a rider in, as the login pages do at their end. */
    async logIn(phoneNumber: string) {
      const { user } = await new Promise<any>((successed, failed) =>
        take('VERIFY_USER')({ callingCode: '82', countryCode: 'KR', phoneNumber, successed, failed }),
      );
      await take('SetUserInfo')(user.user_id, take('MD5')(`${user.user_id}${take('GetFCMToken')()}`));
      await take('SetLoggedUserDataStore')(user);
    },
    /** Runs a command of the app by its name. */
    command: (name: string, props?: unknown) => take('ExcuteAppFunction')(name, props),
    /** Every view of that kind, with what it was given. */
    all(name: string) {
      const inside = (view: View): View[] => [...(view.name === name ? [view] : []), ...view.children.flatMap(inside)];
      return views().flatMap(inside);
    },
    send: (view: View, type: string, event: object = {}) => guarded(() => world.tellEvent(view.handle, type, event))(),
    press(text: string) {
      const pressed = views()
        .flatMap((view) => around(text, view))
        .filter(({ props }) => props.onClick)
        .at(-1);
      if (!pressed) throw new Error(`Nothing to press around "${text}"`);
      world.tellEvent(pressed.handle, 'topClick', {});
    },
    texts: () => views().flatMap(textsOf),
    views,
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
    stop: () => timers.forEach((timer) => clearTimeout(timer)),
  };
}
