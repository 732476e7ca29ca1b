/*
 * Runs the purchase of a pass, the payment of a debt and the registration of a card against a
 * simulated service whose answers can be delayed, lost, refused or doubled. Each test queues its
 * faults, starts a payment without awaiting it, lets time pass, and then compares two things: the
 * outcomes that were told, and what the service has really done. Outcomes that a caller hears are
 * collected in `heard`. Those of a pass that is settled without its caller go to the shared
 * `settled`. The first big test crosses the payments with a table of networks, and the others set
 * up single situations such as changed clocks, ended logins and purchases left open in storage.
 */
import { GET_PURCHASED_BOOSTER_LIST } from '../api/accountRequests';
import type { Booster } from '../api/answers';
import type { Fault } from '../../service/world';
import { PurchaseBooster, purchases, type Sale } from '../account/boosters/buy';
import * as gate from '../account/login/gate';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SCREEN_LOADED, SetInitializePoint } from '../foundation/points';
import { thisMoment } from '../foundation/steadyClock';
import { LONGEST_WRITE } from '../foundation/timing';
import { SetUserInfo } from '../foundation/user/login';
import { IsLoggedIn } from '../foundation/user/store';
import {
  fault,
  logIn,
  newDay,
  pass,
  prepareRider,
  RIDER,
  sendCopies,
  sent,
  serviceWorld,
  told,
} from '../riding/fixture';
import { storage } from '../platform/storage';
import { RegisterCommandGroups } from '../script/commands/group';
import { registerCard } from './cards/register';
import { PaymentMethodsManagementFunctions } from './commands';
import { followDebt, payDebt } from './debt/payDebt';
import { DELETE_PAYMENT_METHOD } from './requests';

beforeAll(async () => {
  await prepareRider();
  SetInitializePoint({ key: SCREEN_LOADED });
});
/** What the rider reads of a pass that this run of the app has not sold. */
const settled: string[] = [];
// Replaces the real `ended`, so that a settled sale leaves its kind in `settled`, and only when
// `purchases.tell` runs the callback. The bracket access compiles even for a private member.
jest
  .spyOn(purchases['rule'], 'ended')
  .mockImplementation((sale) => purchases.tell(sale, () => void settled.push(sale.kind)));
// `settled` is emptied in place because the spy above holds on to this very array.
beforeEach(async () => {
  await newDay();
  settled.length = 0;
});

/**
 * Looks the rider up anew on each call and hands out the service's own object, so writing to it
 * changes what the service answers from then on. An unknown number gives undefined, which fails at
 * the first property that is read.
 */
const rider = (wanted = RIDER) => serviceWorld().state.riders.find(({ id }) => id === wanted)!;

const PASS = { id: 1, discount_price: '₩4,900' } as Booster;

type Tell = (outcome: { kind: string }) => void;

/** The form of a card shows by itself how it ended. */
const read = (tell: Tell) => {
  // The texts are sorted by how they begin: "No answer…" counts as `unclear`, whatever else was
  // shown as `refused`. With no text nothing is told.
  for (const text of told()) tell({ kind: String(text).startsWith('No answer') ? 'unclear' : 'refused' });
};

/** What costs money: how it is done, and how often the service has done it. */
const PAYMENTS = {
  purchase: {
    name: 'PURCHASE_BOOSTER',
    // Both the promise and the callback lead to `tell`. The promise brings the first outcome and
    // the callback a later one, so a purchase that is unclear at first is heard twice and a plain
    // one once.
    run: async (tell: Tell) => tell(await PurchaseBooster(PASS, { policy: true }, tell)),
    // Counts the passes, so a double purchase would show as 2 and fail the comparison with 1.
    done: () => rider().boosters.length,
    fields: { booster_id: '1', terms_conditions: '{"policy":true}' },
  },
  debt: {
    name: 'CHARGE_CACHE',
    // 3200 is the fare of 1200 and the return cost of 2000 from the debt that the test puts on the
    // rider.
    run: (tell: Tell) => payDebt(3200, tell),
    done: () => (rider().debt ? 0 : 1),
    fields: { pay_amount: '3200' },
  },
  card: {
    name: 'REGISTER_CREDIT_CARD',
    // Only success comes back through a callback. The texts are read before `done` is told, so
    // that an earlier `unclear` keeps its place in front of it.
    run: async (tell: Tell) => {
      const successed = (endBusy: () => void) => {
        endBusy();
        read(tell);
        tell({ kind: 'done' });
      };
      // The expiry `0930` has to arrive as month `09` and year `30`, and the last four digits are
      // what `done` looks for.
      const card = { number: '4111111111113333', expiry: '0930', params: {}, numberRefused: () => {} };
      await registerCard({ ...card, successed });
    },
    // Looks for the digits 3333, so that the methods the rider had before are not counted.
    done: () => rider().methods.filter(({ digits }) => digits === '3333').length,
    fields: { card_number: '4111111111113333', expire_month: '09', expire_year: '30' },
  },
} as const;
type Payment = keyof typeof PAYMENTS;

