import { isValidNumber, recordsOf, type AnyRecord } from '../foundation/values';
import type { Page } from './answers';
import { answerOf, type Answering } from './outcome';

/**
 * All entries of a list, for questions such as whether something was added: nothing says on which page that would stand.
 * Gives nothing when one of the pages was not answered.
 */
export async function wholeList<Item extends AnyRecord>(
  load: (request: { page: number } & Answering<Page<Item>>) => Promise<unknown>,
): Promise<Item[] | undefined> {
  const items: Item[] = [];
  for (let page = 1, last = 1; page <= last; page += 1) {
    const answer = await answerOf<Page<Item>>((answering) => load({ page, ...answering }));
    if (!answer) return undefined;
    items.push(...recordsOf<Item>(answer.data));
    const pages = answer.pagination?.total_page;
    last = isValidNumber(pages) ? pages : 1;
  }
  return items;
}
