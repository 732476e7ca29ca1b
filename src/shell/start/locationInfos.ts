/** What the service tells of the place where the rider is, and who gets which part of it. */
import { GET_LOCATION_INFOS } from '../../api/noticeRequests';
import type { LocationInfos } from '../../api/answers';
import { app } from '../../foundation/appFunctions';
import { RegisterCommandGroups } from '../../script/commands/group';
import { ClassExtention, ExcuteFunction } from '../../foundation/extension';
import { GetCurrentLocation } from '../../foundation/place/location';
import { IsInitialize, SetInitializePoint } from '../../foundation/points';
import { GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { ForceUpdateItemPresenterReference, onRefresh } from '../../foundation/refresh';
import { GetScriptData } from '../../foundation/scriptDocument';
import { SetServiceRootArea } from '../../foundation/place/serviceCountry';
import { SetTowawayZone } from '../../foundation/place/towawayZone';
import { GetAccountChanges, GetLoginNumber, IsLoggedIn } from '../../foundation/user/store';
import { usableLocations, type AnyRecord } from '../../foundation/values';
import { device } from '../../platform/device';
import { SetTransferInfo } from '../../riding/transferDiscount';
import { marked } from '../notices/marked';
import { CheckDisableBatteryOptimization } from './permissions';

/** For a service that names no area of its own. */
const DEFAULT_AREA = [
  [39, 124],
  [39, 132],
  [32, 132],
  [32, 124],
  [39, 124],
].map(([latitude, longitude]) => ({ latitude, longitude }));

/** The rider first sees the home, then the system's question. */
const BATTERY_QUESTION_AFTER = 1000;

const latest = new Map<string, () => AnyRecord>();

function handOver(itemKey: string): void {
  if (!IsInitialize(`DynamicComponent_${itemKey}`)) return;
  ForceUpdateItemPresenterReference({ itemKey, componentName: 'DynamicComponent', props: latest.get(itemKey)?.() });
}

/** Hands data to a node of the home script, now and each time it is drawn anew: the home after a ride starts empty. */
function whenDrawn(itemKey: string, props: () => AnyRecord): void {
  if (!latest.has(itemKey)) onRefresh(`DynamicComponent_${itemKey}`, () => handOver(itemKey));
  latest.set(itemKey, props);
  handOver(itemKey);
}

function spread(infos: Partial<LocationInfos>): void {
  const { country_code, service_root_area, is_tow_away_zone_popup, notifications } = infos;
  const area = usableLocations(service_root_area);
  SetServiceRootArea({ countryCode: country_code, serviceRootArea: area.length < 3 ? DEFAULT_AREA : area });
  SetTowawayZone(is_tow_away_zone_popup === true);

  const banners = marked(notifications?.banners, 'banners');
  SetLocalCacheValue('BANNERS_COUNT', banners.length);
  whenDrawn('banners', () => ({ nextProps: { banners } }));
  takeAnnouncements(notifications?.announcements);
  spreadOwn(infos);
}

function showAnnouncements(announcements?: unknown): void {
  const nextDatas = marked(announcements, 'announcements');
  whenDrawn('announcements', () => {
    SetLocalCacheValue('ANNOUNCEMENTS_COUNT', nextDatas.length);
    return { nextDatas };
  });
}

/** What only this rider is told. Without anything it takes back what the last one was. */
function spreadOwn({ transfer_info, notifications }: Partial<LocationInfos>): void {
  SetTransferInfo(transfer_info);
  SetLocalCacheValue('BellNotificationCount', notifications?.bells?.count);
  ForceUpdateItemPresenterReference({ itemKey: 'BellNotificationCount', componentName: 'BellNotificationButton' });
}

function takeAnnouncements(announcements: unknown = []): void {
  // The next save takes them along: news come at each return to the app.
  void SetLocalStorageValue('ANNOUNCEMENTS', announcements, false);
  showAnnouncements(announcements);
}

/** Announcements from before a login are for everybody, and moving them away would move the home's buttons. */
let areForRider = false;

/** Those of the last run hold their place: the answer would push the home's buttons down under the rider's thumb. */
export function ShowLastAnnouncements(): void {
  if (latest.has('announcements')) return;
  areForRider = IsLoggedIn();
  showAnnouncements(GetLocalStorageValue('ANNOUNCEMENTS'));
}

/** For the end of a login. The home stays without a rider, and some news are for everybody. */
export function ForgetOwnNews(): void {
  spreadOwn({});
  if (areForRider) takeAnnouncements();
  areForRider = false;
  if (!IsLoggedIn()) app.LoadAllNotifications();
}

export class MainAPIExtention extends ClassExtention {
  loadingAllNotifications = false;

  constructor() {
    super();
    RegisterCommandGroups(() => this.commands());
  }

  commands() {
    return { LoadAllNotifications: (callback?: unknown) => void this.load(callback) };
  }

  /** `callback` runs in every case, for a call during another one at once. */
  private async load(callback: unknown): Promise<void> {
    if (this.loadingAllNotifications) {
      ExcuteFunction(callback);
      return;
    }
    this.loadingAllNotifications = true;
    let isLoaded = false;
    let isOutdated: () => boolean;
    try {
      // The news of one rider are none for the next, and those from before the end of a ride know of no free unlock.
      do {
        const [login, changes] = [GetLoginNumber(), GetAccountChanges()];
        isOutdated = () => login !== GetLoginNumber() || changes !== GetAccountChanges();
        await GET_LOCATION_INFOS({
          location: GetCurrentLocation(),
          successed: (infos) => {
            if (isOutdated()) return;
            isLoaded = true;
            areForRider = IsLoggedIn();
            spread(infos ?? {});
          },
        });
      } while (isOutdated());
    } finally {
      this.loadingAllNotifications = false;
      ExcuteFunction(callback);
      // What waits behind a login must not depend on the news.
      SetInitializePoint({ key: 'GET_LOCATION_INFOS' });
    }
    if (isLoaded && device.os === 'android') {
      const days = GetScriptData<number>('SERVER_INFO', 'batteryOptimizeDisableCheckDay');
      setTimeout(() => CheckDisableBatteryOptimization(days), BATTERY_QUESTION_AFTER);
    }
  }
}