const BUSY = '{"message":"Still in progress"}';

/**
 * Each row holds a name, the faults to queue and the words that the rider must hear, in order. A
 * list of faults means that the request goes out in copies. Two words mean that the first wait
 * ends without an answer: a late payment after 4 s is just `done`, one after 20 s is `unclear`
 * first.
 */
const NETWORKS: [string, Partial<Fault> | Partial<Fault>[] | undefined, told: string[]][] = [
  ['as it should be', undefined, ['done']],
  ['with a bank that takes its time', { delay: 25_000 }, ['done']],
  ['with a bank that takes too long', { delay: 35_000 }, ['done']],
  ['refused', { code: 1, message: 'Please use another card.' }, ['refused']],
  ['refused with a status of its own', { status: 400, code: 1, message: 'Please use another card.' }, ['refused']],
  ['lost on the way there', { drop: 'before' }, ['unclear', 'refused']],
  ['lost on the way back', { drop: 'after' }, ['done']],
  ['offline', { path: '/', times: 1000, drop: 'before' }, ['refused']],
  ['done late', { drop: 'late', delay: 4000 }, ['done']],
  ['done very late', { drop: 'late', delay: 20_000 }, ['unclear', 'done']],
  ['sent twice, where the copy is refused', [{ drop: 'after' }, { code: 1, message: 'Not possible' }], ['done']],
  // As ready-made parts for the key do.
  ['sent twice, where the copy comes too early', [{ drop: 'late' }, { status: 409, message: BUSY }], ['done']],
];
/**
 * Three payments by twelve networks make 36 tests. The cast is needed because `Object.keys` gives
 * plain strings.
 */
const TABLE = (Object.keys(PAYMENTS) as Payment[]).flatMap((payment) =>
  NETWORKS.map(([name, fault, kinds]) => [payment, name, fault, kinds] as const),
);

// Goes through three stages: 15 s in which a first outcome may be told, 45 s more in which an
// unclear one must be settled, and a last try on a sound network if nothing was done. At the end
// each payment has been made exactly once.
test.each(TABLE)('%s, %s: the rider pays once and reads how it ended', async (payment, _network, fault, kinds) => {
  const { name, run, done, fields } = PAYMENTS[payment];
  Object.assign(rider(), { debt: { scooter: '123456', start: 1, end: 61, fare: 1200, returnCost: 2000 }, credit: 0 });
  // Where nothing was bought and nothing is owed, such a service tells nothing at all.
  serviceWorld().state.form = 'lean';
  // This is the service's own queue, not a copy, so pushing to it and emptying it below take
  // effect there.
  const { faults } = serviceWorld().state;
  // A single fault, a list and none at all become one flat list. A fault with a path of its own is
  // not tied to the payment's name. `times: 1` stands before the spread, so that the 1000 of the
  // offline row wins.
  for (const one of [fault ?? []].flat()) faults.push({ ...(!one.path && { name }), times: 1, ...one } as Fault);
  if (Array.isArray(fault)) sendCopies();
  const heard: string[] = [];
  const tell = ({ kind }: { kind: string }) => void heard.push(kind);

  // Not awaited, since time has to pass while the payment is still under way.
  void run(tell);
  await pass(15_000);
  if (kinds.length > 1) {
    // A second try while nobody knows what became of the first.
    await Promise.all([run(() => {}), pass(0)]);
    // The payment was started twice by now, but the second try must not have sent a request of its
    // own.
    expect(sent(name)).toHaveLength(1);
    if (payment === 'card') {
      read(tell);
      // It was told the same as the first.
      expect(heard.pop()).toBe('unclear');
    }
  }
  await pass(45_000);
  // What is left in the queue, such as most of the 1000 offline faults, would also hit the last
  // try below.
  faults.length = 0;
  if (payment === 'card') read(tell);
  expect([heard, done()]).toEqual([kinds, kinds.includes('done') ? 1 : 0]);

  // A payment that was not made must be possible again, and its new outcome is heard as the last
  // word.
  if (done() === 0) await Promise.all([run(tell), pass(5000)]);
  expect([heard.at(-1), done()]).toEqual(['done', 1]);
  expect(sent(name)[0]).toMatchObject(fields);
});

