/*
 * Carries out what the rider does with payment methods: input or login is checked first, then a
 * request goes out and its answer reaches the caller's callbacks. Fetching and renaming also keep
 * the account's own copy of the primary method in step and redraw what shows it. A nickname is
 * held as an edit by one command, sent by another and ended once the service has answered.
 * `sending` remembers the request under way, so that the same edit does not go out twice.
 */
import { showBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { CheckLoginUser } from '../account/login/gate';
import type { Outcome } from '../api/outcome';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteFunction } from '../foundation/extension';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { GetUserDataStoreField, IsLoggedIn, SaveUserDataStore, SetUserDataStoreField } from '../foundation/user/store';
import { isRecord, isValidNumber, isValidString, type AnyRecord } from '../foundation/values';
import { methodsText, showPaymentMethodMessage } from './messages';
import {
  editingMethod,
  endEdit,
  isSameEdit,
  ModifyPaymentMethodNicknameSchema,
  redrawEditingMethod,
  setEditingMethod,
  type EditingMethod,
} from './nickname';
import { PaymentMethodAPIException, type PaymentMethodDTO, type PaymentMethodVO } from './records';
import {
  CONNECT_TO_SIMPLE_PAYMENT_METHOD,
  DELETE_PAYMENT_METHOD,
  FETCH_PAYMENT_METHODS_LIST,
  MODIFY_PAYMENT_METHOD_NICKNAME,
  SET_TO_PRIMARY_PAYMENT_METHOD,
  type Callbacks,
} from './requests';
import { dispatch } from './store';

/**
 * The tenth method is the last: with 9 another may be added, with 10 the limit is shown.
 */
const MOST_METHODS = 10;

/** The account names the method that rides are charged to; the check before a ride reads it there. */
export function keepPrimaryMethod({ id, title, description }: Pick<PaymentMethodVO, 'id' | 'title' | 'description'>) {
  const held = GetUserDataStoreField<AnyRecord>('primary_pay_method_info');
  if (!isRecord(held)) {
    SetUserDataStoreField('primary_pay_method_info', { id, title, description });
    return;
  }
  // Merging keeps whatever other fields the held record has. This goes past SetUserDataStoreField,
  // so the store has to be saved by hand.
  Object.assign(held, { id, title, description });
  void SaveUserDataStore();
}

function syncPrimaryMethod(methods: unknown): void {
  const primary = Array.isArray(methods)
    ? (methods as PaymentMethodDTO[]).find((method) => method?.is_primary === true)
    : undefined;
  // Without a primary method in the list the account keeps the one it has. The same id counts as
  // unchanged, even if the title differs.
  if (!primary || GetUserDataStoreField('primary_pay_method_info^id') === primary.id) return;
  keepPrimaryMethod(primary);
  ForceUpdateItemPresenterReference({ itemKey: 'primary_pay_method_info' });
}

/** "My Info" shows the name of the method that rides are charged to. */
function renamePrimaryMethod({ id, nickname: title }: EditingMethod): void {
  const held = GetUserDataStoreField<AnyRecord>('primary_pay_method_info');
  // Another method than the primary one may be renamed, and then the account has nothing to
  // change.
  if (!isRecord(held) || held.id !== id) return;
  keepPrimaryMethod({ id, title, description: held.description });
  ForceUpdateItemPresenterReference({ itemKey: 'primary_pay_method_info', props: { reload: true } });
}

const showLimit = () =>
  void showPaymentMethodMessage({
    type: 'CONFIRM',
    title: methodsText('ERROR', 'EXCEEDED_COUNT_OF_REGISTERED_PAYMENT_METHOD', 'TITLE'),
    message: methodsText('ERROR', 'EXCEEDED_COUNT_OF_REGISTERED_PAYMENT_METHOD', 'DESCRIPTION'),
    hasOnlySubmit: true,
  });

const refuse = (failed: unknown, rawData: unknown) =>
  ExcuteFunction(failed, new PaymentMethodAPIException({ code: 'NOT_VALID_PARAMS', rawData }));

