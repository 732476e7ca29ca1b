/** Joins the client to the rest of the app, once the app's root has mounted. */
import { SetAnalyticsHeaderValues } from '../foundation/analytics';
import { AddLog } from '../foundation/appLog';
import { ClassExtention } from '../foundation/extension';
import { GetDeviceCountry, GetDeviceLocale } from '../foundation/words/locale';
import { APP_TEXT } from '../foundation/words/texts';
import { GetCurrentLocation } from '../foundation/place/location';
import { isRecord, isValidObject } from '../foundation/values';
import { GetAppVersion } from '../foundation/version';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { device } from '../platform/device';
import { PING_WORD } from './agreed';
import type { Envelope } from './answers';
import { GetRestHeaderValue, SetConnectionLostFn, SetRestHeaderValue, SetRestResponseChecker } from './client';
import { ERROR_CODE, type ResponseCheckResult, type StampedAnswer } from './errors';
import { PING_NAME } from './gateway';
import { SetRestResponseLogger } from './requestLog';

let runNextActions: (nextActions: unknown) => void = () => {};

/** The script engine hands in how the follow-up of an answer is run. */
export function SetPostApiAction(run: typeof runNextActions): void {
  runNextActions = run;
}

/** Turns the service's envelope into data or a failure. Anything that is no envelope is a failure. */
export function checkAnswer({ functionName = '', data, joined }: StampedAnswer): ResponseCheckResult {
  if (functionName.includes(PING_NAME)) return { data, success: data === PING_WORD, fail: {} };
  if (!isRecord(data)) return { success: false, fail: { errCode: ERROR_CODE.UNKNOWN } };
  const { result_code, message, response, developer_message, next_action } = data as Partial<Envelope>;
  if (isValidObject(next_action) && !joined) runNextActions(next_action);
  return {
    data: response,
    success: result_code === 0,
    fail: { errCode: result_code || ERROR_CODE.UNKNOWN, message, developerMessage: developer_message },
  };
}

export class App_RestAPI extends ClassExtention {
  extentionDidMount = () => {
    SetRestHeaderValue(
      {
        'from-client': device.platform,
        'client-version': GetAppVersion(),
        locale: GetDeviceLocale().toLowerCase() || 'unknown',
        country: GetDeviceCountry().toLowerCase() || 'unknown',
      },
      () => {
        const location = GetCurrentLocation();
        return { 'user-latitude': location?.latitude ?? 0, 'user-longitude': location?.longitude ?? 0 };
      },
    );
    SetAnalyticsHeaderValues(GetRestHeaderValue);
    SetRestResponseLogger(AddLog);
    SetConnectionLostFn(() =>
      ShowToast({ message: APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR'), duration: 5000 }),
    );
    SetRestResponseChecker(checkAnswer);
    return () => {};
  };
}
