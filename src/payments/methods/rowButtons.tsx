/** The two buttons of a row in edit mode: make primary, and delete. */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { showBusy, type EndBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { AddAppLog } from '../../foundation/appLog';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { OwesForRide } from '../../foundation/user/store';
import { isValidNumber } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { PayUnpaidAmount } from '../beforeRide';
import {
  keepPrimaryMethod,
  PaymentMethodsManagement__RemoveRegisteredMethod,
  PaymentMethodsManagement__SetToPrimaryMethod,
} from '../commands';
import { methodsText, showPaymentMethodMessage, SUCCESS_ICON } from '../messages';
import type { PaymentMethodVO } from '../records';
import { dispatch } from '../store';

/**
 * Picks the two colour groups once when the module loads: a crown is GREY[600] on an ordinary row
 * and CROWN_COLOR on the primary one, and the bin is GREY[700].
 */
const { GREY, SUB_YELLOW } = APP_COLOR.KIVOTER;
export const CROWN_COLOR = SUB_YELLOW[200];

type ButtonProps = { method: PaymentMethodVO; isEditing: boolean; onPress?: (method: PaymentMethodVO) => void };

const dialogText = (name: string) => ({
  title: methodsText('DIALOG', name, 'TITLE'),
  message: methodsText('DIALOG', name, 'DESCRIPTION'),
});

/**
 * Success goes out as a push-style message with an icon, while failures below use a toast.
 */
const tellSuccess = (name: string) =>
  showPaymentMethodMessage({ type: 'PUSH_NOTIFICATION', icon: SUCCESS_ICON, message: methodsText('PUSH', name) });

/**
 * A failure may be of any type. The `??` keeps an empty message as it is, which matters because an
 * exception with no text for the rider carries ''; only a missing message falls back to
 * String(failure), so null is shown as "null".
 */
const tellReason = (failure: unknown) =>
  showPaymentMethodMessage({ type: 'TOAST', message: (failure as Error)?.message ?? String(failure) });

/**
 * Asks first, then sends the command; the rest happens in its callbacks, so the promise of this
 * function settles before the outcome is known. While the row is being edited a press does
 * nothing, and this check is needed because the crown button, unlike the bin, is not disabled
 * then.
 */
async function makePrimary({ method, isEditing, onPress }: ButtonProps): Promise<void> {
  if (isEditing) return;
  const isWanted = await showPaymentMethodMessage({ type: 'CONFIRM', ...dialogText('SET_TO_PRIMARY_METHOD') });
  if (!isWanted) return;
  const endBusy = showBusy();
  PaymentMethodsManagement__SetToPrimaryMethod({
    method,
    successed: () => {
      // The overlay is closed before the other steps, so an error thrown in one of them cannot
      // leave the screen covered.
      endBusy();
      keepPrimaryMethod(method);
      ForceUpdateItemPresenterReference({ itemKey: 'primary_pay_method_info', props: { reload: true } });
      tellSuccess('SUCCESS_TO_SET_PRIMARY_METHOD');
      // Moves the crown in the open page's list without fetching it again. The caller's onPress
      // runs after it, with the method as it was before the change.
      dispatch({ type: 'SET_TO_PRIMARY_METHOD', payload: { id: method.id } });
      ExcuteFunction(onPress, method);
    },
    failed: (failure: unknown) => {
      endBusy();
      tellReason(failure);
    },
  });
}

/**
 * Goes through its checks in a fixed order: edit mode, usable id, primary method, unpaid rides,
 * and last the question whether to delete. An earlier check that stops the removal spares the
 * rider the later dialogs.
 */
async function remove({ method, isEditing, onPress }: ButtonProps): Promise<void> {
  if (isEditing) return;
  if (!isValidNumber(method.id)) {
    showPaymentMethodMessage({ type: 'TOAST', message: 'METHOD_ID_NOT_AVAILABLE' });
    return;
  }
  // A primary method is not removed from here. The dialog only informs, so its answer is not used.
  if (method.isPrimary) {
    await showPaymentMethodMessage({ type: 'CONFIRM', ...dialogText('DELETE_PRIMARY_PAYMENT_METHOD') });
    return;
  }
  // Declared ahead of the callbacks because they close over it. It is filled only on the direct
  // path below; after a detour through a payment it is still undefined, and `endBusy?.()` then
  // does nothing.
  let endBusy: EndBusy | undefined;
  const removal = {
    method,
    successed: () => {
      dispatch({ type: 'DELETE', payload: { id: method.id } });
      endBusy?.();
      ExcuteFunction(onPress, method);
      tellSuccess('SUCCESS_TO_DELETE_METHOD');
    },
    failed: (failure: unknown) => {
      tellReason(failure);
      AddAppLog('PaymentMethodListItemSuffix__DeleteButton > onPress', `수정 실패 : ${JSON.stringify(failure)}`);
      endBusy?.();
    },
  };
  // With a debt the rider is asked to pay instead of being asked to confirm the deletion.
  // Declining ends the whole attempt and leaves the method in place.
  if (OwesForRide()) {
    const pays = await showPaymentMethodMessage({ type: 'CONFIRM', ...dialogText('HAS_UNPAID_FEE') });
    if (!pays) return;
    const functionName = 'PaymentMethodsManagement__RemoveRegisteredMethod';
    // The removal is passed on as a function name with its props, not as a call, so the string has
    // to match the name under which the command can be found. The props are the same object as on
    // the direct path, callbacks included.
    const afterPaidFn = { appFunction: { functionName, props: removal }, goMain: false };
    PayUnpaidAmount({ afterPaidFn });
    return;
  }
  const isSure = await showPaymentMethodMessage({
    type: 'CONFIRM',
    title: methodsText('DIALOG', 'DELETE_PAYMENT_METHOD', 'TITLE'),
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'DELETE'),
  });
  if (!isSure) return;
  endBusy = showBusy();
  PaymentMethodsManagement__RemoveRegisteredMethod(removal);
}

