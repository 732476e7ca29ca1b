import { RequestsUnderWay } from './underWay';

const KEY = '/api/v1/user';
const sent: { answer: (text: string) => void; fail: () => void }[] = [];
const start = () =>
  new Promise<string>((answer, reject) => sent.push({ answer, fail: () => reject(new Error('no answer')) }));

let requests: RequestsUnderWay<string>;
beforeEach(() => {
  requests = new RequestsUnderWay();
  sent.length = 0;
});

test.each(['answer', 'fail'] as const)('a question after a write (%s) is asked anew', async (end) => {
  const before = requests.read(KEY, start);
  expect(requests.read(KEY, start).joined).toBe(true);
  const write = requests.write('/pay', start);
  const during = requests.read('/coupons', start);

  sent[1][end]('paid');
  await write.answer?.catch(() => {});
  const after = requests.read(KEY, start);
  expect([after.joined, requests.read('/coupons', start).joined, sent.length]).toEqual([false, false, 5]);

  // Its end must not make the newer question forgotten.
  sent[0].answer('old');
  sent[2].answer('old');
  expect([await before.answer, await during.answer]).toEqual(['old', 'old']);
  expect(requests.read(KEY, start).joined).toBe(true);
  sent[3].answer('new');
  expect(await after.answer).toBe('new');
});

test.each(['answer', 'fail'] as const)('an equal write goes out only after the first has ended (%s)', async (end) => {
  const first = requests.write('/pay', start);
  const second = requests.write('/pay', start);
  let isOver = false;
  void ('ended' in second && second.ended.then(() => (isOver = true)));
  await Promise.resolve();
  expect([second.answer, sent.length, isOver]).toEqual([undefined, 1, false]);

  sent[0][end]('paid');
  await first.answer?.catch(() => {});
  await Promise.resolve();
  expect(isOver).toBe(true);
  expect(requests.write('/pay', start).answer).toBeDefined();
});
