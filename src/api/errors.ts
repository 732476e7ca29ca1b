import { isRecord, type AnyRecord } from '../foundation/values';

/** Codes of failures that the app itself finds. They share `errCode` with the service's own result codes. */
export const ERROR_CODE = {
  UNKNOWN: 10000,
  TIMEOUT: 10001,
  INVALID_DATA: 10002,
  NO_ORDER_ID: 10003,
  INVALID_ORDER_ID: 10004,
  NOT_LOGGED_IN: 10005,
  AWS_UPLOAD_FAILED: 10006,
  KAKAO_API_ERROR: 10007,
  NO_FCM_TOKEN: 10008,
  INVALID_LOCATION: 10009,
  NOT_CONNECT_INTERNET: 10010,
  NOT_CONNECT_INTERNET_NOT_SHOW: 10011,
  NO_END_POINT: 10400,
  NOT_AUTHORIZED: 10401,
} as const;

/** What every `failed` callback gets. */
export type ApiError = {
  /** The service's result code, or one of `ERROR_CODE`. Absent when the answer held none. */
  errCode?: number;
  message?: string;
  developerMessage?: { code?: string; message?: string };
  /** Of a refusal that came with a status of its own. */
  status?: number;
  /** Of an answer that was not the service's own, such as the 413 of a server before it. */
  lineStatus?: number;
  /** The paths of a request whose address could not be found. */
  endPoints?: Record<string, string>;
  [more: string]: unknown;
};

/** Script data may name one function for answers and failures alike. Each failure that the client tells has a code. */
export const isFailure = (answer: unknown): answer is ApiError => isRecord(answer) && answer.errCode !== undefined;

const UNANSWERED = new Set<unknown>([
  ERROR_CODE.UNKNOWN,
  ERROR_CODE.TIMEOUT,
  ERROR_CODE.NOT_CONNECT_INTERNET,
  ERROR_CODE.NOT_CONNECT_INTERNET_NOT_SHOW,
]);

/** Nobody has answered, so the failure holds nothing but the device's own words. */
export const isUnanswered = ({ errCode, status, lineStatus }: ApiError): boolean =>
  errCode === ERROR_CODE.NOT_AUTHORIZED ? lineStatus !== undefined : UNANSWERED.has(errCode) && !status;

export type Successed<T = any> = (data: T) => unknown;
export type Failed = (failure: ApiError) => unknown;

export type ResponseCheckResult<T = any> = { data?: T; success?: boolean; fail?: ApiError };

/** An answer as the response checker gets it. */
export type StampedAnswer = {
  functionName?: string;
  endPoint: string;
  status: number;
  /** Parsed when it is JSON, else the text itself. */
  data: any;
  /** Another call already got this very answer: what is done once an answer was done for that call. */
  joined: boolean;
};

export type RestParams = AnyRecord;
