import * as analytics from '../../foundation/analytics';
import { UploadUserLog } from '../../foundation/appLog';
import { ExcuteFunction } from '../../foundation/extension';
import { app } from '../../foundation/appFunctions';
import { onSet } from '../../foundation/points';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  SetLocalCacheValue,
  SetLocalStorageValue,
} from '../../foundation/stored/records';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { SetUserDataStoreField } from '../../foundation/user/store';
import { getArgumentExceptKeys, isValidString, parseJson, type AnyRecord } from '../../foundation/values';
import { ShowDynamicComponentPopupView, ShowDynamicComponentStackView } from '../view/dynamicPages';

const REGISTRY_FIELDS = ['onFinished', 'nextFn', 'failedFn', 'analyticsKey', 'value'];

export const AnalyticsFunctions = () => ({
  SetAnalyticsViewEvent: async ({ viewName, force, onFinished }: AnyRecord) => {
    await analytics.SetAnalyticsViewEvent({ viewName, force });
    ExcuteFunction(onFinished);
  },
  SetAnalyticsActionEvent: async ({ eventName, params, onFinished }: AnyRecord) => {
    await analytics.SetAnalyticsActionEvent({ eventName, params });
    ExcuteFunction(onFinished);
  },
  SetAnalyticsUserProperty: async (props: AnyRecord) => {
    await analytics.SetAnalyticsUserProperty(getArgumentExceptKeys(props, ...REGISTRY_FIELDS));
    ExcuteFunction(props.onFinished);
  },
  CheckAnalyticsViewEvent: analytics.CheckAnalyticsViewEvent,
  PushAnalyticsViewEventKey: analytics.PushAnalyticsViewEventKey,
  PopAnalyticsViewEventKey: () => analytics.PopAnalyticsViewEventKey(),
  ResetAnalyticsViewEventKey: () => analytics.ResetAnalyticsViewEventKey(),
  GetAnalyticsViewEventKey: () => analytics.GetAnalyticsViewEventKey(),
});

/** Scripts may write a value as JSON text. A text that is none stays a text, and so does a number that would change. */
export function storedValue(value: unknown): unknown {
  if (!isValidString(value)) return value;
  const parsed = parseJson(value);
  if (parsed === undefined) return value;
  return typeof parsed === 'number' && String(parsed) !== value.trim() ? value : parsed;
}

interface Write {
  key?: unknown;
  value?: unknown;
  update?: boolean;
  save?: boolean;
  onFinished?: () => void;
}

/** Refreshes what shows the key, and finishes also when there was nothing to store. */
const storing =
  (write: (key: string, props: Write) => void, updateByDefault = false) =>
  (props: Write = {}): void => {
    const { key, update = updateByDefault, onFinished } = props;
    if (isValidString(key)) {
      write(key, props);
      if (update === true) ForceUpdateItemPresenterReference({ itemKey: key });
    }
    ExcuteFunction(onFinished);
  };

export const StorageFunctions = () => ({
  ForceUpdateItemPresenterReference: ({ onFinished, ...request }: AnyRecord) => {
    ForceUpdateItemPresenterReference(request);
    ExcuteFunction(onFinished);
  },
  SetUserDataStoreField: ({ key, value, update, onFinished }: Write) => {
    // It refreshes what shows the field by itself.
    if (isValidString(key)) SetUserDataStoreField(key, storedValue(value), update);
    ExcuteFunction(onFinished);
  },
  SetLocalCacheValue: storing((key, { value }) => SetLocalCacheValue(key, storedValue(value))),
  SetLocalStorageValue: storing((key, { value, save = true }) => {
    void SetLocalStorageValue(key, storedValue(value), save);
  }),
  ToggleLocalStorageValue: storing((key, { save = true }) => {
    void SetLocalStorageValue(key, !GetLocalStorageValue(key), save);
  }, true),
  ToggleLocalCacheValue: storing((key) => SetLocalCacheValue(key, !GetLocalCacheValue(key)), true),
});

/** The vehicle's Bluetooth manager, as far as the commands use it. */
interface BluetoothManager {
  connect: (info: AnyRecord) => void;
  disconnect: () => Promise<boolean>;
  lock: () => boolean;
  unlock: () => boolean;
}

const showBleState = () => void app.updateBleState();

/** Draws the Bluetooth icon anew, now or once it is there. */
export function UpdateBleState(): void {
  onSet('SET_BLE_CONNECTION_ICON_REF', showBleState);
}

/** Riding owns the manager and makes the group with it. */
export const BluetoothFunctions = (manager: BluetoothManager) => () => ({
  BleConnect: (props?: AnyRecord) => {
    const info = props?.iotImei ? props : GetLocalCacheValue<AnyRecord>('BleConnectionInfo');
    if (!info) return undefined;
    manager.connect(info);
    return true;
  },
  BleDisconnect: () => manager.disconnect(),
  BleLock: () => manager.lock(),
  BleUnlock: () => manager.unlock(),
  UpdateBleState,
});

export const DynamicComponentFunctions = () => ({
  ShowDynamicComponentStackView,
  ShowDynamicComponentPopupView,
});

export const CSCenterFunctions = () => ({
  UploadUserLog: ({ functionName, response }: AnyRecord = {}) => void UploadUserLog({ functionName, response }),
});
