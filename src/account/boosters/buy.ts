import type { Booster } from '../../api/answers';
import { isUnanswered } from '../../api/errors';
import { GetUserDataStoreField } from '../../foundation/user/store';
import { isRecord, type AnyRecord } from '../../foundation/values';
import { GetAccountInfo } from '../accountFunctions';
import { PurchaseBooster } from '../contentFunctions';

const owned = (): number => GetUserDataStoreField('my_booster') ?? 0;

/**
 * Gives the answer or the failure. Where no answer came, the account tells whether the pass was sold: a rider who reads
 * that it was not pays for it a second time.
 */
export function buyBooster(
  { id, discount_price: price }: Booster,
  terms_conditions: AnyRecord | undefined,
  onFinished: (result: unknown) => void,
): void {
  const before = owned();
  PurchaseBooster({ id, terms_conditions }, (result: unknown) => {
    if (!isRecord(result) || !isUnanswered(result)) onFinished(result);
    else GetAccountInfo({ onFinished: () => onFinished(owned() > before ? { price } : result) });
  });
}
