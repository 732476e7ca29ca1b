/**
 * The only road from the app to the service. The client knows neither the service's form of answers nor the rider: the
 * response checker, the header values and the login are handed in.
 */
import { COMMON_TEXT } from '../foundation/words/kitTexts';
import { OnTokenValuesChanged, type TokenValues } from '../foundation/user/store';
import { isValidFunction, isValidObject, isValidString, MD5 } from '../foundation/values';
import { device } from '../platform/device';
import { fetchWithin, OutOfTime } from '../platform/fetchWithin';
import { connectionComes } from './connection';
import { isAbsoluteAddress } from './endpoints';
import {
  ERROR_CODE,
  type ApiError,
  type Failed,
  type ResponseCheckResult,
  type RestParams,
  type StampedAnswer,
  type Successed,
} from './errors';
import { masked, maskedAddress } from './masking';
import { logRequest, logResult } from './requestLog';
import { RequestsUnderWay } from './underWay';
import { buildForm, mergeHeaders, withQuery, type AppendFile, type Headers } from './wireForm';

export type RestRequestOptions = {
  baseURL?: string;
  functionName?: string;
  /** The whole address, its places filled. */
  endPoint: string;
  /** The query of a reading request, the form fields of a writing one. */
  params?: RestParams;
  /** Extra headers; writing requests take none. */
  headers?: Headers;
  useToken?: boolean;
  /** Milliseconds until the whole answer must be there. */
  timeout?: number;
  appendFiles?: AppendFile[];
  /** The call resolves with what the response checker made of the answer. */
  awaitFunction?: boolean;
  successed?: Successed;
  failed?: Failed;
};

export type RequestFunction = (options: RestRequestOptions) => Promise<any>;

const TIMEOUT = 10_000;
const DOWNLOAD_TIMEOUT = 60_000;

// Handed in

let staticValues: RestParams = {};
let dynamicValues: () => RestParams | undefined = () => undefined;
let tokenValues: TokenValues = {};
/** Another one after each login and logout; also "nobody" has one. */
let loginNumber = 0;
/** Stop those who wait for an answer under the current login. */
const waiting = new Set<() => void>();
let checkResponse: (answer: StampedAnswer) => ResponseCheckResult = ({ data }) => ({
  data,
  success: data?.resCode === 0,
  fail: { errCode: data?.resCode, message: data?.msg },
});
let showConnectionLost: (message: string) => void = () => {};
let failedResponseFn: ((name: string | undefined, failure: ApiError, failed?: Failed) => Promise<boolean>) | undefined;
let serverUrls: [first?: string, second?: string] = [];

export function SetRestHeaderValue(values: RestParams, valuesFunction: () => RestParams | undefined): void {
  staticValues = values;
  dynamicValues = valuesFunction;
}

export function GetRestHeaderValue(): RestParams {
  return { ...staticValues, ...dynamicValues() };
}

export function SetRestTokenValue(values: TokenValues): void {
  if (values.userid !== tokenValues.userid || values.sign !== tokenValues.sign) {
    // What is under way belongs to the login that sent it; the next rider's requests must not join it.
    ResetPostedEndPoint();
    loginNumber += 1;
    for (const stop of Array.from(waiting)) stop();
  }
  tokenValues = values;
}

export function GetRestTokenValue(): TokenValues {
  return tokenValues;
}

export function SetRestResponseChecker(checker: typeof checkResponse): void {
  checkResponse = checker;
}

/** Tells the rider that there is no connection. */
export function SetConnectionLostFn(show: typeof showConnectionLost): void {
  showConnectionLost = show;
}

/** A hook that may take over a failure: when it resolves to true, nobody else is told. */
export function SetFailedResponseFn(hook: typeof failedResponseFn): void {
  failedResponseFn = hook;
}

export function SetRestServerURL(first: string, second?: string): void {
  serverUrls = [first, second];
}

export function API_BASE_URL(second = false): string | undefined {
  return serverUrls[second ? 1 : 0];
}

async function WaitForConnection(functionName?: string, failed?: Failed): Promise<boolean> {
  const started = Date.now();
  if (await connectionComes()) return true;
  const message = COMMON_TEXT().APP_COMMON.MESSAGE.NETWORK_ERROR;
  const failure = { errCode: ERROR_CODE.NOT_CONNECT_INTERNET, message };
  await HandleRequestFailure({ functionName, failure, delay: Date.now() - started, failed });
  return false;
}

// Requests under way

type Transfer = { status: number; body: string };
const underWay = new RequestsUnderWay<Transfer>();
/** They carry no login, and no write of the rider changes them. */
const downloads = new RequestsUnderWay<Transfer>();

/** The service is at work on something that the rider has changed. */
export const IsChangeUnderWay = (): boolean => underWay.hasWrites;

/** Forgets every request under way, so that equal ones are sent again. */
export function ResetPostedEndPoint(): void {
  underWay.forgetAll();
  downloads.forgetAll();
}

/** Whoever asks from now on gets an answer of his own, or joins one who asks from now on. */
export const JoinNoEarlierQuestion = (): void => underWay.forgetReads();

// Answers and failures

