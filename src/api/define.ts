import { ExcuteFunction } from '../foundation/extension';
import { IsLoggedIn } from '../foundation/user/store';
import { isValidArray, isValidFunction, isValidString, type AnyRecord } from '../foundation/values';
import { RESULT } from './agreed';
import type { Answers } from './answers';
import { fillAddress, pathSegment } from './endpoints';
import { ERROR_CODE, type ApiError, type Failed, type RestParams } from './errors';
import { GetAPIServerInfo, INITIAL_PAGE_INDEX, LogResponse, RequestFailed } from './gateway';
import type { AppendFile } from './wireForm';

/** Names that only downloaded documents list; what they answer is the server's affair. */
type UnlistedName =
  | 'GET_EXPIRED_COUPON_LIST'
  | 'GET_MY_MESSAGE_LIST'
  | 'GET_PURCHASED_STORE_ITEMS'
  | 'GET_STORE_ITEMS'
  | 'GET_WALLET_DETAIL'
  | 'GET_WALLET_INFO'
  | 'UPDATE_MOBILE';

export type Name = keyof Answers | UnlistedName;

type AnswerOf<N extends Name> = N extends keyof Answers ? Answers[N] : any;

export type Callbacks<T = any> = {
  successed?: (data: T) => unknown;
  failed?: Failed;
};

/** For callers with one callback: it gets the answer or the failure. */
export const answerTo = (onFinished: unknown): Callbacks => ({
  successed: (answer) => ExcuteFunction(onFinished, answer),
  failed: (failure) => ExcuteFunction(onFinished, failure),
});

/** What a request sends, made from the caller's inputs. */
type Row<N extends Name, Input> = {
  name: N;
  /** Only these carry the login. */
  useToken?: boolean;
  /** Values for the "%s" places of the address. */
  path?: (input: Input) => unknown[];
  /** Segments that follow the address. */
  after?: (input: Input) => unknown[];
  params?: (input: Input) => RestParams | undefined;
  files?: (input: Input) => AppendFile[];
  timeout?: number;
  /** A failure that needs no request to be seen. */
  refuse?: (input: Input) => ApiError | undefined;
  /** Whoever asks treats each failure himself: no report, no message, no logout. */
  direct?: boolean;
  /** The same, but that a login has ended concerns the whole app. */
  ownMessages?: boolean;
};

export const picture = (key: string, path: string): AppendFile => ({
  key,
  uri: path,
  type: 'image/jpeg',
  name: path.slice(path.lastIndexOf('/') + 1),
});

export const pictures = (paths: unknown): AppendFile[] =>
  isValidArray<string>(paths) ? paths.map((path) => picture('images[]', path)) : [];

export type Position = { latitude?: number; longitude?: number } | null;

export const latLng = (location?: Position, fallback?: { latitude: number; longitude: number }) => ({
  lat: location?.latitude ?? fallback?.latitude,
  lng: location?.longitude ?? fallback?.longitude,
});

export const NOWHERE = { latitude: 0, longitude: 0 };

export type Located = { location?: Position };
export type Paged = { page?: number };

export const page = ({ page: wanted = INITIAL_PAGE_INDEX }: Paged) => ({ page: wanted });

export const jsonText = (value: unknown) => (value === undefined || value === null ? undefined : JSON.stringify(value));

/** Finds the address, sends, and takes answer and failure through the gateway. Nothing is sent without an address. */
export function request<N extends Name, Input>(
  row: Row<N, Input>,
  input: Input & Callbacks<AnswerOf<N>>,
): Promise<any> {
  const { name, useToken = false, timeout, direct, ownMessages } = row;
  const { successed, failed } = input;
  const refuse = (failure: ApiError) => {
    if (isValidFunction(failed)) failed(failure);
    return Promise.resolve();
  };

  const refusal = row.refuse?.(input);
  if (refusal) return refuse(refusal);
  const { RequestFunction, endPoint: found } = GetAPIServerInfo(name, failed);
  if (!RequestFunction || !isValidString(found)) return Promise.resolve();

  const filled = fillAddress(found, row.path?.(input) ?? []);
  const segments = row.after?.(input).map(pathSegment) ?? [];
  if (filled === undefined || segments.includes(undefined)) {
    return refuse({ errCode: ERROR_CODE.INVALID_DATA, message: 'Invalid data' });
  }
  const files = row.files?.(input);
  return RequestFunction({
    functionName: name,
    endPoint: [filled, ...segments].join('/'),
    useToken,
    params: row.params?.(input),
    ...(timeout && { timeout }),
    ...(files && { appendFiles: files }),
    successed: direct ? successed : (data) => LogResponse(name, data, successed),
    failed: (failure) => {
      const endsLogin = failure.errCode === RESULT.LOGGED_OUT && IsLoggedIn();
      if (direct || (ownMessages && !endsLogin)) failed?.(failure);
      else RequestFailed(name, failure, failed);
    },
  });
}

/** A request whose inputs need no more than the row says. */
export const define =
  <Input extends AnyRecord = AnyRecord>() =>
  <N extends Name>(row: Row<N, Input>) =>
  (input: Input & Callbacks<AnswerOf<N>> = {} as Input): Promise<any> =>
    request(row, input);
