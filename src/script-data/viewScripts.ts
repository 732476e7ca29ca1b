import { FormFields } from './forms/FormFields';
import {
  MessagePopupDatas,
  MessagePopupTemplates,
  SignOutView,
  WaitingMessagePopupDatas,
  WaitingMessagePopupTemplates,
} from './messagePopups';
import type { ScriptType } from './types';
import { Announcements } from './views/Announcements';
import { Banners } from './views/Banners';
import { BlogFeeds } from './views/BlogFeeds';
import { ItemCard } from './views/ItemCard';
import { MainButtons } from './views/MainButtons';
import { MapButtons, OperatingButtons } from './views/MapButtons';
import { Others } from './views/Others';
import { Profile, RidingProfile } from './views/Profile';
import { RidingCSButtons } from './views/RidingCSButtons';
import { RidingGuideButtons } from './views/RidingGuideButtons';
import { CouponSelector, RidingItemViewButtons, RidingStatusBanners } from './views/ridingStatus';
import { ScooterOperationButtons, ScooterOperationButtons_V1 } from './views/ScooterOperationButtons';
import { SubButtons } from './views/SubButtons';
import {
  ExtraButtons,
  ExtraButtons2,
  LogViewerButton,
  OrderItem,
  Playground__OCHRE,
  RidingLogViewerButton,
  scriptTypeView,
  SliderSelectButtonTest,
  SliderSelectButtonTest2,
  TestScripts,
} from './views/testers';
import { TowawayZonePopup } from './views/TowawayZonePopup';
import { TransferInfoCard, TransferInfoCard_V1 } from './views/TransferInfoCard';

/** Every view script by the name that screens, lists and other scripts use. */
const ALL_SCRIPTS = {
  Announcements,
  Banners,
  MainButtons,
  Profile,
  RidingCSButtons,
  RidingGuideButtons,
  RidingProfile,
  SubButtons,
  ItemCard,
  MapButtons,
  OperatingButtons,
  TowawayZonePopup,
  TransferInfoCard_V1,
  TransferInfoCard,
  MessagePopupDatas,
  MessagePopupTemplates,
  SignOutView,
  WaitingMessagePopupDatas,
  WaitingMessagePopupTemplates,
  ScooterOperationButtons,
  ScooterOperationButtons_V1,
  FormFields,
  LogViewerButton,
  RidingLogViewerButton,
  RidingStatusBanners,
  CouponSelector,
  Others,
  RidingItemViewButtons,
  OrderItem,
  BlogFeeds,
  ExtraButtons,
  ExtraButtons2,
  TestScripts,
  SliderSelectButtonTest,
  SliderSelectButtonTest2,
  Playground__OCHRE,
};

type ScriptName = keyof typeof ALL_SCRIPTS;

interface ViewScripts {
  ALL_SCRIPTS: Record<string, unknown>;
  /** Drawn below one another on the home screen. */
  MAIN_VIEW_SCRIPT: ScriptName[];
  /** The same while the rider has a ride. */
  RIDING_VIEW_SCRIPT: ScriptName[];
  style: object;
  contentContainerStyle: object;
}

export const LOCAL_VIEW_SCRIPTS: ViewScripts = {
  ALL_SCRIPTS,
  MAIN_VIEW_SCRIPT: [
    'LogViewerButton',
    'Banners',
    'Profile',
    'TransferInfoCard_V1',
    'TransferInfoCard',
    'MainButtons',
    'Announcements',
    'SubButtons',
  ],
  RIDING_VIEW_SCRIPT: [
    'LogViewerButton',
    'RidingStatusBanners',
    'ScooterOperationButtons_V1',
    'ScooterOperationButtons',
    'RidingProfile',
    'RidingGuideButtons',
    'RidingCSButtons',
  ],
  style: {},
  contentContainerStyle: {},
};

const isFor = (type: ScriptType, ...types: ScriptType[]) => types.includes(type);

export const viewScriptsOf = (type: ScriptType): ViewScripts => ({
  ALL_SCRIPTS: { ...ALL_SCRIPTS, ScriptTypeView: scriptTypeView(type) },
  MAIN_VIEW_SCRIPT: ['Banners', 'Profile', 'TransferInfoCard', 'MainButtons', 'Announcements', 'SubButtons'],
  RIDING_VIEW_SCRIPT: [
    'RidingStatusBanners',
    'ScooterOperationButtons_V1',
    ...(isFor(type, 'test', 'staging') ? (['ScooterOperationButtons'] as const) : []),
    'RidingProfile',
    'RidingGuideButtons',
    'RidingCSButtons',
  ],
  style: {},
  contentContainerStyle: isFor(type, 'staging') ? {} : { paddingHorizontal: 16 },
});
