/** The requests of the payment-methods page. Each failure becomes an exception with a text for the rider. */
import * as api from '../api/accountRequests';
import type { Answers } from '../api/answers';
import type { Callbacks as ApiCallbacks } from '../api/define';
import { ERROR_CODE, isUnanswered, type ApiError } from '../api/errors';
import { failureText } from '../api/failureText';
import { maskedJson } from '../api/masking';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteFunction } from '../foundation/extension';
import { PaymentMethodAPIException } from './records';

export type Callbacks<T = unknown> = {
  successed?: (answer: T) => unknown;
  failed?: (failure: PaymentMethodAPIException) => unknown;
};

type Name =
  | 'FETCH_PAYMENT_METHODS_LIST'
  | 'CONNECT_TO_SIMPLE_PAYMENT_METHOD'
  | 'SET_TO_PRIMARY_PAYMENT_METHOD'
  | 'DELETE_PAYMENT_METHOD'
  | 'MODIFY_PAYMENT_METHOD_NICKNAME';

/** The service's code for a vendor that is linked already. */
const LINKED_ALREADY = 'P-0014';

const noted = <N extends Name>(name: N, { successed, failed }: Callbacks<Answers[N]>): ApiCallbacks<Answers[N]> => ({
  successed: (answer) => {
    AddAppLog(`[API] ${name}`, `성공 ${maskedJson(answer, 'answer')}`);
    ExcuteFunction(successed, answer);
  },
  failed: (failure: ApiError) => {
    AddAppLog(`[API] ${name}`, `실패 ${maskedJson(failure, 'answer')}`);
    if (failure.errCode === ERROR_CODE.NO_END_POINT) {
      const rawData = { functionName: name };
      ExcuteFunction(failed, new PaymentMethodAPIException({ code: 'END_POINT_NOT_FOUND', rawData }));
      return;
    }
    const isLinked = failure.developerMessage?.code === LINKED_ALREADY;
    if (name === 'CONNECT_TO_SIMPLE_PAYMENT_METHOD' && isLinked) ExcuteAppFunction('ReloadPaymentData');
    // Without an answer the rider can help himself.
    const message = isUnanswered(failure) ? failureText(failure) : undefined;
    ExcuteFunction(failed, new PaymentMethodAPIException({ code: 'UNHANDLED_EXCEPTION', message }));
  },
});

type OneMethod = { params: { id: number } };

export const FETCH_PAYMENT_METHODS_LIST = ({
  successed,
  failed,
}: Callbacks<Answers['FETCH_PAYMENT_METHODS_LIST'] | never[]>) =>
  api.FETCH_PAYMENT_METHODS_LIST(
    noted('FETCH_PAYMENT_METHODS_LIST', { successed: (answer) => ExcuteFunction(successed, answer ?? []), failed }),
  );

export const CONNECT_TO_SIMPLE_PAYMENT_METHOD = ({
  params,
  ...callbacks
}: { params: { type: string } } & Callbacks<Answers['CONNECT_TO_SIMPLE_PAYMENT_METHOD']>) =>
  api.CONNECT_TO_SIMPLE_PAYMENT_METHOD({ params, ...noted('CONNECT_TO_SIMPLE_PAYMENT_METHOD', callbacks) });

export const SET_TO_PRIMARY_PAYMENT_METHOD = ({ params, ...callbacks }: OneMethod & Callbacks) =>
  api.SET_TO_PRIMARY_PAYMENT_METHOD({ params, ...noted('SET_TO_PRIMARY_PAYMENT_METHOD', callbacks) });

export const DELETE_PAYMENT_METHOD = ({ params, ...callbacks }: OneMethod & Callbacks) =>
  api.DELETE_PAYMENT_METHOD({ params, ...noted('DELETE_PAYMENT_METHOD', callbacks) });

export const MODIFY_PAYMENT_METHOD_NICKNAME = ({
  params,
  ...callbacks
}: { params: { id: number; nickname: string } } & Callbacks) =>
  api.MODIFY_PAYMENT_METHOD_NICKNAME({ params, ...noted('MODIFY_PAYMENT_METHOD_NICKNAME', callbacks) });
