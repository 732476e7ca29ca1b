/** Plays a life. Each of its steps is written down, so that it can be played again exactly. */
import { chance, createClock } from '../clock';
import { openService } from '../service';
import type { Device, Os } from '../types';
import { AT_REST, EVENTS, HOME, IN_THE_END, MINUTE, type Choose } from './life';
import { Rider } from './rider';

type Step = { what: string; with: any; wait: number };
export type Life = {
  seed: number;
  os: Os;
  mobile: string;
  bluetooth?: Device['bluetooth'];
  /** How the service writes its answers. */
  form?: 'lean' | 'texts';
  /** It begins on the road. */
  rides?: boolean;
  steps: Step[];
};

const START = Date.UTC(2027, 2, 4);
const LENGTH = 30;

const pickBy = (seed: number): Choose => {
  const random = chance(seed);
  return (from) => from[Math.floor(random() * from.length)]!;
};

/** Its steps come while it is played for the first time. */
export function newLife(seed: number): Life {
  const pick = pickBy(seed);
  return {
    seed,
    os: pick(['android', 'ios']),
    mobile: pick(['01012345678', '01012345678', '01000000004']),
    bluetooth: pick([undefined, undefined, 'on', 'off'] as const),
    form: pick([undefined, undefined, undefined, undefined, 'lean', 'texts'] as const),
    rides: pick([true, false]),
    steps: [],
  };
}

async function* again(life: Life, rider: Rider): AsyncGenerator<Step> {
  for (const step of life.steps) {
    await EVENTS[step.what]!.run(rider, step.with);
    yield step;
  }
}

async function* forTheFirstTime(life: Life, rider: Rider): AsyncGenerator<Step> {
  const pick = pickBy(life.seed + 1);
  const names = Object.entries(EVENTS).flatMap(([name, { often }]) => Array<string>(often).fill(name));
  while (life.steps.length < LENGTH && !rider.phone.faults.length) {
    const what = pick(names);
    const how = EVENTS[what]!.with?.(pick, rider);
    const step = { what, with: how, wait: pick([200, 700, 1500, 3000, 6000, 15_000]) };
    if ((await EVENTS[what]!.run(rider, how)) === false) continue;
    life.steps.push(step);
    yield step;
  }
}

type Tell = (text: string, rider: Rider) => unknown;

async function live(life: Life, tell: Tell): Promise<string[]> {
  const service = openService(createClock(START, life.seed));
  const { clock, world } = service;
  const rider = new Rider(service, life.os, life.mobile);
  const wrong: string[] = [];
  const judge = (truths: typeof AT_REST) =>
    wrong.push(...Object.keys(truths).filter((truth) => !truths[truth]!(rider)));

  const { phone } = await rider.start({ bluetooth: life.bluetooth });
  await phone.see('Start');
  await phone.logIn(life.mobile);
  world.state.form = life.form;
  if (life.rides) {
    phone.startRide();
    await phone.until(() => phone.shows('OperatingCard'));
  }
  for await (const { what, with: how, wait } of life.steps.length ? again(life, rider) : forTheFirstTime(life, rider)) {
    await clock.wait(wait);
    await tell(`${what} ${JSON.stringify(how) ?? ''}`, rider);
  }

  world.state.faults.length = 0;
  Object.assign(rider.phone.device, { isFull: false, latency: 30, dateAhead: 0, place: HOME });
  rider.phone.findNetwork();
  rider.comeBack();
  if (rider.wasElsewhere) {
    // Nobody tells an app that is open what another phone has changed.
    await clock.wait(3000);
    rider.leave();
    await clock.wait(3000);
    rider.comeBack();
  }
  await clock.wait(MINUTE);
  await tell('a quiet minute', rider);
  judge(AT_REST);
  const done = await rider.getOn(() => Object.values(IN_THE_END).every((holds) => holds(rider)));
  await tell(`presses what leads on: ${done.join(' > ')}`, rider);
  judge(IN_THE_END);
  rider.phone.stop();
  return wrong;
}

/** Gives what was not true at its end. `tell` hears of each step. */
export const play = (life: Life, tell: Tell = () => {}): Promise<string[]> =>
  live(life, tell).catch((error) => [String(error).slice(0, 80)]);
