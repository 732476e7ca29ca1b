import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';

export const ITEM_CARD_MIN_BOTTOM_PADDING = 20;

/** Space below the row of buttons that lies over a card. */
export function GetItemCardBottomPadding(): number {
  return Math.max(GetIPhoneXBottomSpace(), ITEM_CARD_MIN_BOTTOM_PADDING);
}

/** The part of that space which the system's own bar does not take already. */
export function GetItemCardButtonTopPadding(): number {
  return GetItemCardBottomPadding() - GetIPhoneXBottomSpace();
}
