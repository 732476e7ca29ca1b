import { whenOpened } from '../navigation/whenOpened';
import { UseFeatures } from '../script/commands/features';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { CodeEntryFunctions } from './code/openers';
import { AccountFunctions } from './commandFunctions';
import { ShowInsuranceGuidePopup } from './help/showInsuranceGuide';
import { CheckLoginUser } from './login/gate';
import { StartOnfido } from './login/identity';
import { Profile } from './Profile';
import { StartAccountFields } from './storeFields';

/** Joins the account with the modules below it. Call it once, after the script engine has started. */
export function StartAccountModule(): void {
  StartAccountFields();
  RegisterCommandGroups(AccountFunctions, CodeEntryFunctions, () => ({ CheckLoginUser, StartOnfido }));
  UseFeatures({ ShowInsuranceGuidePopup });
  AddDynamicComponents({
    Profile,
    MyCouponList: whenOpened('MyCouponList', () => import('./coupons/MyCouponList').then((m) => m.MyCouponList)),
    BoosterList: whenOpened('BoosterList', () => import('./boosters/BoosterList').then((m) => m.BoosterList)),
    NicknameInputView: whenOpened('NicknameInputView', () =>
      import('./profile/NicknameInputView').then((m) => m.NicknameInputView),
    ),
    InviteFriendsView: whenOpened('InviteFriendsView', () =>
      import('./invite/InviteFriendsView').then((m) => m.InviteFriendsView),
    ),
    PhoneInputView: whenOpened('PhoneInputView', () => import('./login/PhoneInputView').then((m) => m.PhoneInputView)),
    EmailInputView: whenOpened('EmailInputView', () => import('./login/EmailInputView').then((m) => m.EmailInputView)),
    PersonalInputView: whenOpened('PersonalInputView', () =>
      import('./login/PersonalInputView').then((m) => m.PersonalInputView),
    ),
    VerifyInputView: whenOpened('VerifyInputView', () =>
      import('./code/VerifyInputView').then((m) => m.VerifyInputView),
    ),
    KivoterTWCComponent: whenOpened('KivoterTWCComponent', () =>
      import('./help/KivoterTWCComponent').then((m) => m.KivoterTWCComponent),
    ),
    InsuranceGuidePopup: whenOpened('InsuranceGuidePopup', () =>
      import('./help/InsuranceGuidePopup').then((m) => m.InsuranceGuidePopup),
    ),
    ReportBrokenVehicleView: whenOpened('ReportBrokenVehicleView', () =>
      import('./reports/ReportBrokenVehicleView').then((m) => m.ReportBrokenVehicleView),
    ),
    ReportRentProblemView: whenOpened('ReportRentProblemView', () =>
      import('./reports/ReportRentProblemView').then((m) => m.ReportRentProblemView),
    ),
    ReportIllegalParkView: whenOpened('ReportIllegalParkView', () =>
      import('./reports/ReportIllegalParkView').then((m) => m.ReportIllegalParkView),
    ),
    ReportProblemResultListView: whenOpened('ReportProblemResultListView', () =>
      import('./reports/ReportResultList').then((m) => m.ReportProblemResultListView),
    ),
    ReportParkingResultListView: whenOpened('ReportParkingResultListView', () =>
      import('./reports/ReportResultList').then((m) => m.ReportParkingResultListView),
    ),
    KivostoreSpotPopup: whenOpened('KivostoreSpotPopup', () =>
      import('./shops/KivostoreSpotPopup').then((m) => m.KivostoreSpotPopup),
    ),
    ParkingSpotPopup: whenOpened('ParkingSpotPopup', () =>
      import('./shops/ParkingSpotPopup').then((m) => m.ParkingSpotPopup),
    ),
    StoreView: whenOpened('StoreView', () => import('./store/StoreView').then((m) => m.StoreView)),
  });
}
