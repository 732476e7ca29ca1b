/** Between the request definitions and the client: finds addresses by name and treats every failure alike. */
import { app } from '../foundation/appFunctions';
import { AddAppLog, UploadUserLog } from '../foundation/appLog';
import { StoredServerType } from '../foundation/backend';
import { APP_COLOR } from '../foundation/looks/colors';
import { GetScriptData } from '../foundation/scriptDocument';
import { APP_TEXT } from '../foundation/words/texts';
import { IsCurrentRiding, IsReceiptShown } from '../foundation/rideStore';
import { SetUserInfo } from '../foundation/user/login';
import { IsLoggedIn } from '../foundation/user/store';
import { isRecord, isValidFunction, isValidString } from '../foundation/values';
import { GetScriptVersion } from '../foundation/version';
import { GoMain } from '../navigation/registry';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { network } from '../platform/network';
import type { ApiEndpoints, EndpointEntry } from '../script-data/endpoints';
import { DeleteRequest, FetchRequest, GetRequest, PatchRequest, PostRequest, type RequestFunction } from './client';
import { RESULT } from './agreed';
import { findEndpoint, findInlineEndpoint, type Endpoint } from './endpoints';
import { ERROR_CODE, type ApiError, type Failed, type Successed } from './errors';
import { failureText } from './failureText';
import { IsUsingTestServer } from './serverType';

export const INITIAL_PAGE_INDEX = 1;

const TOAST_TIME = 5000;

export type ServerInfo = { RequestFunction?: RequestFunction; endPoint?: string };

const REQUEST_FUNCTIONS: Record<string, RequestFunction> = {
  GET: GetRequest,
  POST: PostRequest,
  DELETE: DeleteRequest,
  PATCH: PatchRequest,
  FETCH: FetchRequest,
};

export function methodTypeSelector(method: string): RequestFunction | undefined {
  return Object.hasOwn(REQUEST_FUNCTIONS, method) ? REQUEST_FUNCTIONS[method] : undefined;
}

const endpointSection = () => GetScriptData<Partial<ApiEndpoints>>('API_ENDPOINT');

/** The one way a failure takes: it is reported, the rider is told what concerns him, then the caller learns of it. */
export function RequestFailed(functionName: string | undefined, failure: ApiError, failed?: Failed): void {
  // The login ended while the request was under way: nothing to report, and nothing to tell the next rider.
  if (failure.errCode === ERROR_CODE.NOT_LOGGED_IN) {
    if (isValidFunction(failed)) failed(failure);
    return;
  }
  void UploadUserLog({ functionName, response: failure });
  const { errCode, message, developerMessage } = failure;
  if (errCode === RESULT.LOGGED_OUT) {
    const wasLoggedIn = IsLoggedIn();
    void SetUserInfo(null, null);
    ShowToast({ message: failureText(failure), duration: TOAST_TIME });
    // Only the home offers a login, and the pages above it tell of a rider who is gone. A ride stays where it is, and so does
    // its receipt, which has its own way home.
    if (wasLoggedIn && !IsCurrentRiding() && !IsReceiptShown()) {
      GoMain();
      app.ShowMenu(false);
    }
  } else if (errCode === ERROR_CODE.NOT_CONNECT_INTERNET || errCode === ERROR_CODE.NO_END_POINT) {
    ShowToast({ message: failureText(failure), duration: TOAST_TIME });
  } else if (IsUsingTestServer() && errCode !== ERROR_CODE.UNKNOWN) {
    const name = functionName ?? 'unknownFunction';
    const developer = `[${developerMessage?.code ?? 'Unknown'}] \n${developerMessage?.message ?? ''} `;
    ShowToast({
      message: `${name} FailedResponse : [${errCode}] \n${message}\n\n            developerMessage: ${developer}`,
      duration: TOAST_TIME,
      color: APP_COLOR.KIVOTER.ERROR,
    });
  }
  if (isValidFunction(failed)) failed(failure);
}

export function LogResponse(_functionName: string | undefined, data: unknown, successed?: Successed): void {
  if (isValidFunction(successed)) successed(data);
}

function serverInfo({ method, address, endPoints }: Endpoint, name: string, text: string, failed?: Failed): ServerInfo {
  if (address !== undefined) return { RequestFunction: methodTypeSelector(method), endPoint: address };
  const message = APP_TEXT('APP_COMMON', 'MESSAGE', text);
  RequestFailed(name, { errCode: ERROR_CODE.NO_END_POINT, message, endPoints }, failed);
  return {};
}

/** Request function and address of a request by its name, or an empty record after `failed` was told. */
export function GetAPIServerInfo(name: string, failed?: Failed): ServerInfo {
  const section = endpointSection();
  const url = section?.reachability?.base_url;
  if (isValidString(url)) {
    network.setProbe({ url, pauseAfterSuccess: 60_000, pauseAfterFailure: 5000, timeout: 15_000 });
  }
  const found = findEndpoint(section, StoredServerType(), name, GetScriptVersion());
  return serverInfo(found, name, 'NO_END_POINT', failed);
}

/** The same for an entry that a script carries; without one the name is looked up. */
export function GetAPIServerInfos({
  functionName,
  apiEndpoint,
  failed,
}: {
  functionName?: string;
  apiEndpoint?: unknown;
  failed?: Failed;
}): ServerInfo {
  const section = endpointSection();
  const entry = isRecord(apiEndpoint) ? (apiEndpoint as EndpointEntry) : undefined;
  const name = functionName || entry?.functionName || '';
  const found = entry
    ? findInlineEndpoint(section, StoredServerType(), entry, GetScriptVersion())
    : findEndpoint(section, StoredServerType(), name, GetScriptVersion());
  return serverInfo(found, name, 'NETWORK_ERROR', failed);
}

export const PING_NAME = 'PingServer';

/** Whether the service's own servers answer, not just some page that a hotel's network shows. */
export async function PingServer(name = 'unknownFunction'): Promise<boolean> {
  const started = Date.now();
  const title = `${PING_NAME} [${name}]`;
  const endPoint = endpointSection()?.reachability?.ping_url ?? '';
  const result = await GetRequest({ functionName: title, endPoint, awaitFunction: true });
  const reached = result?.success === true;
  const tell = () => AddAppLog(title, `${reached ? '성공' : '실패'} ${Date.now() - started} ms`);
  if (reached) tell();
  else {
    const message = APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR');
    RequestFailed(name, { errCode: ERROR_CODE.NOT_CONNECT_INTERNET, message }, tell);
  }
  return reached;
}
