/*
 * Hooks the account's commands and views into the script engine. StartAccountModule first runs
 * StartAccountFields, then hands the command groups in accountCommands to RegisterCommandGroups,
 * and last gives AddDynamicComponents a table from view names to components. The commands and
 * views are kept apart: commands are functions, while most views are wrapped so that their modules
 * are imported later. The engine has to be running before this.
 */
import type { AnyRecord } from '../foundation/values';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { CodeEntryFunctions } from './code/openers';
import { AccountFunctions } from './commandFunctions';
import { RegisterCoupon } from './coupons/register';
import { DriverLicenseFunctions } from './driverLicense';
import { ShowInsuranceGuideOverApp } from './help/showInsuranceGuide';
import { CheckLoginUser } from './login/gate';
import { StartOnfido } from './login/identity';
import { Profile } from './profile/Profile';
import { StartAccountFields } from './profile/storeFields';

/**
 * Each entry is itself a function, and the last one builds its record only when it is called. The
 * key in a record is the command's name, which may differ from the function behind it:
 * ShowInsuranceGuidePopup runs ShowInsuranceGuideOverApp.
 */
export const accountCommands = [
  AccountFunctions,
  CodeEntryFunctions,
  DriverLicenseFunctions,
  () => ({
    CheckLoginUser,
    StartOnfido,
    ShowInsuranceGuidePopup: ShowInsuranceGuideOverApp,
    // A link may bring a visitor here, who has no coupons that the code could add to. It covers nothing that he reads.
    RegisterCoupon: (options?: AnyRecord) => CheckLoginUser(() => void RegisterCoupon(options ?? {}), false),
  }),
] as const;

/** Joins the account with the modules below it. Call it once, after the script engine has started. */
export function StartAccountModule(): void {
  StartAccountFields();
  RegisterCommandGroups(...accountCommands);
  // Profile is imported with this module, while the other views sit behind import() and load only
  // once their function is called. The text given to whenOpened repeats the key, so rename both
  // together. Both result lists load ReportResultList and differ only in that text.
  AddDynamicComponents({
    Profile,
    MyCouponList: whenOpened('MyCouponList', () => import('./coupons/MyCouponList')),
    BoosterList: whenOpened('BoosterList', () => import('./boosters/BoosterList')),
    NicknameInputView: whenOpened('NicknameInputView', () => import('./profile/NicknameInputView')),
    InviteFriendsView: whenOpened('InviteFriendsView', () => import('./invite/InviteFriendsView')),
    PhoneInputView: whenOpened('PhoneInputView', () => import('./login/PhoneInputView')),
    EmailInputView: whenOpened('EmailInputView', () => import('./login/EmailInputView')),
    PersonalInputView: whenOpened('PersonalInputView', () => import('./login/PersonalInputView')),
    VerifyInputView: whenOpened('VerifyInputView', () => import('./code/VerifyInputView')),
    KivoterTWCComponent: whenOpened('KivoterTWCComponent', () => import('./help/KivoterTWCComponent')),
    InsuranceGuidePopup: whenOpened('InsuranceGuidePopup', () => import('./help/InsuranceGuidePopup')),
    ReportBrokenVehicleView: whenOpened('ReportBrokenVehicleView', () => import('./reports/ReportBrokenVehicleView')),
    ReportRentProblemView: whenOpened('ReportRentProblemView', () => import('./reports/ReportRentProblemView')),
    ReportIllegalParkView: whenOpened('ReportIllegalParkView', () => import('./reports/ReportIllegalParkView')),
    ReportProblemResultListView: whenOpened('ReportProblemResultListView', () => import('./reports/ReportResultList')),
    ReportParkingResultListView: whenOpened('ReportParkingResultListView', () => import('./reports/ReportResultList')),
    KivostoreSpotPopup: whenOpened('KivostoreSpotPopup', () => import('./shops/KivostoreSpotPopup')),
    ParkingSpotPopup: whenOpened('ParkingSpotPopup', () => import('./shops/ParkingSpotPopup')),
    StoreView: whenOpened('StoreView', () => import('./shops/StoreView')),
  });
}
