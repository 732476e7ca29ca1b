/*
 * Feeds `entryCount` scripted pages through a loader that answers by callbacks, and checks both
 * ways to the number: the service's own total, or the lists of all pages added up.
 */
import { entryCount } from './entryCount';
import type { Answering } from './outcome';

const page = (current_page: number, data?: unknown, total?: number) => ({
  data,
  pagination: { total, total_page: 3, current_page },
});

test.each([
  ['the first page is enough where it tells the number', [page(1, [{ id: 7 }], 21)], 21],
  ['every other page counts, also one without a list', [page(1, [{ id: 7 }]), page(2, null), page(3, [{ id: 9 }])], 2],
  ['an empty answer is an answer', [null], 0],
  ['a lost page leaves the number unknown', [page(1, [{ id: 7 }]), undefined], undefined],
])('%s', async (_name, answers, count) => {
  const load = async ({ page: wanted, successed, failed }: { page: number } & Answering<any>) => {
    // Page 1 reads place 0. In the first case a request for page 2 would fail, so 21 also shows
    // that one page was enough.
    const answer = answers[wanted - 1];
    if (answer === undefined) failed({ errCode: 10000 });
    else successed(answer);
  };
  const found = await entryCount(load);
  expect(found.kind === 'done' ? found.answer : undefined).toBe(count);
});
