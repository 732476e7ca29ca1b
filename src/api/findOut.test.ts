/*
 * Runs `findOut` and `PayOnce` on a fake clock against a small service made of closures, and
 * checks when questions go out, what is told and how often. Storage is a map that outlives each
 * `PayOnce`, so a new object on the same map plays another window or the next run of the app.
 * Tests start a run without awaiting it, move the clock, and then look at the results; awaiting
 * first would hang wherever a timer has to fire.
 */
import { SetUserInfo } from '../foundation/user/login';
import { SCREEN_LOADED, SetInitializePoint } from '../foundation/points';
import { appState } from '../platform/appState';
import { network } from '../platform/network';
import type { NetworkState } from '../platform/network/types';
import { storage } from '../platform/storage';
import { UNCLEAR } from './certain';
import { ERROR_CODE } from './errors';
import { findOut } from './findOut';
import { PayOnce } from './payOnce';

jest.useFakeTimers();
/**
 * The async form lets promises settle between timers, so `pass(0)` is enough for work that waits
 * for no time.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

const disk = new Map<string, string>();
jest.spyOn(storage, 'read').mockImplementation(async (name) => disk.get(name) ?? null);
// Reading and writing happen in one step without an await between them, so two windows cannot both
// start from the same old text.
jest
  .spyOn(storage, 'exchange')
  .mockImplementation(async (name, make) => void disk.set(name, make(disk.get(name) ?? null)));
/**
 * Holds the listener that subscribed last. `findOut` subscribes anew for each pause, so this must
 * be called while a pause is running.
 */
let setNetwork: (state: NetworkState) => void = () => {};
jest.spyOn(network, 'onChange').mockImplementation((listener) => {
  setNetwork = listener;
  return () => {};
});

/** What the service would say at each time, and when it was asked. */
function service(says: (time: number) => number[] | undefined) {
  const start = Date.now();
  const askedAt: number[] = [];
  const ask = async () => {
    askedAt.push(Date.now() - start);
    return says(Date.now() - start);
  };
  return { ask, askedAt };
}

beforeAll(() => SetInitializePoint({ key: SCREEN_LOADED }));
beforeEach(async () => {
  disk.clear();
  await Promise.all([SetUserInfo(17, 'token'), pass(0)]);
});

// Pauses double from 2000 ms: 2000, then 4000, so the questions fall at 0, 2000 and 6000. For
// "never done" the next pause of 8000 is cut to the 4000 left of `openFor`, and the "no" at 10,000
// counts. Without any answer nothing is cut: 8000 and 16,000 follow, and the search goes on beyond
// `openFor` until it hears something at 30,000.
test.each([
  ['done late', (time: number) => (time > 5000 ? [1] : []), true, [0, 2000, 6000]],
  ['never done', () => [], false, [0, 2000, 6000, 10_000]],
  ['not told for long', (time: number) => (time > 20_000 ? [] : undefined), false, [0, 2000, 6000, 14_000, 30_000]],
])('a change that is %s', async (_name, says, isDone, times) => {
  const { ask, askedAt } = service(says);
  const found = findOut({ ask, isDone: (list) => list.length > 0, openFor: 10_000 });
  await pass(60_000);
  expect([(await found)?.isDone, askedAt]).toEqual([isDone, times]);
});

test('it is asked for at once when the network is back, and no longer for a rider who has left', async () => {
  const { ask, askedAt } = service(() => undefined);
  const found = findOut({ ask, isDone: () => true });
  await pass(500);
  setNetwork({ type: 'none', connected: false, reachable: false });
  // Nobody has to read every few seconds that there is none.
  await pass(60_000);
  // The pause of 2000 ms ran out long ago without a question, as there was no network. Being back
  // asks at once, at 500 + 60,000.
  setNetwork({ type: 'wifi', connected: true, reachable: true });
  await pass(0);
  expect(askedAt).toEqual([0, 60_500]);
  // A new rider ends the pause early, and `findOut` gives nothing instead of asking a third time.
  await Promise.all([SetUserInfo(18, 'other'), pass(60_000)]);
  expect([await found, askedAt.length]).toEqual([undefined, 2]);
});

