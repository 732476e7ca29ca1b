import { isValidNumber, recordsOf, type AnyRecord } from '../foundation/values';
import type { Page } from './answers';
import { outcomeOf, type Answering, type Outcome } from './outcome';

type LoadPage<Item> = (request: { page: number } & Answering<Page<Item>>) => Promise<unknown>;

/**
 * How many entries a list has, for questions such as whether something was added: nothing says on which page that would stand.
 * A rider with hundreds of them need not wait for each page. Only where the service does not count them, all are loaded, and
 * one page that is not answered leaves the number unknown.
 */
export async function entryCount<Item extends AnyRecord>(load: LoadPage<Item>): Promise<Outcome<number>> {
  let count = 0;
  for (let page = 1, last = 1; page <= last; page += 1) {
    const outcome = await outcomeOf<Page<Item>>((answering) => load({ page, ...answering }));
    if (outcome.kind !== 'done') return outcome;
    const { data, pagination } = outcome.answer as Partial<Page<Item>>;
    if (isValidNumber(pagination?.total)) return { kind: 'done', answer: pagination.total };
    count += recordsOf<Item>(data).length;
    last = pagination?.total_page ?? 1;
  }
  return { kind: 'done', answer: count };
}

/** The same as a question of a change. */
export async function askCount<Item extends AnyRecord>(load: LoadPage<Item>): Promise<number | undefined> {
  const count = await entryCount(load);
  return count.kind === 'done' ? count.answer : undefined;
}