test('two windows that ask on a slow line buy one pass', async () => {
  // The list takes 3 s and the other window's record is written after 1 s, so it appears while
  // this purchase is still waiting to send. It must then hold back: `unclear`, and no request.
  fault('GET_PURCHASED_BOOSTER_LIST', { delay: 3000 });
  const sale = PurchaseBooster(PASS, { policy: true }, () => {});
  await pass(1000);
  const other = { id: 1, rider: RIDER, what: {}, since: thisMoment(), before: 0 };
  await storage.write(`OPEN_PURCHASE_${RIDER}`, JSON.stringify(other));
  await pass(5000);
  expect([(await sale).kind, sent('PURCHASE_BOOSTER')]).toEqual(['unclear', []]);
  // The record is taken away by hand, so that no later purchase finds it open.
  await storage.remove(`OPEN_PURCHASE_${RIDER}`);
});

// In the first case a list is asked for at 27.5 s and answered at 32.5 s, around the sale at 29 s,
// so it proves nothing about that sale. In the second the date jumps by two minutes while no timer
// fires, so a wait measured by the date would seem to be over at once.
test.each<[string, time: number, happens: () => void]>([
  [
    'the rider has looked into his purchases on a slow line right before it counts',
    27_500,
    () => {
      fault('GET_PURCHASED_BOOSTER_LIST', { delay: 5000 });
      void GET_PURCHASED_BOOSTER_LIST({ page: 1 });
    },
  ],
  ['the clock is put forward', 3000, () => jest.setSystemTime(Date.now() + 120_000)],
])('a pass that the bank sells late is not taken for lost when %s', async (_what, time, happens) => {
  const heard: string[] = [];
  const tell = ({ kind }: Sale) => void heard.push(kind);
  fault('PURCHASE_BOOSTER', { drop: 'late', delay: 29_000 });
  void PurchaseBooster(PASS, undefined, tell).then(tell);
  await pass(time);
  happens();
  await pass(60_000);
  expect([heard, rider().boosters.length]).toEqual([['unclear', 'done'], 1]);
});

