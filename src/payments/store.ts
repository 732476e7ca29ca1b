/** The two lists of the payment-methods page. They change by these actions only. */
import { app } from '../foundation/appFunctions';
import { recordsOf } from '../foundation/values';
import {
  PaymentMethodMapper,
  type PaymentMethodDTO,
  type PaymentMethodsListAnswer,
  type PaymentMethodVO,
} from './records';

export const PAYMENT_METHODS_STORE_ACTIONS = {
  DELETE: 'DELETE',
  MODIFY_NICK_NAME: 'MODIFY_NICK_NAME',
  SET_TO_PRIMARY_METHOD: 'SET_TO_PRIMARY_METHOD',
  REFETCH: 'REFETCH',
} as const;

/**
 * The ids are optional because a method's own id is, so callers can pass it on unchecked.
 */
export type PaymentMethodsStoreAction =
  | { type: 'DELETE'; payload: { id?: number } }
  | { type: 'MODIFY_NICK_NAME'; payload: { id?: number; title: string } }
  | { type: 'SET_TO_PRIMARY_METHOD'; payload: { id?: number } }
  | { type: 'REFETCH'; payload: PaymentMethodsListAnswer };

export type PaymentMethodLists = {
  userPaymentMethods: PaymentMethodVO[];
  registrablePaymentMethods: PaymentMethodVO[];
};

export const NO_METHODS: PaymentMethodLists = { userPaymentMethods: [], registrablePaymentMethods: [] };

/**
 * Entries that are no records, such as null, are dropped before the mapping, and a missing list
 * gives an empty one.
 */
export const toMethods = (list: unknown): PaymentMethodVO[] =>
  recordsOf<PaymentMethodDTO>(list).map((one) => PaymentMethodMapper.from(one).vo);

/**
 * Returns new lists and never changes the old ones in place. Only REFETCH touches the registrable
 * methods; the other actions carry them over.
 */
export function reducer(lists: PaymentMethodLists, action?: PaymentMethodsStoreAction): PaymentMethodLists {
  // Without an action the very same object comes back.
  if (!action) return lists;
  const { userPaymentMethods: methods } = lists;
  switch (action.type) {
    case 'DELETE': {
      const { id } = action.payload;
      return { ...lists, userPaymentMethods: methods.filter((method) => method.id !== id) };
    }
    case 'MODIFY_NICK_NAME': {
      const { id, title } = action.payload;
      // Rows with another id keep their identity, so only the renamed one is a new object.
      const rename = (method: PaymentMethodVO) => (method.id === id ? { ...method, title } : method);
      return { ...lists, userPaymentMethods: methods.map(rename) };
    }
    case 'SET_TO_PRIMARY_METHOD': {
      const { id } = action.payload;
      // Without this check an unknown id would take the mark from the present primary method and
      // give it to none.
      if (!methods.some((method) => method.id === id)) return lists;
      return { ...lists, userPaymentMethods: methods.map((method) => ({ ...method, isPrimary: method.id === id })) };
    }
    // Replaces both lists at once. A list absent from the answer becomes empty; the earlier one is
    // not kept.
    case 'REFETCH':
      return {
        userPaymentMethods: toMethods(action.payload?.user_payment_methods),
        registrablePaymentMethods: toMethods(action.payload?.registrable_payment_methods),
      };
    default:
      return lists;
  }
}

/** The page answers by this name while it is open; at other times an action has nothing to change. */
export const PAYMENT_METHODS_MANAGEMENT_SCREEN_RERENDER_FUNCTION_NAME = 'PAYMENT_METHODS_MANAGEMENT_SCREEN_RERENDER';

/**
 * Does not run the reducer itself but hands the action to the function registered under the page's
 * name.
 */
export function dispatch(action: PaymentMethodsStoreAction): void {
  app[PAYMENT_METHODS_MANAGEMENT_SCREEN_RERENDER_FUNCTION_NAME]({ action });
}
