import type { ApiError } from '../../api/errors';
import { GetAPIServerInfos, LogResponse, RequestFailed } from '../../api/gateway';
import { ExcuteFunction } from '../../foundation/extension';
import { GetCurrentLocation } from '../../foundation/place/location';
import { isValidFunction, type AnyRecord } from '../../foundation/values';
import { leadsNowhere } from '../engine/registry';

interface RestRequest {
  functionName?: string;
  /** An entry in the form of the endpoint table. */
  apiEndpoint?: unknown;
  params?: AnyRecord;
  useToken?: boolean;
  /** Sends the current position along. */
  useLocation?: boolean;
  successed?: (answer: { data: unknown }) => void;
  failed?: (failure: ApiError) => void;
  /** Takes the place of a callback that is not given. */
  value?: unknown;
}

/** The request that script data itself describes. It goes to the service's own hosts only. */
export function RequestRestAPI(request: RestRequest): unknown {
  const { functionName, apiEndpoint, params, useToken = true, useLocation = false, value } = request;
  const { successed = value, failed = value } = request;
  const { RequestFunction, endPoint } = GetAPIServerInfos({ functionName, apiEndpoint });
  if (!RequestFunction || !endPoint) {
    leadsNowhere(true);
    return undefined;
  }
  const tell = (callback: unknown) => (answer: unknown) => {
    if (!leadsNowhere(!isValidFunction(callback))) ExcuteFunction(callback, answer);
  };
  const { latitude, longitude } = (useLocation ? GetCurrentLocation() : undefined) ?? {};
  return RequestFunction({
    functionName: functionName ?? (apiEndpoint as AnyRecord | undefined)?.functionName,
    endPoint,
    params: { ...params, ...(latitude !== undefined && { latitude, longitude }) },
    useToken,
    successed: (data: unknown) => LogResponse(functionName, { data }, tell(successed)),
    failed: (failure: ApiError) => RequestFailed(functionName, failure, tell(failed)),
  });
}