type OneMethod = { method?: PaymentMethodVO } & Callbacks;

/**
 * Takes 12 as well as '12', but not 'abc', for which Number gives NaN.
 */
const isNumeric = (id: unknown) => isValidNumber(id) || (isValidString(id) && Number.isFinite(Number(id)));

/** The name that is on its way to the service, and what becomes of it. */
let sending: { edit: EditingMethod; outcome: Promise<Outcome<unknown>> } | undefined;

type FetchRequest = Callbacks & { onFinished?: unknown };

export function PaymentMethodsManagement__FetchRegisteredMethods(request: FetchRequest = {}): void {
  const { successed, failed, onFinished } = request;
  // The page would stay empty for a visitor, and the service may tell only now that his login has ended.
  const leadsToLogin = () => {
    if (IsLoggedIn()) return false;
    // Passes on the same request, so the callbacks of the first call get the answer after the
    // login.
    CheckLoginUser(() => PaymentMethodsManagement__FetchRegisteredMethods(request));
    return true;
  };
  if (leadsToLogin()) return;
  void FETCH_PAYMENT_METHODS_LIST({
    successed: (answer) => {
      // Comes before the callbacks, so that they already find the new primary method in the
      // account.
      syncPrimaryMethod((answer as AnyRecord).user_payment_methods);
      ExcuteFunction(successed, answer);
      ExcuteFunction(onFinished, answer, { success: true });
    },
    failed: (failure) => {
      ExcuteFunction(failed, failure);
      // When the login has ended, onFinished stays silent here: the fetch repeated after the login
      // will call it.
      if (!leadsToLogin()) ExcuteFunction(onFinished, failure, { success: false });
    },
  });
}

export function PaymentMethodsManagement__SetModifyingMethod({ id, nickname }: Partial<EditingMethod> = {}): void {
  // An empty nickname still counts as an edit. Whether it may be sent is judged later by the
  // schema.
  if (!isValidNumber(id) || typeof nickname !== 'string') {
    setEditingMethod();
    return;
  }
  setEditingMethod({ id, nickname });
  redrawEditingMethod();
}

/**
 * Gives undefined for an edit that is not valid, otherwise the outcome of the request. A second
 * call with the edit already on its way shares that outcome: it sends nothing, and its own
 * callbacks are not run.
 */
export async function PaymentMethodsManagement__EditRegisteredMethod({ successed, failed }: Callbacks = {}): Promise<
  Outcome<unknown> | undefined
> {
  const edit = editingMethod();
  if (!ModifyPaymentMethodNicknameSchema(edit)) {
    AddAppLog('PaymentMethodsManagement__EditRegisteredMethod', `올바른 값이 아님 : ${JSON.stringify(edit)}`);
    setEditingMethod();
    redrawEditingMethod();
    refuse(failed, edit);
    return undefined;
  }
  // The field sends it when it loses the focus, and whoever closes the field makes sure of that.
  if (isSameEdit(sending?.edit, edit)) return sending?.outcome;
  const outcome = MODIFY_PAYMENT_METHOD_NICKNAME({
    params: { ...edit },
    successed: (answer) => {
      // Names the edit that was sent, since another may be held by the time the answer comes.
      endEdit(edit);
      renamePrimaryMethod(edit);
      dispatch({ type: 'MODIFY_NICK_NAME', payload: { id: edit.id, title: edit.nickname } });
      redrawEditingMethod();
      ExcuteFunction(successed, answer);
    },
    failed: (failure) => {
      endEdit(edit);
      redrawEditingMethod();
      // Without a callback the rider would not learn of the failure, so a toast tells it.
      if (failed) ExcuteFunction(failed, failure);
      else showPaymentMethodMessage({ type: 'TOAST', message: failure.message });
    },
  });
  // No await stands between the check above and this line, so two calls in a row with the same
  // edit cannot both send it.
  sending = { edit, outcome };
  void outcome.then(() => (sending = undefined));
  return outcome;
}

