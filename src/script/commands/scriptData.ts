import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { appThrough } from '../../foundation/appFunctions';
import { AddAppLog } from '../../foundation/appLog';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { GetUserDataStoreField } from '../../foundation/user/store';
import { maskedJson } from '../../api/masking';
import { getValidObject, isRecord, isValidObject, isValidString, type AnyRecord } from '../../foundation/values';
import { SafeCloneObject } from '../engine/copy';
import type { CommandTools } from './group';

/** Computes the props of other commands, for script data that names it as `GetPropsName`. */
export const PreProcessFunctions = () => ({
  GetAPIProps: ({ functionName, props }: { functionName?: string; props?: AnyRecord }) => {
    switch (functionName ?? '') {
      case 'GetCouponList':
        return { ShowIndicator: {}, ...props };
      case 'GetBoosterList':
      case 'GetStoreItems':
        return { type: 'products', ShowIndicator: {}, ...props };
      case 'TogglePushNotification': {
        const notifications = GetUserDataStoreField('notifications');
        const path: string[] = Array.isArray(props?.notificationKeys) ? props.notificationKeys : [];
        if (!isValidObject(notifications)) return undefined;
        return { ...props, agree: getValidObject(notifications, ...path, 'agree') !== true };
      }
      default:
        return undefined;
    }
  },
});

export const __LOCAL_STORAGE_KEY__IS_USING_COMPRESSION_SCRIPT_DATA__ = 'USE_COMPRESSION_SCRIPT_DATA';

export const CompressionScriptDataFunctionsEnum = {
  TOGGLE_USING_COMPRESSION_SCRIPT_DATA: 'CDSF__TOGGLE_USING_COMPRESSION_SCRIPT_DATA',
  IS_USING_COMPRESSION_SCRIPT_DATA: 'CDSF__IS_USING_COMPRESSION_SCRIPT_DATA',
} as const;

/** A tester's switch. Downloads use the compressed form whatever it says. */
export const CompressionScriptDataFunctions = ({ ExcuteAppFunction }: CommandTools) => {
  const key = __LOCAL_STORAGE_KEY__IS_USING_COMPRESSION_SCRIPT_DATA__;
  return {
    [CompressionScriptDataFunctionsEnum.TOGGLE_USING_COMPRESSION_SCRIPT_DATA]: async () => {
      const wasOn = GetLocalStorageValue(key) === true;
      await SetLocalStorageValue(key, !wasOn);
      ShowToast({ message: wasOn ? '기존 파일을 사용합니다' : '압축 파일을 사용합니다' });
      appThrough(ExcuteAppFunction).ReloadApp();
    },
    [CompressionScriptDataFunctionsEnum.IS_USING_COMPRESSION_SCRIPT_DATA]: () => GetLocalStorageValue(key),
  };
};

/** One fixed name for callers that can only reach a single command: it runs the command named inside. */
export const SupportingLTSFeatures = ({ ExcuteAppFunction }: CommandTools) => ({
  ActionAsDynamicFunctionDelegate: (argument: AnyRecord = {}) => {
    const { functionName, props, nextActions } = isRecord(argument.functionParams) ? argument.functionParams : {};
    const isNamed = isValidString(functionName);
    const outcome = isNamed ? 'method called successfully : ' : 'method called, but not fired : ';
    const written = {
      functionParams: { functionName, props: SafeCloneObject(props, { dataOnly: true }), nextActions },
    };
    AddAppLog('ActionAsDynamicFunctionDelegate', outcome + maskedJson(written, 'params'));
    if (isNamed) ExcuteAppFunction(functionName, props, nextActions);
  },
});
