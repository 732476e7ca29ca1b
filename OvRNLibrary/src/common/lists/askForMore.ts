import { ShallowEqual } from '../../../../src/foundation/values';
import { guarded } from '../base/attempt';

type Rows = { data?: unknown; onEndReached?: ((info: { distanceFromEnd: number }) => void) | null };

/**
 * For a list that is shorter than its view: new rows may leave it as long as it was, and for an unchanged length the
 * platform does not tell of the end again. The same rows in a new list, such as a filter makes at each drawing, are no
 * reason to ask.
 */
export function askForMore(before: Rows, { data, onEndReached }: Rows): void {
  if (!ShallowEqual(before.data, data)) guarded('onEndReached', onEndReached, { distanceFromEnd: 0 });
}
