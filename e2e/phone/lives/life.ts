/** A life as it is written down, so that it can be played again exactly. */
import { chance } from '../clock';
import type { Device, Os } from '../types';
import { KINDS, type KindName } from './kinds';
import type { Rider } from './rider';

export type Choose = <Value>(from: readonly Value[]) => Value;

/** What may come in a life. */
export type Event = {
  /** How often it comes, beside the others. */
  often: number;
  with?: (pick: Choose, rider: Rider) => unknown;
  /** `false` where it was not possible. */
  run: (rider: Rider, given: any) => unknown;
};

export type Step = { what: string; with: any; wait: number };
export type Life = {
  seed: number;
  kind: KindName;
  os: Os;
  mobile: string;
  bluetooth?: Device['bluetooth'];
  /** How the service writes its answers. */
  form?: 'lean' | 'texts';
  /** It begins on the road. */
  rides?: boolean;
  /** They come while it is played for the first time. */
  steps?: Step[];
};

export const pickBy = (seed: number): Choose => {
  const random = chance(seed);
  return (from) => from[Math.floor(random() * from.length)]!;
};

export function newLife(seed: number): Life {
  const pick = pickBy(seed);
  const kind = pick(Object.keys(KINDS) as KindName[]);
  return {
    seed,
    kind,
    os: pick(['android', 'ios']),
    mobile: pick(KINDS[kind].mobiles),
    bluetooth: pick([undefined, undefined, 'on', 'off'] as const),
    form: pick([undefined, undefined, undefined, undefined, 'lean', 'texts'] as const),
    rides: KINDS[kind].rides && pick([true, false]),
  };
}
