/** The local service in the same process: phones reach it over a line of their own, on the clock of the journey. */
import { drawnFiles, FILES } from '../../service/drawnFiles';
import { handle } from '../../service/handle';
import type { Answer as Given } from '../../service/http';
import { createWorld } from '../../service/newWorld';
import { parse } from '../../service/parse';
import { note } from '../../service/received';
import { createClock } from './clock';
import { watchLocks } from './locks';
import type { Answer, Device } from './types';

/** Nothing listens there. */
const URL = 'http://localhost:4999';

type Sent = { url: string; method: string; headers: [string, string][]; body: Uint8Array };
type Tell = (problem: string | null, answer?: Answer) => void;

const answerOf = ({ status, headers = {}, body = '' }: Given): Answer => ({
  status,
  headers: Object.entries({ 'cache-control': 'no-store', ...headers }),
  body: Buffer.from(body),
});

export function openService(clock = createClock()) {
  const world = createWorld(clock.now, (run, ms) => clock.later(() => street.during(run), ms));
  const street = watchLocks(world);
  world.drawn = drawnFiles(FILES);

  async function answerTo({ url, method, headers, body }: Sent): Promise<Given> {
    const names = headers.map(([name, value]) => [name.toLowerCase(), value]);
    const all = { host: URL.split('//')[1], ...Object.fromEntries(names) };
    const request = await parse(method, url.slice(URL.length), all, body);
    const answer = street.during(() => handle(request, world), request.fields.iot_request_type === 'ble');
    note(world, request, answer, clock.now())();
    return answer;
  }

  /** A request that comes from elsewhere, and is answered at once. It may be read as a form or as a record. */
  const ask = (method: string, path: string, json: object = {}, headers: Record<string, string> = {}): Given =>
    street.during(() => handle({ method, path, query: {}, headers, fields: { ...json }, json, files: [] }, world));

  return {
    url: URL,
    clock,
    world,
    locks: street.locks,
    /** Sends what a phone asks. What comes back takes no answer from then on. */
    send(device: Device, sent: Sent, tell: Tell): () => void {
      let isOver = false;
      const end = (problem: string | null, answer?: Answer) => {
        if (!isOver) tell(problem, answer);
        isOver = true;
      };
      const fail = () => end('Network request failed');
      const arrive = async () => {
        if (device.isOffline) return fail();
        const answer = await clock.work(answerTo(sent));
        clock.later(
          () => {
            if (answer.cut || device.isOffline) fail();
            else end(null, answerOf(answer));
          },
          (answer.delay ?? 0) + device.latency,
        );
      };
      if (device.isOffline || !sent.url.startsWith(URL)) clock.later(fail);
      else clock.later(() => void arrive(), device.latency);
      return () => {
        isOver = true;
      };
    },
    /** What lies at an address, at once. */
    load: async (url: string): Promise<Uint8Array | undefined> => {
      if (!url.startsWith(URL)) return undefined;
      const answer = await answerTo({ url, method: 'GET', headers: [], body: new Uint8Array() });
      return answer.status === 200 ? Buffer.from(answer.body ?? '') : undefined;
    },
    ask,
    /** One of the tester's controls, as the service's own page sends it. */
    tester(control: string, fields: object = {}): void {
      const answer = ask('POST', `/tester/${control}`, fields);
      if (answer.status !== 200) throw new Error(`${control}: ${String(answer.body)}`);
    },
  };
}

export type Service = ReturnType<typeof openService>;