describe('a payment', () => {
  const bought: number[] = [];
  let isReachable = true;
  /** What a window tells that has not begun the payment itself. */
  const settled: [kind: string, what: number][] = [];
  const rule = {
    name: 'TEST',
    takes: 30_000,
    // A copy, because the list from before the payment must not grow with a later push.
    ask: async () => (isReachable ? [...bought] : undefined),
    // Counts instead of looking for the id, since the same thing may be bought twice: [3] before
    // and [3, 3] now is done, [3] and [3] is not.
    isDone: (now: number[], before: number[], what: number) =>
      now.filter((id) => id === what).length > before.filter((id) => id === what).length,
    ended: ({ kind }: { kind: string }, what: number) => void settled.push([kind, what]),
  };
  /** The service does the work, or not, and its answer is lost. */
  const lost = (id?: number) => async (answering: { failed: (failure: { errCode: number }) => void }) => {
    // With an id the purchase stands although the caller hears of a timeout; without one nothing
    // was bought. The caller cannot tell the two apart.
    if (id) bought.push(id);
    answering.failed({ errCode: ERROR_CODE.TIMEOUT });
  };
  beforeEach(() => {
    // Emptied in place, as the rule and the senders hold on to these same arrays.
    bought.length = 0;
    settled.length = 0;
    isReachable = true;
  });

  test.each([
    ['was taken', 3, ['done']],
    ['never arrived', undefined, ['unclear', 'refused']],
  ])('whose answer is lost is known by what the service lists: it %s', async (_name, id, kinds) => {
    // An earlier purchase of the same thing, which must not pass for the new one.
    bought.push(3);
    const told: string[] = [];
    const tell = ({ kind }: { kind: string }) => void told.push(kind);
    // The outcome of `run` and whatever is told later go into one list, so their order and any
    // doubling show.
    void new PayOnce(rule).run(3, lost(id), tell).then(tell);
    await pass(20_000);
    // Nobody waits any longer, but what the bank may still do keeps the next payment from being made.
    expect([told[0], await new PayOnce(rule).isOpen()]).toEqual([kinds[0], kinds.length > 1]);
    // Now 31 s have passed, more than the 30 s of `takes`, so a purchase that is still not listed
    // is refused and the next one is free.
    await pass(11_000);
    expect([told, await new PayOnce(rule).isOpen()]).toEqual([kinds, false]);
  });

  test('is asked about again after a restart, before the next can be made', async () => {
    const send = lost(3);
    const sendAndLeave = async (answering: Parameters<typeof send>[0]) => {
      // Cut off only when the payment is sent: the question before it still had to be answered, or
      // nothing would have gone out.
      isReachable = false;
      await send(answering);
    };
    void new PayOnce(rule).run(3, sendAndLeave, () => {});
    await pass(10_000);
    // The app is closed here, and nobody has been told anything.
    const afterwards = new PayOnce(rule);
    void afterwards.settle();
    isReachable = true;
    await pass(60_000);
    // Settling again must not tell again, so `settled` still holds one entry.
    await afterwards.settle();
    expect([settled, await afterwards.isOpen()]).toEqual([[['done', 3]], false]);
  });

  test('that ended while the rider was elsewhere is told once: when he is back, or by the next run of the app', async () => {
    const shown = jest.fn();
    // Until it is restored the app counts as being in the background, and neither `shown` nor
    // `ended` may be called.
    const away = jest.spyOn(appState, 'current').mockReturnValue('background');
    const before = new PayOnce(rule);
    void before.run(3, lost(3), () => {}).then((outcome) => before.tell(outcome, shown));
    await pass(5000);
    // What a return loads must not have it told a second time.
    void before.settle();
    await pass(5000);
    expect([shown.mock.calls, settled]).toEqual([[], []]);
    away.mockRestore();
    // The first round tells of the payment. The second has the same storage and must find nothing
    // left to tell.
    for (const next of [new PayOnce(rule), new PayOnce(rule)]) {
      void next.settle();
      await pass(1000);
      next.tell({ kind: 'done', answer: undefined }, shown);
      await pass(0);
    }
    expect(settled).toEqual([['done', 3]]);
  });

  test('that is known by now is not told as unclear', async () => {
    const shown = jest.fn();
    const payments = new PayOnce(rule);
    void payments.run(3, lost(), () => {});
    // At 20 s the payment is still open, so the unclear outcome is shown. At 40 s its 30 s are
    // over, and the same call must stay silent.
    await pass(20_000);
    payments.tell(UNCLEAR, shown);
    await pass(20_000);
    payments.tell(UNCLEAR, shown);
    expect(shown).toHaveBeenCalledTimes(1);
  });

  test('is not sent while one is under way, here or in another window', async () => {
    const told: string[] = [];
    const tell = ({ kind }: { kind: string }) => void told.push(kind);
    const send = jest.fn();
    const here = new PayOnce(rule);
    // Takes 5 s and calls neither callback, so the first payment is under way while the other two
    // are tried.
    const takeLong = () => new Promise((resolve) => setTimeout(resolve, 5000)).then(() => bought.push(3));
    void here.run(3, takeLong, () => {});
    // Pressed twice: the first one has not even gone out.
    void here.run(3, send, tell).then(tell);
    await pass(0);
    void new PayOnce(rule).run(4, send, tell).then(tell);
    await pass(60_000);
    expect([told, send.mock.calls.length]).toEqual([['unclear', 'unclear'], 0]);
  });

  test('that one window makes while another still asks is made once, and both tell of it', async () => {
    const slow = { ...rule, ask: () => new Promise((resolve) => setTimeout(resolve, 6000)).then(rule.ask) };
    const [one, other] = [new PayOnce(slow), new PayOnce(slow)];
    const send = jest.fn(async ({ successed }) => successed(void bought.push(3)));
    const first = one.run(3, send, () => {});
    // The first window gets its answer at 6 s, so the second one starts while nothing has been
    // sent yet.
    await pass(3000);
    const second = other.run(3, send, () => {});
    await pass(20_000);
    expect([(await first).kind, (await second).kind, settled]).toEqual(['done', 'unclear', [['done', 3]]]);
    expect(send).toHaveBeenCalledTimes(1);
  });

  test('that another window has made while this one waited for too long is not made again', async () => {
    const stuck = { ...rule, ask: () => new Promise((resolve) => setTimeout(resolve, 25_000)).then(rule.ask) };
    const send = jest.fn(async ({ successed }) => successed(void bought.push(3)));
    const first = new PayOnce(stuck).run(3, send, () => {});
    // The first window's question is answered only at 25 s. The second starts at 21 s and pays in
    // between, so a single 3 in `bought` shows that the first did not pay as well.
    await pass(21_000);
    const second = new PayOnce(rule).run(3, send, () => {});
    await pass(10_000);
    expect([(await first).kind, (await second).kind, bought]).toEqual(['refused', 'done', [3]]);
  });

  test('is not sent where nobody can tell how things stand', async () => {
    isReachable = false;
    const send = jest.fn();
    const outcome = new PayOnce(rule).run(3, send, () => {});
    // No time passes: without an answer to the question before it, the payment is refused at once
    // and `send` is not called.
    await pass(0);
    expect([(await outcome).kind, send.mock.calls.length]).toEqual(['refused', 0]);
  });
});