describe('a debt', () => {
  const heard: string[] = [];
  const tell: Tell = ({ kind }) => void heard.push(kind);
  const pay = () => void payDebt(3200, tell);
  // Runs after the outer `beforeEach`, so the debt is put on a rider whose day has already been
  // made new.
  beforeEach(() => {
    heard.length = 0;
    rider().debt = { scooter: '123456', start: 1, end: 61, fare: 1200, returnCost: 2000 };
  });

  test('can be paid again when a clock that was a day ahead has been put right', async () => {
    fault('CHARGE_CACHE', { drop: 'before' });
    pay();
    await pass(1000);
    // One day back, so by the date the payment begins in the future. Its wait must still end with
    // `refused`, or the debt could not be paid again.
    jest.setSystemTime(Date.now() - 86_400_000);
    await pass(60_000);
    pay();
    await pass();
    expect([heard, rider().debt]).toEqual([['unclear', 'refused', 'done'], null]);
  });

  test('that another phone has paid is not charged', async () => {
    // The call still names 3200, but the service knows of no debt. `done` without a request shows
    // that the account is looked at before anything is charged.
    rider().debt = null;
    pay();
    await pass();
    expect([heard, sent('CHARGE_CACHE')]).toEqual([['done'], []]);
  });

  test.each(['-3200', 'unknown'])(
    'is not taken for paid where the service writes the credit as "%s"',
    async (value) => {
      const response = { user_id: RIDER, available_deposit: { value, display_value: '-₩3,200' } };
      fault('GET_ACCOUNT_INFO', { response });
      pay();
      await pass();
      // `done` alone could also come from misreading the credit. That the debt is gone at the
      // service shows that it was really charged.
      expect([heard, rider().debt]).toEqual([['done'], null]);
    },
  );

  test('is told as paid also where the device has stopped to store', async () => {
    // Copied before the spies are set, so that other names still reach the real functions. Calling
    // `storage.read` from within its own spy would never end.
    const sound = { ...storage };
    const isSilent = (name: string) => name.startsWith('OPEN_');
    // Neither resolves nor rejects, so whoever waits for it without a time limit hangs.
    const never = new Promise<never>(() => {});
    const silent = [
      jest.spyOn(storage, 'read').mockImplementation((name) => (isSilent(name) ? never : sound.read(name))),
      jest
        .spyOn(storage, 'exchange')
        .mockImplementation((name, make) => (isSilent(name) ? never : sound.exchange(name, make))),
    ];
    pay();
    await pass(4 * LONGEST_WRITE);
    // Restored before the check, because a failing `expect` throws and would leave the silent
    // storage to the tests after it.
    for (const spy of silent) spy.mockRestore();
    expect([heard, rider().debt]).toEqual([['done'], null]);
  });

  test('that is paid late is told on the page that is open by then, and only there', async () => {
    fault('CHARGE_CACHE', { drop: 'late', delay: 20_000 });
    pay();
    await pass(15_000);
    const read: string[] = [];
    // Joins at 15 s, after `unclear` was told and before the charge at 20 s. The caller's `heard`
    // must stay at one word.
    const close = followDebt(({ kind }) => void read.push(kind));
    await pass(30_000);
    close();
    expect([heard, read]).toEqual([['unclear'], ['done']]);
  });
});

test('who opens his payment methods or links a wallet after his login has ended learns that, and logs in again', async () => {
  RegisterCommandGroups(PaymentMethodsManagementFunctions);
  const opened = jest.fn();
  // Does nothing but record its calls, so that the test itself can run the continuation that was
  // passed in.
  const logsIn = jest.spyOn(gate, 'CheckLoginUser').mockImplementation(() => {});
  for (const [name, props] of [
    ['FetchRegisteredMethods', {}],
    ['ConnectToSimplePayment', { counts: 0, method: { vendorCode: 'kakao_pay' } }],
  ] as const) {
    // Only the service forgets the login. The app still believes in it until the command's request
    // is answered.
    rider().loggedIn = false;
    ExcuteAppFunction(`PaymentMethodsManagement__${name}`, { ...props, onFinished: opened });
    await pass();
    expect([name, IsLoggedIn(), told()]).toEqual([name, false, ['Please log in again.']]);
    rider().loggedIn = true;
    await logIn();
  }
  // Totals over both commands: one login asked for, and one `onFinished` called.
  expect([logsIn.mock.calls.length, opened.mock.calls.length]).toEqual([1, 1]);
  // Runs what was to follow the login, now that the rider is logged in on both sides.
  ExcuteFunction(logsIn.mock.calls[0][0]);
  await pass();
  expect(opened.mock.lastCall?.[1]).toEqual({ success: true });
});

test('a card is told as deleted also where a copy of the request was refused', async () => {
  sendCopies();
  // The faults are used in order: the first copy deletes the card but its answer is lost, and the
  // second is refused because the card is gone by then.
  fault('DELETE_PAYMENT_METHOD', { drop: 'after' });
  fault('DELETE_PAYMENT_METHOD', { code: 1, message: 'There is no such payment method.' });
  const [{ id }] = rider().methods;
  const heard: string[] = [];
  const tell = (what: string) => () => void heard.push(what);
  void DELETE_PAYMENT_METHOD({ params: { id }, successed: tell('deleted'), failed: tell('failed') });
  await pass();
  expect([heard, rider().methods.length]).toEqual([['deleted'], 1]);
});

