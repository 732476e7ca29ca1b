/*
 * Gathers the commands that load the home screen, show its sheets and popups, and hand links or
 * copied text to the platform. Many are thin passes to a library or foundation function, so that
 * scripts can reach it by name. The two with an order of their own are the refresh of the main
 * view, which goes from account to notifications to ride and then drops the splash view, and the
 * operating card, which clears the waiting indicators once its sheet is up. Other commands are
 * reached through `app`, by name, and not by import.
 */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import {
  CloseBottomSheet,
  HideAllBottomSheet,
  HideBottomSheetIndicator,
  ShowBottomSheet,
} from '../../../OvRNLibrary/src/common/overlays/sheets';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { HideTooltip, ShowTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { ShowTopMostPopup } from '../../../OvRNLibrary/src/common/overlays/topMostPopup';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { shareLink } from '../../../OvRNLibrary/src/common/web/shareLink';
import { SetTimerKey } from '../../../OvRNLibrary/src/common/timers/registry';
import { appThrough } from '../../foundation/appFunctions';
import { RELEASED_SERVER } from '../../foundation/backend';
import { ExcuteFunction } from '../../foundation/extension';
import { SetInitializePoint, WaitUntilInitialezed, whenSet } from '../../foundation/points';
import { IsProcessingOperation } from '../../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptData } from '../../foundation/scriptDocument';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetFCMToken } from '../../foundation/user/store';
import { isValidArray, isValidFunction, isValidString, isValidUrl, type AnyRecord } from '../../foundation/values';
import { GetAppVersion, IsBetaVersion } from '../../foundation/version';
import { clipboard } from '../../platform/clipboard';
import { device } from '../../platform/device';
import { system } from '../../platform/system';
import { ShowWebpageViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../engine/components';
import { GetAppHtmlUrl } from '../engine/loader';
import { ShowDynamicComponentActionSheet } from '../view/dynamicPages';
import type { CommandTools } from './group';
import { testerCommands } from './testerSwitches';

/** What is copied is named with its particle. */
const copy = (name: string, text: unknown) => {
  // Without a text neither the clipboard nor the toast is touched, so the rider is not told of a
  // copy that did not happen.
  if (!isValidString(text)) return;
  void clipboard.write(text);
  ShowToast({ message: `${name} 복사되었음~` });
};

const openOutside = (url: unknown) => {
  // An address that fails the check is dropped silently, and so is a rejection from the system,
  // which would otherwise surface as an unhandled promise.
  if (isValidUrl(url)) void system.openUrl(url).catch(() => {});
};

/** Most starts are without a ride, and a slow line must not hold them up. */
const LONGEST_RIDE_WAIT = 1000;

/** Commands of the home screen and of all that starts there. */
export const HomeFunctions = (tools: CommandTools) => {
  const app = appThrough(tools.ExcuteAppFunction);

  // The address is a function because the script document may change after registration; it is
  // read at each press. `options` is spread last, so a caller may replace both title and url.
  const noticePage = (title: string, address: () => string | undefined) => (options: AnyRecord) =>
    ShowWebpageViewer({ title: APP_TEXT('RIDING', 'VEHICLE_CARD', title), url: address(), ...options });

  // The tester commands are spread first: a command below with the same name replaces the tester's
  // one.
  return {
    ...testerCommands(tools),

    GetAppVersion: () => GetAppVersion(),
    IsBetaVersion: () => IsBetaVersion(),
    CopyFBIID: () => copy('FBIID 가', GetLocalCacheValue('FBIID')),
    CopyFcmToken: () => copy('FcmToken 이', GetFCMToken()),

    // `goOn` is handed over under two names, so the refresh continues through either way back from
    // `GetAccountInfo`. Callers that pass `checkRiding: false` skip the request for the ride, yet
    // the splash view still waits on the same point, for at most the limit given above.
    UpdateMainView: ({ onFinished, nextFn, checkRiding = true }: AnyRecord = {}) => {
      const goOn = (account: any) => {
        app.LoadAllNotifications(onFinished);
        // The view is redrawn here unless the account answer carries an `errCode` or the caller
        // brought its own `nextFn`. An absent account counts as no error. Notifications, ride and
        // splash view go on in each of these cases.
        if (!account?.errCode && !isValidFunction(nextFn)) app.ForceUpdateMainView();
        if (checkRiding) app.UpdateCurrentRiding();
        // Whoever is on the road would first see a home without his ride.
        void whenSet('UPDATED_CURRENT_RIDING', LONGEST_RIDE_WAIT).then(() => app.HideSplashView());
      };
      // The home loads also where nobody answers by that name.
      app.GetAccountInfo({ onFinished: goOn, nextFn: goOn });
    },

    ChangeTransferTimer: ({ timer = 0, onFinished }: AnyRecord = {}) => {
      // While an operation runs the limit stays as it is, and `onFinished` is not called either.
      if (IsProcessingOperation()) return;
      // The record is copied and one field replaced: `{ a: 1, limit_time: 30 }` with `timer` 10
      // becomes `{ a: 1, limit_time: 10 }`. Called without a timer, it stores 0.
      SetLocalCacheValue('transfer_info', { ...GetLocalCacheValue<AnyRecord>('transfer_info'), limit_time: timer });
      ExcuteFunction(onFinished);
    },

    SetInitializePoint: ({ key, set }: { key: string; set?: boolean }) => SetInitializePoint({ key, set }),
    WaitUntilInitialezed: ({ key, nextFn, params }: AnyRecord) => WaitUntilInitialezed({ key, nextFn, params }),

    ShowAnnouncementPopup: (scripts: unknown) => {
      if (isValidArray(scripts)) ShowDynamicComponentActionSheet({ scripts, modal: false });
    },
    MoveCurPosition: () => {},
    ShowRidingOptionSelector: () => {},

    ShowTopMostPopup: (options: AnyRecord) => ShowTopMostPopup(options),
    HideAllBottomSheet: (options: AnyRecord) => HideAllBottomSheet(options),
    ShowOperatingCard: ({ locationItem, onFinished }: AnyRecord = {}) => {
      const Screen = FindDynamicComponent('OperatingCard');
      // Without a vehicle or a registered card there is nothing to show, so a sheet left from
      // before is closed. `onFinished` does not run on this path.
      if (!locationItem || !Screen) {
        CloseBottomSheet();
        return;
      }
      // Belongs to this one call; opening another card starts with a fresh flag.
      let isOpened = false;
      ShowBottomSheet({
        isDraggable: false,
        paddingTop: 2,
        Screen,
        properties: { locationItem },
        style: { paddingBottom: GetIPhoneXBottomSpace() },
        onFinished: () => {
          // It also tells of each later change of height, and by then the layers are those of a new operation.
          if (isOpened) return;
          isOpened = true;
          ExcuteFunction(onFinished);
          // The caller's `onFinished` runs first, and the indicators go 100 ms later, so one that
          // it raises at once is cleared too.
          setTimeout(() => {
            HideIndicator();
            HideBottomSheetIndicator();
          }, 100);
        },
      });
    },

    ShowWebpageViewer: (options: AnyRecord) => ShowWebpageViewer(options),
    ShowOdoMeterScooter: noticePage(
      'ODOMETER_PRICE',
      () => `${GetScriptData('API_ENDPOINT', RELEASED_SERVER, 'base_url', 'api')}/notices/171`,
    ),
    ShowKivoterCare: noticePage('KIVOTER_CARE', () => GetAppHtmlUrl('INSURENCE_POPUP')),

    SetTimerKey: (options: AnyRecord) => SetTimerKey(options),
    ClearScriptStaticData: () => void SetLocalStorageValue('STATIC_DATA_LIVE'),
    AppUpdate: () => openOutside(GetScriptData('SERVER_INFO', 'app_store_url', device.platform)),
    // The address serves as the message as well, for share targets that take text alone.
    ShareLink: ({ title, url }: { title?: string; url?: string }) => void shareLink({ title, message: url, url }),
    OpenUrl: ({ url }: { url?: unknown } = {}) => openOutside(url),
    ShowTooltip: (options: AnyRecord) => ShowTooltip(options),
    HideTooltip: (options: AnyRecord) => HideTooltip(options),
  };
};