function parseBody(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

/** Who is told how a request ended, and after how many ms. */
type Call = { functionName?: string; delay: number; successed?: Successed; failed?: Failed };

function CheckAPISuccessed(answer: StampedAnswer, { delay, successed, failed }: Call): ResponseCheckResult {
  const { status } = answer;
  const checked = checkResponse(answer);
  const result =
    status < REFUSED ? { ...checked, fail: checked.fail ?? {} } : { success: false, fail: { ...checked.fail, status } };
  if (!answer.joined) logResult(result.success === true, answer.functionName, delay, result);
  if (result.success) {
    if (isValidFunction(successed)) successed(result.data);
  } else if (isValidFunction(failed)) failed(result.fail);
  return result;
}

class TransferError extends Error {
  constructor(
    message: string,
    readonly details: Transfer,
  ) {
    super(message);
  }
}

const REFUSED = 400;
const NOT_AUTHORIZED = 401;
const BROKEN = 500;

/**
 * Too slow, too early, too many: with these a server before the service sends away whom it has not let through, and with 409 a
 * copy of what is still being worked on.
 */
const NOT_NOW = [408, 409, 425, 429];

const reasonIn = (body: string): unknown => (parseBody(body) as { message?: unknown } | null)?.message;

/** The service may say no by the status as well, with its reason in the body. Without one it may be anybody's no. */
const refusalOf = (error: unknown): Transfer | undefined => {
  if (!(error instanceof TransferError)) return undefined;
  const { status, body } = error.details;
  const isOthers = status === NOT_AUTHORIZED || NOT_NOW.includes(status);
  const isRefusal = status >= REFUSED && status < BROKEN && !isOthers && isValidString(reasonIn(body));
  return isRefusal ? error.details : undefined;
};

type Sent = { address: string; headers: Headers; params?: RestParams; timeout: number };

async function CatchNetworkError(error: unknown, sent: Sent, call: Call): Promise<void> {
  const { status, body } = error instanceof TransferError ? error.details : {};
  const told = body && reasonIn(body);
  const reasonMessage = error instanceof Error ? error.message : String(error);
  const message = isValidString(told) ? told : reasonMessage;
  let failure: ApiError;
  if (error instanceof OutOfTime) failure = { errCode: ERROR_CODE.TIMEOUT, message: `Time out : ${sent.timeout}` };
  else if (status === NOT_AUTHORIZED) {
    // With a reason it is the service's own.
    failure = { errCode: ERROR_CODE.NOT_AUTHORIZED, message, ...(!isValidString(told) && { status }) };
  } else {
    const config = {
      data: masked(sent.params, 'params'),
      headers: masked(sent.headers, 'headers'),
      url: maskedAddress(sent.address),
    };
    const reason = {
      endPoint: config.url,
      functionName: call.functionName,
      message: reasonMessage,
      response: { config, data: masked(body && parseBody(body), 'answer'), status },
    };
    failure = { errCode: ERROR_CODE.UNKNOWN, message, status, reason };
  }
  await HandleRequestFailure({ ...call, failure });
}

async function HandleRequestFailure({
  functionName,
  failure,
  delay,
  failed,
}: Call & { failure: ApiError }): Promise<void> {
  const handled = (await failedResponseFn?.(functionName, failure, failed)) === true;
  logResult(false, functionName, delay, failure);
  if (handled) return;
  const { errCode, message, status: lineStatus } = failure;
  if (errCode === ERROR_CODE.NOT_CONNECT_INTERNET) showConnectionLost(message ?? '');
  if (isValidFunction(failed)) failed({ errCode, message, ...(lineStatus && { lineStatus }) });
}

/**
 * Whoever asked under a login that has ended gets no answer of it: it belongs to another rider, or to nobody any more. The
 * caller learns of it, so that its busy layer goes, and there is no message, since nothing went wrong.
 */
function tellLoginEnded(functionName: string | undefined, failed: Failed | undefined): undefined {
  const failure = { errCode: ERROR_CODE.NOT_LOGGED_IN };
  logResult(false, functionName, 0, failure);
  if (isValidFunction(failed)) failed(failure);
}

// Sending

/**
 * A browser has a question wait for an equal one that hangs, since its cache might answer both. It also would write down what
 * is only the rider's. On phones the same word changes the address.
 */
const PAST_CACHE: RequestInit = device.os === 'web' ? { cache: 'no-store' } : {};

function transfer(address: string, init: RequestInit, timeout: number): Promise<Transfer> {
  return fetchWithin(timeout, address, { ...PAST_CACHE, ...init }, async (answer) => {
    const { status } = answer;
    const body = await answer.text();
    if (answer.ok) return { status, body };
    throw new TransferError(`Request failed with status code ${status}`, { status, body });
  });
}

/** An answer that nobody will get any more must not keep a rider waiting who has to log in again. */
function whileLoggedIn<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    waiting.add(reject);
    void answer.then(resolve, reject).finally(() => waiting.delete(reject));
  });
}

/** New for each change. Whatever carries the request may send it twice, and by the mark the service does it once. */
const newMark = () => ({ 'Idempotency-Key': MD5(`${Date.now()}:${Math.random()}:${Math.random()}`) });

