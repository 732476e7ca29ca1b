/** What a rider agrees to when buying a pass. */
import type { Booster } from '../../api/answers';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidArray, type AnyRecord } from '../../foundation/values';

export type Agreement = {
  agreementKey: string;
  title?: string;
  description?: string;
  mandatory?: boolean;
  /** Opens the sheet on which it is read and accepted. */
  externalAction?: AnyRecord;
  checked: boolean;
};

export function agreementsOf({ agreements: keys }: Partial<Booster>): Agreement[] {
  if (!isValidArray<string>(keys)) return [];
  const known = GetScriptData<AnyRecord>('SERVER_INFO', 'booster_info', 'agreements') ?? {};
  return keys.map((agreementKey) => ({ ...known[agreementKey], agreementKey, checked: false }));
}

/** Nobody buys past an agreement that the service asks for, whatever its record says. */
export const mayBuy = (agreements: Agreement[]): boolean =>
  agreements.every(({ mandatory, checked }) => mandatory !== true || checked);
