/*
 * Finds the wording of the shop popups by short names. Each name leads to two paths, one into the
 * published document and one into the app's texts, and the lookup happens at each call, not at
 * load.
 */
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidString } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';

type Texts = Record<string, readonly [published: string, own: string]>;

/** The published document may word a popup anew; else the app has its own texts. */
export const wordsOf =
  <T extends Texts>(popup: string, texts: T) =>
  (name: keyof T): string => {
    // Paths are split at '^': 'title^main' asks for 'POPUP_VIEWS', 'kivoplace_popup', 'title',
    // 'main'.
    const [published, own] = texts[name];
    const text = GetScriptData('POPUP_VIEWS', popup, ...published.split('^'));
    return isValidString(text) ? text : APP_TEXT('KIVOSTORE', ...own.split('^'));
  };

/**
 * The published guide_1 is read by ParkingZoneInfoComponent itself, so guide_2 pairs with the
 * app's GUIDE1.
 */
export const shopText = wordsOf('kivoplace_popup', {
  title: ['title^main', 'MAIN_POPUP^MESSAGE^TITLE'],
  start_discount: ['message^parking_type_start', 'MAIN_POPUP^MESSAGE^PARKING_TYPE_START'],
  end_discount: ['message^parking_type_end', 'MAIN_POPUP^MESSAGE^PARKING_TYPE_END'],
  any_discount: ['message^parking_type_all', 'MAIN_POPUP^MESSAGE^PARKING_TYPE_ALL'],
  checkPlace: ['message^guide_2', 'MAIN_POPUP^MESSAGE^GUIDE1'],
  seeMap: ['message^guide_3', 'MAIN_POPUP^MESSAGE^GUIDE2'],
});

export const offerText = wordsOf('kivoplace_coupon_popup', {
  issued: ['message^ask_guide_1', 'ASK_COUPON_POPUP^MESSAGE^GUIDE1'],
  inCouponBox: ['message^ask_guide_2', 'ASK_COUPON_POPUP^MESSAGE^GUIDE2'],
  use: ['button^use_coupon', 'ASK_COUPON_POPUP^BUTTON^USE_COUPON'],
});