/**
 * Switching off drops the held edit unsent. Switching on while an edit is held sends that one and
 * waits for its outcome; with none held nothing happens.
 */
export async function PaymentMethodsManagement__ToggleEditModeMethod({
  editingMode,
}: { editingMode?: boolean } = {}): Promise<void> {
  if (!editingMode) {
    setEditingMethod();
    redrawEditingMethod();
  } else if (editingMethod()) {
    const result = await PaymentMethodsManagement__EditRegisteredMethod();
    AddAppLog('PaymentMethodsManagement__ToggleEditModeMethod', `API Response : ${JSON.stringify(result)}`);
    redrawEditingMethod();
  }
}

export function PaymentMethodsManagement__RemoveRegisteredMethod({ method, successed, failed }: OneMethod = {}): void {
  // The primary method is refused as well, since rides are charged to it.
  if (!method || !isValidNumber(method.id) || method.isPrimary) {
    ExcuteFunction(failed, PaymentMethodAPIException.UNHANDLED(method));
    return;
  }
  void DELETE_PAYMENT_METHOD({ params: { id: method.id }, successed, failed });
}

export function PaymentMethodsManagement__SetToPrimaryMethod({ method, successed, failed }: OneMethod = {}): void {
  // An id of 0 is refused here, too. This check comes first, so the code for an already primary
  // method is given only for one with a usable id.
  if (!method || !method.id || !isNumeric(method.id)) refuse(failed, method);
  else if (method.isPrimary) {
    ExcuteFunction(failed, new PaymentMethodAPIException({ code: 'IS_METHOD_ALREADY_PRIMARY' }));
  } else void SET_TO_PRIMARY_PAYMENT_METHOD({ params: { id: method.id }, successed, failed });
}

function PaymentMethodsManagement__ConnectToSimplePayment({ counts, method, onFinished }: AnyRecord = {}): void {
  if (counts >= MOST_METHODS) {
    showLimit();
    return;
  }
  if (!isValidString(method?.vendorCode)) {
    AddAppLog('PaymentMethodsManagement__ConnectToSimplePayment', ` 잘못된 결제수단 정보 : ${JSON.stringify(method)}`);
    refuse(onFinished, method);
    return;
  }
  const endBusy = showBusy();
  // The request wants hyphens: 'A_B_C' is sent as 'A-B-C'.
  void CONNECT_TO_SIMPLE_PAYMENT_METHOD({
    params: { type: method.vendorCode.replaceAll('_', '-') },
    successed: (answer) => {
      endBusy();
      // An answer without a title gets the one of the chosen method. onFinished hears of success
      // and failure alike, so the caller has to tell them apart.
      ExcuteFunction(onFinished, { ...answer, title: answer?.title ?? method.title });
    },
    failed: (failure) => {
      endBusy();
      ExcuteFunction(onFinished, failure);
    },
  });
}

/**
 * The same limit for callers that add a method in another way: onPassed runs only below it.
 */
function ValidationForCountsOfRegisteredPaymentMethods({ counts, onPassed }: AnyRecord = {}): void {
  if (counts >= MOST_METHODS) showLimit();
  else ExcuteFunction(onPassed);
}

/** What the payment-methods page does, as its rows, scripts and other features call it. */
export const PaymentMethodsManagementFunctions = () => ({
  PaymentMethodsManagement__FetchRegisteredMethods,
  PaymentMethodsManagement__SetModifyingMethod,
  PaymentMethodsManagement__EditRegisteredMethod,
  PaymentMethodsManagement__ToggleEditModeMethod,
  PaymentMethodsManagement__RemoveRegisteredMethod,
  PaymentMethodsManagement__SetToPrimaryMethod,
  PaymentMethodsManagement__ConnectToSimplePayment,
  ValidationForCountsOfRegisteredPaymentMethods,
  PaymentMethodsManagement__ClearCacheValues: () => setEditingMethod(),
});