/** Each row has the same buttons: a screen reader says whose it is. */
const labelOf = ({ title }: PaymentMethodVO, does: string) => `${title}, ${does}`;

type RowButton = { name: string; color: string; label: string; disabled: boolean; onPress: () => void };

/**
 * A plain function that returns an element, not a component, so it must not use hooks of its own.
 */
const rowButton = ({ name, color, label, disabled, onPress }: RowButton): ReactNode => (
  <Touchable
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={() => ButtonPress(onPress)}
    hitSlop={6}
    style={styles.button}
  >
    <VectorIcon iconNames={{ materialCommunityIconName: name }} size={ScaleSize(24)} style={{ color }} />
  </Touchable>
);

/**
 * The label of a primary method tells its state, that of another one what a press does. isPrimary
 * is optional, hence the comparison with true: undefined gives an enabled button.
 */
export const PaymentMethodListItemSuffix__SetToPrimaryButton = (props: ButtonProps) =>
  rowButton({
    name: 'crown',
    color: props.method.isPrimary ? CROWN_COLOR : GREY[600],
    label: labelOf(
      props.method,
      props.method.isPrimary
        ? APP_TEXT('PICTURE', 'PRIMARY_METHOD')
        : methodsText('DIALOG', 'SET_TO_PRIMARY_METHOD', 'TITLE'),
    ),
    disabled: props.method.isPrimary === true,
    onPress: () => void makePrimary(props),
  });

export const PaymentMethodListItemSuffix__DeleteButton = (props: ButtonProps) =>
  rowButton({
    name: 'trash-can-outline',
    color: GREY[700],
    label: labelOf(props.method, methodsText('DIALOG', 'DELETE_PAYMENT_METHOD', 'TITLE')),
    disabled: props.isEditing,
    onPress: () => void remove(props),
  });

/**
 * With the hitSlop of 6 on all sides, the 36 by 44 button asks for a touch area of 48 by 56.
 */
const styles = StyleSheet.create({
  button: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
});
