/** The name that a rider is giving to a payment method. */
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { isRecord, isValidNumber } from '../foundation/values';

/** Key of the pending edit in the cache, and of the list that shows it. */
export const PAYMENT_METHODS_MANAGEMENT_CACHE_KEY = {
  EDITING_METHOD: 'PAYMENT_METHOD_MANAGEMENT_SCREEN__EDITING_METHOD',
} as const;

const KEY = PAYMENT_METHODS_MANAGEMENT_CACHE_KEY.EDITING_METHOD;

export const MAX_LENGTH_OF_PAYMENT_METHOD_NICK_NAME = 9;

export type EditingMethod = { id: number; nickname: string };

/** What a typed text would rename the method to; a blank or unchanged one to nothing. */
export const pendingNickname = (text: string, title: string): string =>
  text.trim() === '' || text === title ? '' : text.slice(0, MAX_LENGTH_OF_PAYMENT_METHOD_NICK_NAME);

/** Whether a pending edit may be sent. */
export const ModifyPaymentMethodNicknameSchema = (edit: unknown): edit is EditingMethod =>
  isRecord(edit) &&
  isValidNumber(edit.id) &&
  typeof edit.nickname === 'string' &&
  edit.nickname.trim() !== '' &&
  edit.nickname.length <= MAX_LENGTH_OF_PAYMENT_METHOD_NICK_NAME;

export const editingMethod = (): EditingMethod | undefined => GetLocalCacheValue<EditingMethod>(KEY) ?? undefined;

export const setEditingMethod = (edit?: EditingMethod): void => SetLocalCacheValue(KEY, edit);

export const redrawEditingMethod = (): void => ForceUpdateItemPresenterReference({ itemKey: KEY });

export const isSameEdit = (one?: EditingMethod, other?: EditingMethod): boolean =>
  one?.id === other?.id && one?.nickname === other?.nickname;

/** The rider may have opened the field of another method while this edit was on its way. */
export function endEdit(sent: EditingMethod): void {
  if (isSameEdit(editingMethod(), sent)) setEditingMethod();
}
