/** How single account fields read. */
import { byPlatform } from '../../../OvRNLibrary/src/common/style/constants';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetScriptData } from '../../foundation/scriptDocument';
import { APP_TEXT } from '../../foundation/words/texts';
import type { UserDataStore } from '../../foundation/user/store';
import { isValidString } from '../../foundation/values';
import { coinPicture } from '../coin';

/**
 * Without `text` there is nothing to show; without `color` the caller picks its own.
 */
export type FieldText = { text?: string; color?: string };

/** Shows the beginning and the end of a phone number. */
export function maskedMobile(mobile: unknown): string | undefined {
  if (!isValidString(mobile)) return undefined;
  // '01012345678' has 11 characters, so 4 are masked: '010-XXXX-5678'. For '12345' the count would
  // be -2, on which `repeat` throws; `Math.max` makes it 1, and the two ends overlap:
  // '123-X-2345'.
  return `${mobile.slice(0, 3)}-${'X'.repeat(Math.max(1, mobile.length - 7))}-${mobile.slice(-4)}`;
}

/** The amount, with the coin picture in place of the letter that stands for credit. */
export function creditText(displayValue: unknown, color = APP_COLOR.KIVOTER.GREEN[200]): string | undefined {
  // `<= 0` covers both no 'C' (-1) and a leading one (0): 'C100' comes back unchanged, as does a
  // value that is no text. Only a 'C' after the amount is replaced.
  if (!isValidString(displayValue) || displayValue.indexOf('C') <= 0) return displayValue as string | undefined;
  const amount = displayValue.replace('C', '');
  const phone = { marginBottom: 12, marginTop: byPlatform(1, 0), marginLeft: 3 };
  // The coin is higher than the line, and would lift the amount.
  const browser = { marginLeft: 3, marginVertical: -2 };
  // '1,000C' becomes '1,000' in bold colour with the coin behind it.
  return `[@C=${color}@W=900~${amount}]${coinPicture(19, phone, browser)}`;
}

/**
 * The placeholder colour sets a missing entry apart from a real value.
 */
const missing = (...keys: string[]): FieldText => ({
  text: APP_TEXT('ACCOUNT', 'BUTTON', ...keys),
  color: APP_COLOR.appPlaceholderText,
});

/**
 * Fields that need more than their plain value. The names need not be fields of the account: both
 * deposit entries read the same `available_deposit`.
 */
const TEXTS: Record<string, (store: UserDataStore) => FieldText> = {
  new_coupon: (store) => ({ text: `${store.new_coupon ?? 0}${APP_TEXT('APP_COMMON', 'COUPON_NUM')}` }),
  my_booster: (store) => ({
    text: GetScriptData(
      'SERVER_INFO^booster_info^list_data^user_info',
      (store.my_booster ?? 0) > 0 ? 'purchased' : 'products',
    ),
  }),
  available_deposit_plus: (store) => ({ text: creditText(store.available_deposit?.display_value) }),
  available_deposit_minus: (store) => ({ text: store.available_deposit?.display_value, color: APP_COLOR.appRed }),
  // The stored number is appended whole behind the mask, so '1234' reads 'XXXX XXXX XXXX 1234'.
  card_num: (store) =>
    isValidString(store.card_num) ? { text: `XXXX XXXX XXXX ${store.card_num}` } : missing('NOT_REGISTERED_CARD'),
  mobile: (store) => ({ text: maskedMobile(store.mobile) }),
  driver_license_verification_state: (store) =>
    store.driver_license_verification_state === true
      ? { text: APP_TEXT('ACCOUNT', 'BUTTON', 'REGISTERED_DRIVER_LICENSE') }
      : missing('NOT_REGISTERED_DRIVER_LICENSE'),
};

/** The text of a field by its name or path. */
export function fieldText(store: UserDataStore, path: string): FieldText {
  // Own entries only: the path 'constructor' must go on to the account and not find a method of
  // the prototype.
  if (Object.prototype.hasOwnProperty.call(TEXTS, path)) return TEXTS[path](store);
  const value: unknown = store.getField(path);
  // Escaped, because the result is drawn as markup and a nickname may contain brackets.
  if (isValidString(value)) return { text: EscapeMarkup(value) };
  // Numbers are tested by type, so 0 is shown as '0'.
  if (typeof value === 'number') return { text: String(value) };
  return path.startsWith('primary_pay_method_info^') ? missing('NOT_REGISTERED_CARD') : {};
}