type Method = 'GET' | 'DELETE' | 'POST' | 'PUT' | 'PATCH';

const JSON_TYPE = { 'Content-Type': 'application/json; charset=UTF-8' };
const FORM_TYPE = { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' };

async function send(method: Method, options: RestRequestOptions): Promise<ResponseCheckResult | undefined> {
  const {
    functionName,
    params,
    useToken = false,
    timeout = TIMEOUT,
    awaitFunction = false,
    successed,
    failed,
  } = options;
  const login = loginNumber;
  const isOfAnotherLogin = () => useToken && login !== loginNumber;
  if (!(await WaitForConnection(functionName, failed))) return undefined;
  // What one rider asked for must not go out with the login of the next.
  if (isOfAnotherLogin()) return tellLoginEnded(functionName, failed);

  const isReading = method === 'GET' || method === 'DELETE';
  const base = (options.baseURL ?? API_BASE_URL() ?? '') + options.endPoint;
  const address = isReading ? withQuery(base, params) : base;
  const key = `${method} ${address}`;
  const headerValues = GetRestHeaderValue();
  const headers = mergeHeaders(
    isReading ? options.headers : undefined,
    method === 'DELETE' ? FORM_TYPE : JSON_TYPE,
    headerValues,
    useToken ? tokenValues : undefined,
    method === 'GET' ? undefined : newMark(),
  );
  const started = Date.now();
  const call = (): Call => ({ functionName, delay: Date.now() - started, successed, failed });

  const start = async (): Promise<Transfer> => {
    logRequest(method, options, headers);
    if (!isAbsoluteAddress(address)) throw new Error(`The address ${maskedAddress(address)} names no host`);
    if (isReading) return transfer(address, { method, headers }, timeout);
    const hasForm = isValidObject(params) || useToken || method === 'PATCH';
    const files = options.appendFiles;
    const body = hasForm ? await buildForm({ params, headerValues, isPatch: method === 'PATCH', files }) : undefined;
    // The platform writes the multipart type with its boundary; the type in the record is only logged.
    const { 'Content-Type': _, ...formHeaders } = headers;
    return transfer(address, { method: method === 'PUT' ? 'PUT' : 'POST', headers: formHeaders, body }, timeout);
  };

  const sending = method === 'GET' ? underWay.read(key, start) : underWay.write(key, start);
  if (!sending.answer) {
    // Who asks what became of the work asks too early before the one that was sent has ended.
    await sending.ended;
    return undefined;
  }
  const fail = (error: unknown) => CatchNetworkError(error, { address, headers, params, timeout }, call());

  let answer: Transfer;
  try {
    answer = await (useToken ? whileLoggedIn(sending.answer) : sending.answer);
  } catch (error) {
    if (isOfAnotherLogin()) return tellLoginEnded(functionName, failed);
    const refusal = refusalOf(error);
    if (!refusal) {
      await fail(error);
      return undefined;
    }
    answer = refusal;
  }
  if (isOfAnotherLogin()) return tellLoginEnded(functionName, failed);
  const check = () => {
    const stamp = { functionName, endPoint: options.endPoint, joined: sending.joined };
    return CheckAPISuccessed({ ...stamp, status: answer.status, data: parseBody(answer.body) }, call());
  };
  if (awaitFunction) return check();
  try {
    check();
  } catch (error) {
    await fail(error);
  }
  return undefined;
}

export const GetRequest: RequestFunction = (options) => send('GET', options);
export const DeleteRequest: RequestFunction = (options) => send('DELETE', options);
export const PostRequest: RequestFunction = (options) => send('POST', options);
export const PutRequest: RequestFunction = (options) => send('PUT', options);
/** Travels as POST with the field "_method". */
export const PatchRequest: RequestFunction = (options) => send('PATCH', options);

const PAST_CACHES = {
  'content-type': 'application/json; charset=utf-8',
  'cache-control': 'no-cache',
  pragma: 'no-cache',
};

/**
 * Downloads a JSON file past all caches. Resolves with its content or null and rejects when the transfer breaks; with a
 * `successed` callback it tells the outcome through the callbacks instead.
 */
export const FetchRequest: RequestFunction = async ({ endPoint, headers, functionName, successed, failed }) => {
  if (!(await WaitForConnection(functionName, failed))) return null;
  const callsBack = isValidFunction(successed);
  const start = async () => {
    if (!isAbsoluteAddress(endPoint)) throw new Error('The address names no host');
    return transfer(endPoint, { headers: mergeHeaders(headers, PAST_CACHES) }, DOWNLOAD_TIMEOUT);
  };
  try {
    const data: unknown = JSON.parse((await downloads.read(endPoint, start).answer).body);
    if (callsBack) successed(data);
    return data;
  } catch (error) {
    const hasStatus = error instanceof TransferError;
    if (callsBack) failed?.({ errCode: ERROR_CODE.UNKNOWN, message: (error as Error).message });
    else if (!hasStatus) throw error;
    return null;
  }
};

OnTokenValuesChanged(SetRestTokenValue);
