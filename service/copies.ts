/**
 * Browsers and phones send a request again by themselves when its line breaks before the answer begins. Each change of the app
 * has a mark, by which a copy gets the answer of the first one, whatever that was, and nothing is done twice.
 */
import { md5 } from './digest';
import type { Answer, Request } from './http';
import type { World } from './world';

/**
 * The app gives up each request after a minute, but what lies in a line that is dead may come some minutes later, also after
 * its copy.
 */
const KEPT = 60 * 60 * 1000;

/** The mark alone does not do: another rider may send the same, and must not read what was answered to the first. */
function nameOf({ method, path, query, headers, fields }: Request): string | undefined {
  const { 'idempotency-key': mark, userid, uuid, sign } = headers;
  return mark && md5(JSON.stringify([mark, userid, uuid, sign, method, path, query, fields]));
}

export function doOnce(world: World, request: Request, work: () => Answer): Answer {
  const name = nameOf(request);
  if (!name) return work();
  const time = world.time();
  const { answered = {} } = world.state;
  if (answered[name]) return { ...answered[name].answer, isCopy: true };
  const answer = work();
  const recent = Object.entries(answered).filter(([, known]) => time - known.time < KEPT);
  world.state.answered = { ...Object.fromEntries(recent), [name]: { time, answer } };
  return answer;
}
