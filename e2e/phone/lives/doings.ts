/** What a rider may do. */
import type { Choose, Event } from './life';
import type { Rider } from './rider';

/**
 * 123456 stands twice, so it fills two of the ten places to pick from.
 */
const VEHICLES = ['123456', '123456', '123457', '123458', '100000', '100001', '100003', '130002', '123461', '999999'];
export const HOME = { latitude: 37.49737, longitude: 127.027722 };

/** What holds a whole page has all its words, and is no button for him. */
const LONGEST = 150;

/** A button that he likes. */
function pickButton(pick: Choose, rider: Rider): string {
  // The first pattern that fits decides, so a kind must list its narrow ones before a catch-all.
  // Words that fit none count 0.
  const likingOf = (words: string) => rider.kind.likes.find(([one]) => one.test(words))?.[1] ?? 0;
  const words = rider.buttons().flatMap((one) => (one.isField || one.words.length > LONGEST ? [] : [one.words]));
  // Words stand in the list as often as he likes them: a liking of 20 gives 140 entries, 0.6 gives
  // 5 and 0 none. Rounding up keeps even a faint liking in the draw.
  return pick(words.flatMap((one) => Array<string>(Math.ceil(likingOf(one) * 7)).fill(one)));
}

export const DOINGS: Record<string, Event> = {
  press: {
    often: 60,
    with: pickButton,
    run: (rider, words) => rider.press(words),
  },
  'press twice': {
    often: 4,
    // Words and pause are both drawn before the first press, so the second press asks for the same
    // words even if the page has changed by then.
    with: (pick, rider) => ({ words: pickButton(pick, rider), after: pick([60, 250, 350, 1200]) }),
    async run(rider, { words, after }) {
      // Without a first press there is no second, and the event reports false.
      if (!(await rider.press(words))) return false;
      await rider.phone.wait(after);
      return rider.press(words);
    },
  },
  type: { often: 60, with: (pick) => pick([0, 1, 2, 3, 4]), run: (rider, choice) => rider.fill(choice) },
  scan: { often: 60, with: (pick) => pick(VEHICLES), run: (rider, vehicle) => rider.scan(vehicle) },
  'go back': { often: 3, run: (rider) => rider.goBack() },
  'leave the app': { often: 4, run: (rider) => rider.isHere && rider.leave() },
  'come back': { often: 12, run: (rider) => !(rider.isHere && rider.hasScreen) && rider.comeBack() },
  'go to': {
    often: 3,
    // Home itself, then places from some 80 metres to about 5 kilometres away from it.
    with: (pick) =>
      pick([
        HOME,
        { latitude: 37.4981, longitude: 127.0281 },
        { latitude: 37.501, longitude: 127.0315 },
        { latitude: 37.5075, longitude: 127.025 },
        { latitude: 37.52, longitude: 127.08 },
      ]),
    run: ({ phone }, place) => void (phone.device.place = place),
  },
};
