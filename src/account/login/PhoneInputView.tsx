/*
 * Takes a phone number, asks the service about it and follows the answer. A registered rider with
 * a valid user id goes straight to successedLogin; anybody else verifies by text message or on the
 * page for personal details, after the terms if not registered. Every step reads the number that
 * submit stored on the instance, so submit has to come first. The code from the text message is
 * only kept when typed and travels with the email address and the consent in register, where the
 * sign-up is decided. Several callbacks look at isGone first, because answers can arrive after the
 * rider has left.
 */
import { Keyboard } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { HideIndicator, whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GET_VERIFICATION_CODE, VERIFY_USER } from '../../api/accountRequests';
import { FormScreen, type FormScreenProps } from '../../forms/FormScreen';
import { GetFieldValue } from '../../forms/protocol';
import { app } from '../../foundation/appFunctions';
import { TEST_PHONE_PATTERNS } from '../../foundation/settings';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { UpdateFCMToken } from '../../foundation/user/login';
import {
  CloneScript,
  isRecord,
  isValidArray,
  isValidObject,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { GetDeviceCountry } from '../../foundation/words/locale';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowStackViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';
import { GetScript } from '../../script/engine/scripts';
import { ShowScriptMessagePopup } from '../../script/view/messagePopups';
import type { DeliverCode, VerifyRequest } from '../code/types';
import { showFailure } from '../showFailure';
import { groupedNumber } from './phoneNumber';
import { registerRider } from './registerRider';
import { showTerms, type Consent } from './terms';

type Props = FormScreenProps & { successedLogin?: (answer: AnyRecord) => unknown };

/** Time in which the page slides in, before a picker may cover it. */
const OPENING = 500;

/** The first page of the login: the phone number, and what the service wants to know beside it. */
export class PhoneInputView extends FormScreen<Props> {
  static componentName = 'PhoneInputView';

  /**
   * These three change together in submit, after all of them proved to be valid strings, so they
   * describe one number. They are empty until then.
   */
  phoneNumber = '';
  callingCode = '';
  userCountry = '';
  /**
   * Stays unset until the code page hands over a code, and is cleared whenever a new code entry
   * opens, so that a code from an earlier message is not sent with a later one.
   */
  private certify_code?: string;
  /** The service tells only at the end that the code from the text message was wrong. */
  private typedEmail?: string;
  /** Only what was agreed on this page. A rider who is known has seen no terms and consents to nothing anew. */
  private notifications?: Consent;

  constructor(props: Props) {
    super(props);
    const script = GetScript('FormFields', 'PhoneInputView');
    // The form works on its own clone of the script. Without a script the form is not started.
    if (isRecord(script)) this.startForm(CloneScript(script));
  }

  didMount = (): (() => void) => {
    const countries = this.scripts?.formField?.datas?.[0]?.fields?.[0]?.props?.countries;
    // Device country de becomes DE; with a list of KR and US it counts as foreign and the picker
    // opens after 500 ms. Without a valid list nobody is foreign and no timer starts.
    const isForeign = isValidArray<string>(countries) && !countries.includes(GetDeviceCountry().toUpperCase());
    // isOnTop is read when the timer fires, so a page opened in the meantime is not covered.
    const choose = () => this.isOnTop && app.SelectCountry();
    const timer = isForeign ? setTimeout(choose, OPENING) : undefined;
    return () => clearTimeout(timer);
  };

  private get phone() {
    return { callingCode: this.callingCode, countryCode: this.userCountry, phoneNumber: this.phoneNumber };
  }

  submit = (): void => {
    const value = GetFieldValue(this, 'PHONE_NUMBER');
    if (!isRecord(value) || ![value.country, value.callingCode, value.phoneNumber].every(isValidString)) return;
    // Consent and typed address belong to one attempt. Left in place, they would go along with the
    // next number.
    Object.assign(this, {
      userCountry: value.country,
      callingCode: value.callingCode,
      phoneNumber: value.phoneNumber,
      notifications: undefined,
      typedEmail: undefined,
    });
    UpdateFCMToken();
    void whileBusy(() => VERIFY_USER({ ...this.phone, successed: this.verified, failed: showFailure }));
  };

  /**
   * An answer of sms without already_registered leads to the terms and then to verifySmsUser; the
   * same answer with it skips the terms. A register_method other than kcb or sms ends in
   * showFailure.
   */
  private verified = (answer: AnyRecord): void => {
    const { user, already_registered: isRegistered, register_method: method } = answer ?? {};
    // The rider has gone back meanwhile: a page or a login that comes now would surprise.
    if (this.isGone) return;
    if (isRegistered === true && isValidObject(user?.user_id)) {
      void this.props.successedLogin?.(user);
      return;
    }
    // Has to be stored before the paths part: askEmail takes the known address from this record
    // and changeEmail the deposit.
    SetLocalCacheValue('TEMP_LOGGED_USER', user);
    const verify = { kcb: this.verifyKcbUser, sms: this.verifySmsUser }[method as string];
    if (!verify) showFailure();
    else if (isRegistered === true) verify();
    else this.showAgreementPopup(verify);
  };

  showAgreementPopup = (next: (argument?: unknown) => void, argument?: unknown): void =>
    showTerms(this.props.navigation, (consent) => {
      // Pages of the sign-up that open now could never end in a login.
      if (this.isGone) return;
      // Set before next runs, since verifyKcbUser reads it at once to hand it to its page.
      this.notifications = consent;
      next(argument);
    });

  private sendVerifyCode = async (deliver: DeliverCode): Promise<void> => {
    // A number that contains one of the patterns anywhere sends no request: deliver gets a ready
    // answer with 5 remaining, and the code page opens as usual.
    if (TEST_PHONE_PATTERNS.some((pattern) => this.phoneNumber.includes(pattern))) {
      deliver({ mobile: this.phoneNumber, remaining_count: 5 });
      return;
    }
    UpdateFCMToken();
    await GET_VERIFICATION_CODE({ ...this.phone, successed: deliver, failed: showFailure });
  };

  verifySmsUser = (): void => {
    const opened = (verifyCodeData: Parameters<DeliverCode>[0]) => {
      if (this.isGone) return;
      // The code page displays the number from the answer, so an answer without one opens nothing.
      if (!isValidString(verifyCodeData?.mobile)) return showFailure();
      this.certify_code = undefined;
      showCodeEntry(this.props.navigation, 'VERIFY_PHONE', {
        sendVerifyCodeFn: this.sendVerifyCode,
        verifyCodeFn: this.askEmail,
        description: '',
        country: this.userCountry,
        displayValue: groupedNumber(verifyCodeData.mobile),
        verifyCodeData,
      });
    };
    void whileBusy(() => this.sendVerifyCode(opened));
  };

  /**
   * The code page hears true for whatever was typed; nothing is asked of the service here.
   */
  private askEmail = ({ verifyCode }: VerifyRequest): true => {
    this.certify_code = verifyCode;
    ShowStackViewer({
      navigation: this.props.navigation,
      Screen: FindDynamicComponent('EmailInputView'),
      properties: {
        email: this.typedEmail ? undefined : GetLocalCacheValue<AnyRecord>('TEMP_LOGGED_USER')?.email,
        typedEmail: this.typedEmail,
        // Outlives the email page. When askEmail runs again, the typed address is passed on and
        // the stored one is left out.
        rememberEmail: (typed: string) => {
          this.typedEmail = typed;
        },
        countryCode: this.userCountry,
        changeEmail: this.changeEmail,
        successedVerify: this.register,
      },
      componentDidMountFn: () => HideIndicator(),
    });
    return true;
  };

  /** Another address counts as a new sign-up. A debt must not be left behind with the old one. */
  private changeEmail = (next: () => void): void => {
    // A value of -5 brings up the message. Zero or a missing value is not below 0, so the terms
    // follow.
    const owed = GetLocalCacheValue<AnyRecord>('TEMP_LOGGED_USER')?.available_deposit?.value;
    if (owed < 0) void ShowScriptMessagePopup({ messagePopupDataKey: 'cantChangeEmail', modal: true });
    else this.showAgreementPopup(next);
  };

  /** A rider who has left the login does something else by now. The next time the service logs him in at once. */
  private loggedIn = (answer: AnyRecord): void => {
    if (this.isGone) HideIndicator();
    else this.props.successedLogin?.(answer);
  };

  /**
   * Two codes go out: certify_code from the text message and email_certify_code from the email
   * page. That page also supplies failed, so a refusal is reported there. The consent is undefined
   * for a rider who saw no terms.
   */
  private register = ({ email, verifyCode, failed }: AnyRecord): void => {
    const { certify_code, notifications } = this;
    void registerRider({
      params: { certify_code, ...this.phone, email, email_certify_code: verifyCode, notifications },
      successed: this.loggedIn,
      failed,
    });
  };

  verifyKcbUser = (): void => {
    Keyboard.dismiss();
    const { navigation } = this.props;
    const { userCountry: country, phoneNumber, notifications } = this;
    ShowStackViewer({
      navigation,
      Screen: FindDynamicComponent('PersonalInputView'),
      properties: { country, phoneNumber, successedLogin: this.loggedIn, notifications },
    });
  };
}

/**
 * The title serves twice, as the key of the displayed text and as the screen name.
 */
export const showCodeEntry = (navigation: Navigation | undefined, title: string, properties: AnyRecord): void =>
  void ShowStackViewer({
    navigation,
    Screen: FindDynamicComponent('VerifyInputView'),
    title: APP_TEXT('ACCOUNT', 'TITLE', title),
    screenName: title,
    titleStyle: { fontSize: 20 },
    properties,
  });
