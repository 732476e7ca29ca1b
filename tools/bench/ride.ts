/**
 * The longest task of the page while a minute of the ride ends: a rider who presses a button then waits for it. Counted is
 * what the processor did for it, so that other programs on the computer do not matter.
 */
import { logIn, startRide } from '../../e2e/journey';
import { say } from './shared/compare';
import { openApp } from './shared/openApp';

const LIMIT = 50;
/** Of a ride, in ms: by then the scanner has left and the card rests, and the minute is not over yet. */
const BEFORE = 45_000;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  args?: { name?: string };
  /** Time that the processor spent on it, in thousandths of a ms. */
  tdur?: number;
  dur?: number;
}

async function main(): Promise<void> {
  const { page, close } = await openApp();
  await page.getByText('Start', { exact: true }).click({ trial: true });
  await logIn(page);
  await startRide(page);
  await page.getByText('1 min').waitFor();
  await page.waitForTimeout(BEFORE);

  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline', 'toplevel', '__metadata'] });
  if (await page.getByText('2 min').isVisible()) throw new Error('The minute was over too soon.');
  await page.getByText('2 min').waitFor();
  await page.waitForTimeout(1000);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  await close();

  const isMain = (event: TraceEvent) => event.name === 'thread_name' && event.args?.name === 'CrRendererMain';
  const mains = traceEvents.filter(isMain).map(({ pid, tid }) => `${pid}/${tid}`);
  const tasks = traceEvents.filter(({ name, pid, tid }) => name.endsWith('RunTask') && mains.includes(`${pid}/${tid}`));
  if (tasks.length === 0) throw new Error('The browser told of no task.');
  const longest = (field: 'tdur' | 'dur') => Math.max(...tasks.map((task) => task[field] ?? 0)) / 1000;
  const time = longest('tdur');
  const figures = `${time.toFixed(1)} ms (at most ${LIMIT}), ${longest('dur').toFixed(1)} ms by the clock`;
  say(time <= LIMIT, `longest of ${tasks.length} tasks while a minute of the ride ends: ${figures}`);
}

void main();
