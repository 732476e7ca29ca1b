import type { Answering } from './outcome';
import { wholeList } from './wholeList';

const page = (current_page: number, data?: unknown) => ({
  data,
  pagination: { total: 3, total_page: 3, current_page },
});

test.each([
  ['every page counts, also one without a list', [page(1, [{ id: 7 }]), page(2, null), page(3, [{ id: 9 }])], [7, 9]],
  ['an empty answer is an answer', [null], []],
  ['a lost page leaves the list unknown', [page(1, [{ id: 7 }]), undefined], undefined],
])('%s', async (_name, answers, ids) => {
  const load = async ({ page: wanted, successed, failed }: { page: number } & Answering<any>) => {
    const answer = answers[wanted - 1];
    if (answer === undefined) failed({ errCode: 10000 });
    else successed(answer);
  };
  const list = await wholeList(load);
  expect(list.kind === 'done' ? list.answer.map(({ id }) => id) : undefined).toEqual(ids);
});
