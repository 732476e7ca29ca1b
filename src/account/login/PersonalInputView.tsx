/*
 * Collects the personal details, asks for a verification code and registers the rider with the
 * code that he enters. submit sends the details and keeps the seq_no of the answer in the local
 * cache, then opens the code page. That page calls resend for another code and register to finish,
 * and both read the seq_no from the cache, so submit has to succeed first.
 */
import { Keyboard } from 'react-native';
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GET_KCB_VERIFICATION_CODE, GET_KCB_VERIFICATION_CODE_RESEND } from '../../api/accountRequests';
import { FormScreen, type FormScreenProps } from '../../forms/FormScreen';
import { GetFieldValue, IsFieldValid, ResetFieldValue, SetFieldFocus } from '../../forms/protocol';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { CloneScript, isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { GetCountyCallingCode } from '../../foundation/words/countries';
import { ParseValueFromData } from '../../script/engine/functions';
import { GetScript } from '../../script/engine/scripts';
import type { DeliverCode, VerifyRequest } from '../code/types';
import { showFailure } from '../showFailure';
import { showCodeEntry } from './PhoneInputView';
import { groupedNumber } from './phoneNumber';
import { registerRider } from './registerRider';
import type { Consent } from './terms';

type Props = FormScreenProps & {
  country?: string;
  phoneNumber?: string;
  successedLogin?: (answer: AnyRecord) => unknown;
  notifications?: Consent;
};

const OPENING = 500;

/** Carrier, name and birth date, by which the rider's phone company knows whose number it is. */
export class PersonalInputView extends FormScreen<Props> {
  static componentName = 'PersonalInputView';

  constructor(props: Props) {
    super(props);
    const script = CloneScript(GetScript('FormFields', 'PersonalInputView'));
    if (!isRecord(script)) return;
    ParseValueFromData({ script, target: this });
    // The focused handler is a field, set once super has returned, so it exists by now; the base
    // constructor could not have used it.
    this.startForm(script, { onFocused: this.focused });
  }

  didMount = (): (() => void) => {
    // Whether the screen is on top is asked when the timer fires, so a page opened in the meantime
    // keeps its focus. Leaving earlier clears the timer.
    const timer = setTimeout(() => this.isOnTop && SetFieldFocus(this, 'CARRIER'), OPENING);
    return () => clearTimeout(timer);
  };

  /**
   * Coming back to a first number that is not valid empties the second, which belongs to it. A
   * valid first number leaves the second alone.
   */
  private focused = (key: string): void => {
    if (key === 'CARRIER') Keyboard.dismiss();
    else if (key === 'PERSONAL_NUMBER_1' && !IsFieldValid(this, key)) ResetFieldValue(this, 'PERSONAL_NUMBER_2');
  };

  /**
   * Spread into the code request and the registration alike, so both name the same phone.
   */
  private get phone() {
    const { country, phoneNumber } = this.props;
    return { callingCode: GetCountyCallingCode(country), countryCode: country, phoneNumber };
  }

  submit = (): void => {
    const { phoneNumber, country, navigation } = this.props;
    if (!isValidString(phoneNumber)) return;
    const endBusy = showBusy();
    void GET_KCB_VERIFICATION_CODE({
      params: {
        ...this.phone,
        name: GetFieldValue(this, 'REAL_NAME'),
        birth: GetFieldValue(this, 'PERSONAL_NUMBER_1'),
        gender: GetFieldValue(this, 'PERSONAL_NUMBER_2'),
        carrier: GetFieldValue(this, 'CARRIER'),
      },
      successed: (answer: AnyRecord) => {
        // Ends before the check below, or the busy sign would stay on after the rider has left the
        // screen.
        endBusy();
        if (this.isGone) return;
        // Without a seq_no neither resend nor register could refer to this request, so it counts
        // as a failure.
        if (!isValidString(answer?.seq_no)) return showFailure();
        // Stored before the code page opens, since its callbacks get no seq_no passed to them.
        SetLocalCacheValue('seq_no', answer.seq_no);
        showCodeEntry(navigation, 'VERIFY_PHONE', {
          sendVerifyCodeFn: this.resend,
          verifyCodeFn: this.register,
          country,
          displayValue: groupedNumber(phoneNumber),
          verifyCodeData: { certify_code_count: 6 },
        });
      },
      failed: (failure) => {
        endBusy();
        showFailure(failure);
      },
    });
  };

  /**
   * Asks by seq_no and phone number alone; the personal details are not sent again. The answer
   * goes straight to the code page through deliver.
   */
  private resend = (deliver: DeliverCode): void => {
    const seq_no = GetLocalCacheValue('seq_no');
    if (!isValidString(seq_no)) return showFailure();
    const { phoneNumber } = this.props;
    void GET_KCB_VERIFICATION_CODE_RESEND({ seq_no, phoneNumber, successed: deliver, failed: showFailure });
  };

  /**
   * A failure goes to the code page's own failed, unlike those of submit and resend, which
   * showFailure tells.
   */
  private register = ({ verifyCode, failed }: VerifyRequest): void => {
    const { notifications, successedLogin } = this.props;
    void registerRider({
      params: { seq_no: GetLocalCacheValue('seq_no'), certify_code: verifyCode, ...this.phone, notifications },
      successed: (answer) => successedLogin?.(answer),
      failed,
    });
  };
}
