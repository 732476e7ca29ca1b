/** Plays a life: its steps, a quiet minute, and the rider's way to the next vehicle. */
import { createClock } from '../clock';
import { openService } from '../service';
import { DOINGS, HOME } from './doings';
import { ERRAND_EVENTS } from './errands';
import { KINDS } from './kinds';
import { pickBy, type Event, type Life, type Step } from './life';
import { MINUTE, MISHAPS } from './mishaps';
import { MONEY } from './money';
import { Rider } from './rider';
import { AT_REST, IN_THE_END, type Truths } from './truths';

const EVENTS: Record<string, Event> = { ...DOINGS, ...ERRAND_EVENTS, ...MISHAPS };
const START = Date.UTC(2027, 2, 4);
const LENGTH = 30;
/** How long a rider needs to see that something else stands there. */
const GLANCE = 1000;

async function* again(steps: Step[], rider: Rider): AsyncGenerator<Step> {
  for (const step of steps) {
    await EVENTS[step.what]!.run(rider, step.with);
    yield step;
  }
}

async function* forTheFirstTime(life: Life, rider: Rider): AsyncGenerator<Step> {
  const pick = pickBy(life.seed + 1);
  const names = Object.entries(EVENTS).flatMap(([name, { often }]) =>
    Array<string>(rider.kind.often[name] ?? often).fill(name),
  );
  const steps: Step[] = (life.steps = []);
  while (steps.length < LENGTH && !rider.phone.faults.length) {
    const what = pick(names);
    const how = EVENTS[what]!.with?.(pick, rider);
    const step = { what, with: how, wait: pick([200, 700, 1500, 3000, 6000, 15_000]) };
    const time = rider.service.clock.now();
    // What was given up half way has changed something as well.
    if ((await EVENTS[what]!.run(rider, how)) === false && rider.service.clock.now() === time) continue;
    steps.push(step);
    yield step;
  }
}

type Tell = (text: string, rider: Rider) => unknown;

async function live(life: Life, tell: Tell): Promise<string[]> {
  const service = openService(createClock(START, life.seed));
  const { clock, world } = service;
  const rider = new Rider(service, life.os, life.mobile, KINDS[life.kind]);
  const wrong: string[] = [];
  const judge = (truths: Truths) => wrong.push(...Object.keys(truths).filter((truth) => !truths[truth]!(rider)));

  const { phone } = await rider.start({ ...structuredClone(rider.kind.phone), bluetooth: life.bluetooth });
  await phone.see('Start');
  await phone.logIn(life.mobile);
  world.state.form = life.form;
  if (life.rides) {
    phone.startRide();
    await phone.until(() => phone.shows('OperatingCard'));
  }
  const eyes = clock.every(() => rider.look(), GLANCE);
  for await (const { what, with: how, wait } of life.steps ? again(life.steps, rider) : forTheFirstTime(life, rider)) {
    await clock.wait(wait);
    await tell(`${what} ${JSON.stringify(how) ?? ''}`, rider);
  }

  world.state.faults.length = 0;
  Object.assign(rider.phone.device, { isFull: false, isUnderground: false, latency: 30, dateAhead: 0, place: HOME });
  rider.phone.findNetwork();
  rider.comeBack();
  if (rider.wasElsewhere) {
    // Nobody tells an app that is open what another phone has changed, and the service may still be at work on it.
    await clock.wait(30_000);
    rider.leave();
    await clock.wait(3000);
    rider.comeBack();
  }
  // The first ends what he has begun, since a payment without an answer may take most of it.
  await clock.wait(2 * MINUTE);
  await tell('two quiet minutes', rider);
  judge({ ...AT_REST, ...MONEY });
  clock.cancel(eyes);
  const done = await rider.getOn(() => Object.values(IN_THE_END).every((holds) => holds(rider)));
  await tell(`presses what leads on: ${done.join(' > ')}`, rider);
  judge(IN_THE_END);
  rider.phone.stop();
  return wrong;
}

/** Gives what was not true at its end. `tell` hears of each step. */
export const play = (life: Life, tell: Tell = () => {}): Promise<string[]> =>
  live(life, tell).catch((error) => [String(error).slice(0, 80)]);
