/**
 * The requests of the payment-methods page. Each failure becomes an exception with a text for the rider. Where the answer to
 * a change was lost, the list tells what became of it.
 */
import { GetAccountInfo } from '../account/accountFunctions';
import * as api from '../api/accountRequests';
import { REASON } from '../api/agreed';
import type { Answers } from '../api/answers';
import { change, type Send } from '../api/certain';
import type { Callbacks as ApiCallbacks } from '../api/define';
import { ERROR_CODE, type ApiError } from '../api/errors';
import { changeText, failureText } from '../api/failureText';
import { maskedJson } from '../api/masking';
import { answerOf, type Outcome } from '../api/outcome';
import { app } from '../foundation/appFunctions';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteFunction } from '../foundation/extension';
import { recordsOf } from '../foundation/values';
import { PaymentMethodAPIException, type PaymentMethodDTO } from './records';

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

/** What the service tells of the rider's methods, or nothing where nobody answers. */
export async function askMethods(): Promise<PaymentMethodDTO[] | undefined> {
  const lists = await answerOf<Answers['FETCH_PAYMENT_METHODS_LIST']>(api.FETCH_PAYMENT_METHODS_LIST);
  return lists && recordsOf(lists.user_payment_methods);
}

/** The texts of the codes are for developers, so a rider who has nothing to read gets none. */
const exceptionOf = (name: Name, { errCode }: ApiError, message = ''): PaymentMethodAPIException =>
  new PaymentMethodAPIException(
    errCode === ERROR_CODE.NO_END_POINT
      ? { code: 'END_POINT_NOT_FOUND', message, rawData: { functionName: name } }
      : { code: 'UNHANDLED_EXCEPTION', message },
  );

const logged = <T>(name: Name, { successed, failed }: ApiCallbacks<T>): ApiCallbacks<T> => ({
  successed: (answer) => {
    AddAppLog(`[API] ${name}`, `성공 ${maskedJson(answer, 'answer')}`);
    successed?.(answer);
  },
  failed: (failure) => {
    AddAppLog(`[API] ${name}`, `실패 ${maskedJson(failure, 'answer')}`);
    failed?.(failure);
  },
});

const noted = <N extends Name>(name: N, { successed, failed }: Callbacks<Answers[N]>): ApiCallbacks<Answers[N]> =>
  logged<Answers[N]>(name, {
    successed: (answer) => ExcuteFunction(successed, answer),
    failed: (failure) => {
      const isLinked = failure.developerMessage?.code === REASON.LINKED_ALREADY;
      if (name === 'CONNECT_TO_SIMPLE_PAYMENT_METHOD' && isLinked) app.ReloadPaymentData();
      ExcuteFunction(failed, exceptionOf(name, failure, failureText(failure, '')));
    },
  });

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

interface Change {
  name: Name;
  send: Send<unknown>;
  /** Whether the change shows in the list. */
  isDone: (methods: PaymentMethodDTO[]) => boolean;
}

/** Of a change that stays unclear for long the callbacks hear twice: that it is, and how it ended. */
async function changeMethod(
  { name, send, isDone }: Change,
  { successed, failed }: Callbacks,
): Promise<Outcome<unknown>> {
  const tell = (outcome: Outcome<unknown>) => {
    if (outcome.kind === 'done') {
      ExcuteFunction(successed, outcome.answer);
      // The account names the card that rides are charged to, and only the service knows which it is now.
      GetAccountInfo();
      return;
    }
    ExcuteFunction(failed, exceptionOf(name, outcome.failure, changeText('CHANGE', outcome)));
  };
  const outcome = await change(
    (answering) => send(logged(name, answering) as typeof answering),
    { ask: askMethods, isDone },
    tell,
  );
  tell(outcome);
  return outcome;
}

type OneMethod = { params: { id: number } } & Callbacks;

export const SET_TO_PRIMARY_PAYMENT_METHOD = ({ params, ...callbacks }: OneMethod) =>
  changeMethod(
    {
      name: 'SET_TO_PRIMARY_PAYMENT_METHOD',
      send: (answering) => api.SET_TO_PRIMARY_PAYMENT_METHOD({ params, ...answering }),
      isDone: (methods) => methods.some(({ id, is_primary }) => id === params.id && is_primary),
    },
    callbacks,
  );

export const DELETE_PAYMENT_METHOD = ({ params, ...callbacks }: OneMethod) =>
  changeMethod(
    {
      name: 'DELETE_PAYMENT_METHOD',
      send: (answering) => api.DELETE_PAYMENT_METHOD({ params, ...answering }),
      isDone: (methods) => !methods.some(({ id }) => id === params.id),
    },
    callbacks,
  );

export const MODIFY_PAYMENT_METHOD_NICKNAME = ({
  params,
  ...callbacks
}: { params: { id: number; nickname: string } } & Callbacks) =>
  changeMethod(
    {
      name: 'MODIFY_PAYMENT_METHOD_NICKNAME',
      send: (answering) => api.MODIFY_PAYMENT_METHOD_NICKNAME({ params, ...answering }),
      isDone: (methods) => methods.some(({ id, title }) => id === params.id && title === params.nickname.trim()),
    },
    callbacks,
  );
