import { purchases } from '../account/boosters/buy';
import { onRefresh } from '../foundation/refresh';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { PaymentGateFunctions } from './beforeRide';
import { RegisterCreditCard, registrations } from './cards/register';
import { PaymentMethodsManagementFunctions } from './commands';
import { debts } from './debt/payDebt';

/** A payment may have been under way when the app was closed, or nobody could tell the rider how it ended. */
function settleMoney(): void {
  for (const payments of [purchases, debts, registrations]) void payments.settle();
}

export const paymentCommands = [
  PaymentMethodsManagementFunctions,
  PaymentGateFunctions,
  () => ({ RegisterCreditCard }),
] as const;

/** Makes the payment pages known by their names. Call it once, after the script engine has started. */
export function StartPaymentsModule(): void {
  RegisterCommandGroups(...paymentCommands);
  // The account has been read: somebody is logged in, and the service can be reached.
  onRefresh('UPDATED_USER_INFO', settleMoney);
  AddDynamicComponents({
    PaymentMethodsManagementScreen: whenOpened(
      'PaymentMethodsManagementScreen',
      () => import('./methods/PaymentMethodsManagementScreen'),
    ),
    NavigationButtonForTogglePaymentMethodsEditMode: whenOpened(
      'NavigationButtonForTogglePaymentMethodsEditMode',
      () => import('./methods/NavigationButtonForTogglePaymentMethodsEditMode'),
    ),
    UnpaidRidingItemView: whenOpened('UnpaidRidingItemView', () => import('./debt/UnpaidRidingItemView')),
    CreditCardEditor: whenOpened('OldCreditCardEditor', () => import('./cards/OldCreditCardEditor')),
    MyCreditCardInfo: whenOpened('MyCreditCardInfo', () => import('./cards/MyCreditCardInfo')),
  });
}
