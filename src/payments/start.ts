import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { PaymentMethodsManagementFunctions } from './commands';

const methods = () => import('./methods/PaymentMethodsManagementScreen');
const editButton = () => import('./methods/NavigationButtonForTogglePaymentMethodsEditMode');

/** Makes the payment pages known by their names. Call it once, after the script engine has started. */
export function StartPaymentsModule(): void {
  RegisterCommandGroups(PaymentMethodsManagementFunctions);
  AddDynamicComponents({
    PaymentMethodsManagementScreen: whenOpened('PaymentMethodsManagementScreen', () =>
      methods().then((m) => m.PaymentMethodsManagementScreen),
    ),
    NavigationButtonForTogglePaymentMethodsEditMode: whenOpened('NavigationButtonForTogglePaymentMethodsEditMode', () =>
      editButton().then((m) => m.NavigationButtonForTogglePaymentMethodsEditMode),
    ),
    UnpaidRidingItemView: whenOpened('UnpaidRidingItemView', () =>
      import('./debt/UnpaidRidingItemView').then((m) => m.UnpaidRidingItemView),
    ),
    CreditCardEditor: whenOpened('OldCreditCardEditor', () =>
      import('./cards/OldCreditCardEditor').then((m) => m.OldCreditCardEditor),
    ),
    MyCreditCardInfo: whenOpened('MyCreditCardInfo', () =>
      import('./cards/MyCreditCardInfo').then((m) => m.MyCreditCardInfo),
    ),
  });
}
