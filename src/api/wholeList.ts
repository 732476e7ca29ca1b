import { isValidNumber, recordsOf, type AnyRecord } from '../foundation/values';
import type { Page } from './answers';
import { outcomeOf, type Answering, type Outcome } from './outcome';

/**
 * All entries of a list, for questions such as whether something was added: nothing says on which page that would stand.
 * One page that is not answered leaves the whole list unknown.
 */
export async function wholeList<Item extends AnyRecord>(
  load: (request: { page: number } & Answering<Page<Item>>) => Promise<unknown>,
): Promise<Outcome<Item[]>> {
  const items: Item[] = [];
  for (let page = 1, last = 1; page <= last; page += 1) {
    const outcome = await outcomeOf<Page<Item>>((answering) => load({ page, ...answering }));
    if (outcome.kind !== 'done') return outcome;
    items.push(...recordsOf<Item>(outcome.answer.data));
    const pages = outcome.answer.pagination?.total_page;
    last = isValidNumber(pages) ? pages : 1;
  }
  return { kind: 'done', answer: items };
}
