import { randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { request } from 'node:http';
import path from 'node:path';
import { createContext, runInContext } from 'node:vm';

type Answer = { status: number; headers: string[][]; body: Uint8Array };
type View = { name: string; props: { text?: string }; children: View[] };

function textsOf({ name, props, children }: View): string[] {
  return name === 'RCTRawText' ? [props.text ?? ''] : children.flatMap(textsOf);
}

/** Runs the bundle that an Android phone or an iPhone would run, without any phone: nativeSide.js takes its place. */
export function startPhone(os: 'android' | 'ios', service: string) {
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
  };

  const world = createContext({ host, os, kivoService: service }) as { roots: View[]; startApp: () => void };
  const run = (file: string) => runInContext(readFileSync(file, 'utf8'), world, { filename: file });
  const folder = path.resolve('dist', os, '_expo/static/js', os);

  guarded(() => {
    run(path.join(__dirname, 'nativeSide.js'));
    run(
      path.join(
        folder,
        readdirSync(folder).find((name) => name.endsWith('.js'))!,
      ),
    );
    world.startApp();
  })();

  return {
    faults,
    texts: () => world.roots.flatMap(textsOf),
    stop: () => timers.forEach((timer) => clearTimeout(timer)),
  };
}
