/*
 * Redeems a code that the rider typed and shows what it brought. RegisterCoupon sends it through
 * compared, which can also ask for the rider's holdings to tell whether the code was taken. The
 * outcome goes to show, and from there takeAnswer updates list and user store before showResult
 * opens a box. An answer without coupon or account leads to a fresh read of both instead.
 */
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { REGISTER_COUPON } from '../../api/accountRequests';
import type { Answers } from '../../api/answers';
import { compared } from '../../api/certain';
import { tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetScriptData } from '../../foundation/scriptDocument';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isValidNumber, isValidObject, Sprintf, type AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowResultMessageBox } from '../../script/view/messageBoxes';
import { askAccount, GetAccountInfo } from '../accountFunctions';

/**
 * These names are also keys into the popup texts, alone for title and message and with _left or
 * _right for the buttons.
 */
type Result = 'completed_register_coupon' | 'completed_add_deposit';

/** Tells what the code brought: a coupon, or an amount of credit. */
function showResult(outcome: Result, amount?: { value?: number; display_value?: string }): void {
  const texts: AnyRecord = GetScriptData('POPUP_VIEWS', 'register_coupon_popup') ?? {};
  const message: string = texts.message?.[outcome] ?? '';
  // The amount is tested by value but printed as display_value, so an amount of 0 is not filled
  // in.
  const hasAmount = message.includes('%s') && isValidNumber(amount?.value) && amount.value > 0;
  const close = ShowResultMessageBox(GetCurNavigation(), {
    title: texts.title?.[outcome],
    customIcon: 'checkcircle_bg',
    iconStyle: { color: APP_COLOR.appGreen, marginVertical: 16 },
    message: hasAmount ? Sprintf(message, amount.display_value) : message,
    leftButtonText: texts.button?.[`${outcome}_left`],
    leftButtonColor: texts.button_color?.[`${outcome}_left`],
    leftAction: texts.button_action?.[`${outcome}_left`],
    rightButtonText: texts.button?.[`${outcome}_right`],
    rightButtonColor: texts.button_color?.[`${outcome}_right`],
    rightAction: texts.button_action?.[`${outcome}_right`],
  });
  const stay = texts.close_timer?.[outcome];
  // The timer is in milliseconds; without a positive one the box is not closed from here.
  if (isValidNumber(stay) && stay > 0) setTimeout(close, stay);
}

function takeAnswer(answer: any, updateDataFn: unknown): void {
  const { coupon, user_info: account } = answer;
  if (coupon) {
    ExcuteFunction(updateDataFn, coupon);
    // A missing count starts at 0 and becomes 1; one that is not a valid number is left alone.
    const count = GetUserDataStoreField('new_coupon') ?? 0;
    if (isValidNumber(count)) SetUserDataStoreField('new_coupon', count + 1);
  }
  const hasCredit = isValidObject(account?.available_deposit);
  if (hasCredit) SetUserDataStoreField('available_deposit', account.available_deposit);
  // Comes after the store has been written, so that what is redrawn reads the new values.
  ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
  // If a code brings both, the box speaks of the credit. The new balance goes to the store, the
  // added amount to the box.
  if (hasCredit) showResult('completed_add_deposit', account.additional_deposit);
  else showResult('completed_register_coupon');
}

interface Registration {
  code?: string;
  /** Gets the coupon, or nothing when the list has to be read again. */
  updateDataFn?: unknown;
  /** The code has been used up, whatever it brought. */
  onRegistered?: () => void;
}

/** Credit and coupons of the rider, by which a code shows that was taken without an answer. */
async function askHoldings(): Promise<[credit: number, coupons: number] | undefined> {
  // No account gives no holdings, while a missing field in an account counts as 0.
  const account = await askAccount();
  return account && [Number(account.available_deposit?.value ?? 0), Number(account.new_coupon ?? 0)];
}

export async function RegisterCoupon({ code, updateDataFn, onRegistered }: Registration): Promise<void> {
  const endBusy = showBusy();
  const show = (outcome: Outcome<Answers['REGISTER_COUPON'] | undefined>) => {
    // The busy sign goes first, so it does not lie over the box or message that follows.
    endBusy();
    if (outcome.kind === 'done') {
      // Where the answer tells of neither, list and account have to be read again.
      const answer: AnyRecord = outcome.answer ?? {};
      if (answer.coupon || answer.user_info) takeAnswer(answer, updateDataFn);
      else {
        ExcuteFunction(updateDataFn);
        GetAccountInfo();
        showResult('completed_register_coupon');
      }
      ExcuteFunction(onRegistered);
    } else tellChange('CHANGE', outcome);
  };
  // One risen amount is enough: [1000, 2] to [1000, 3] counts as taken, [1000, 2] to [500, 2] does
  // not. Both lists must keep the order of askHoldings.
  const isDone = (now: number[], before: number[]) => now.some((amount, index) => amount > before[index]);
  show(await compared((answering) => REGISTER_COUPON({ code, ...answering }), { ask: askHoldings, isDone }, show));
}