test('a card that was lost is not taken for registered because of a wallet that was linked meanwhile', async () => {
  fault('REGISTER_CREDIT_CARD', { drop: 'before' });
  const heard: string[] = [];
  void PAYMENTS.card.run(({ kind }) => void heard.push(kind));
  await pass(14_000);
  const { methods } = rider();
  // The list grows by one, but the new entry has no digits. A longer list alone must therefore not
  // pass for the lost card.
  methods.push({ ...methods[0], id: 990, title: 'Kakao Pay', vendor_code: 'kakao_pay', digits: '' });
  await pass(60_000);
  read(({ kind }) => void heard.push(kind));
  expect(heard).toEqual(['unclear', 'refused']);
});

test('a pass of a rider who has left is no news for the next one, and waits for him', async () => {
  const heard: string[] = [];
  const tell = ({ kind }: Sale) => void heard.push(kind);
  // The next rider already owns a pass, which must not be taken for the one that the first rider
  // is buying.
  rider(18).boosters.push({ id: 900, start_time: 1 } as Booster);
  fault('PURCHASE_BOOSTER', { delay: 20_000 });
  void PurchaseBooster(PASS, { policy: true }, tell).then(tell);
  await pass(3000);
  void SetUserInfo(18, 'token');
  await pass(60_000);
  // Its screens are silent about a login that has ended.
  expect([heard, settled]).toEqual([['unclear'], []]);
  await logIn();
  // Back with the first rider, the outcome comes through `settled` and no longer through the
  // callback of the old purchase.
  void purchases.settle();
  await pass(500);
  expect([heard, settled]).toEqual([['unclear'], ['done']]);
});

test('a pass that was under way when the app closed is not taken for lost because of another date', async () => {
  // `time` belongs to a run other than this one and cannot be compared with its clock, and the
  // date is a day old. Neither may end the wait before the pass appears after 20 s.
  const since = { run: 'before', time: 0, date: Date.now() - 86_400_000 };
  await storage.write(`OPEN_PURCHASE_${RIDER}`, JSON.stringify({ id: 1, rider: RIDER, what: {}, since, before: 0 }));
  void purchases.settle();
  await pass(20_000);
  rider().boosters.push({ id: 900, start_time: 1 } as Booster);
  await pass(30_000);
  expect(settled).toEqual(['done']);
});

test('a pass that was not sent yet when the app closed is told as not bought, and only once', async () => {
  const name = `OPEN_PURCHASE_${RIDER}`;
  const since = { run: 'first', time: 0, date: Date.now() };
  // Unlike the records above, this one has no `before`, which is how it differs from a purchase
  // that was sent.
  await storage.write(name, JSON.stringify({ id: 2, rider: RIDER, what: {}, since }));
  for (const run of ['second', 'third']) {
    // For each start of the app the moment is one that it has not read before.
    await storage.write(name, String(await storage.read(name)).replace(/"run":"\w+"/, `"run":"${run}"`));
    void purchases.settle();
    await pass(60_000);
  }
  // Two starts and one word: the second start finds nothing more to tell.
  expect(settled).toEqual(['refused']);
});

test.each([[{}], [{ data: [null] }]])(
  'a pass that was paid is not taken for lost by a list like %j',
  async (response) => {
    const heard: string[] = [];
    const tell = ({ kind }: Sale) => void heard.push(kind);
    fault('PURCHASE_BOOSTER', { drop: 'after' });
    void PurchaseBooster(PASS, { policy: true }, tell).then(tell);
    // The broken answers are queued only after 150 ms, so that they meet the look for the lost
    // purchase and not the one before it. After two of them a proper list settles it.
    await pass(150);
    fault('GET_PURCHASED_BOOSTER_LIST', { response, times: 2 });
    await pass(60_000);
    expect(heard).toEqual(['done']);
  },
);
