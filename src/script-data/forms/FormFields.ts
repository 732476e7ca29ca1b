import { AcademyVerifyView } from './AcademyVerifyView';
import { CreditCardEditor } from './CreditCardEditor';
import { DriverLicenseEditor } from './DriverLicenseEditor';
import { fieldStyle } from './parts';
import { ReportIllegalParking } from './ReportIllegalParking';
import { RidingFeeSelectView } from './RidingFeeSelectView';
import { EmailInputView, PersonalInputView, PhoneInputView } from './signUp';

/** Every form by its key. */
export const FormFields = {
  _fieldStyle: fieldStyle,
  CreditCardEditor,
  PhoneInputView,
  EmailInputView,
  PersonalInputView,
  DriverLicenseEditor,
  AcademyVerifyView,
  ReportIllegalParking,
  RidingFeeSelectView,
};
