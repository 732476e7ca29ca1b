/*
 * Settles on an e-mail address, has a code sent to it and passes the entered code on to
 * successedVerify. The address is either the known one from the props, shown masked, or one that
 * the rider types; offersChange tells which of the two holds. submit fixes the address and opens
 * the code page once send has an answer, and that page gets the same send for asking again.
 * startOver leads from the known address to an empty field.
 */
import type { ReactNode } from 'react';
import { HideIndicator, whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GET_VERIFICATION_EMAIL } from '../../api/accountRequests';
import { FormScreen, type FormScreenProps } from '../../forms/FormScreen';
import { GetFieldValue, ResetFieldValue, SetFieldFocus, SetFieldText } from '../../forms/protocol';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { CloneScript, isRecord, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import type { FormRow, FormScript } from '../../script-data/forms/parts';
import { ParseValueFromData } from '../../script/engine/functions';
import { GetScript } from '../../script/engine/scripts';
import type { DeliverCode, VerifyRequest } from '../code/types';
import { showFailure } from '../showFailure';
import { showCodeEntry } from './PhoneInputView';

type Props = FormScreenProps & {
  /** The address that the service knows already. */
  email?: string;
  /** What the rider typed here before, when a wrong code led him back. */
  typedEmail?: string;
  rememberEmail?: (typed: string) => void;
  countryCode?: string;
  changeEmail?: (next: () => void) => void;
  successedVerify?: (verified: { email?: string; verifyCode: string; failed: VerifyRequest['failed'] }) => void;
};

const FOCUS_PAUSE = 100;

/** Enough for its owner to know it by. */
const maskedEmail = (email: string | undefined) => email?.replace(/^(.{0,2}).*@/, '$1••@');

/** The e-mail step of the sign-up. A known address stays as it is until the rider wants a new one. */
export class EmailInputView extends FormScreen<Props> {
  static componentName = 'EmailInputView';

  /** Read by the form's script. Whoever has typed the phone number need not be its owner. */
  email = maskedEmail(this.props.email);
  /** Where the code goes. */
  private address = this.props.email;
  private offersChange = isValidString(this.props.email);

  /**
   * The fields above are set right after super returns, so email is already masked when
   * ParseValueFromData reads this object. Without a script no form is started.
   */
  constructor(props: Props) {
    super(props);
    const script = CloneScript(GetScript('FormFields', 'EmailInputView'));
    if (!isRecord(script)) return;
    ParseValueFromData({ script, target: this });
    this.startForm(script);
  }

  didMount = (): (() => void) => {
    const { typedEmail } = this.props;
    if (isValidString(typedEmail)) SetFieldText(this, 'EMAIL', typedEmail);
    return registerWhileMounted('ChangeEmail', () => ExcuteFunction(this.props.changeEmail, this.startOver));
  };

  /**
   * Goes to changeEmail as its next step, so nothing changes here until the caller runs it. From
   * then on submit reads the address from the field.
   */
  private startOver = (): void => {
    this.email = undefined;
    this.offersChange = false;
    const field = this.scripts?.formField?.datas?.[0]?.fields?.[0];
    // Has to go before the reset, or the field would still have the known address to start from.
    if (field?.props) delete field.props.initialValue;
    ResetFieldValue(this, 'EMAIL', true);
    this.forceUpdate();
    setTimeout(() => {
      SetFieldFocus(this, 'EMAIL');
      HideIndicator();
    }, FOCUS_PAUSE);
  };

  /**
   * The row for changing the address lies outside the form's numbered rows, hence the index of -1.
   * It goes away once startOver has run.
   */
  protected renderBelowRows(): ReactNode {
    const { changeEmail } = (this.scripts ?? {}) as Partial<FormScript> & { changeEmail?: FormRow };
    return this.offersChange && changeEmail ? this.renderField({ data: changeEmail, index: -1 }) : null;
  }

  private send = (deliver: DeliverCode): Promise<void> => {
    // Kept for this one request, so an answer is not paired with an address that was changed
    // meanwhile.
    const email = this.address;
    return GET_VERIFICATION_EMAIL({
      email,
      countryCode: this.props.countryCode,
      // The contact that the service names comes first; the address sent to fills in where it
      // names none.
      successed: (answer: AnyRecord) => deliver({ ...answer, contact_info: answer?.contact_info ?? email }),
      failed: showFailure,
    });
  };

  submit = (): void => {
    const isKnown = this.offersChange;
    // A known address is not read back from the field, as masked text could then take the place of
    // the real one.
    if (!isKnown) {
      this.email = this.address = GetFieldValue(this, 'EMAIL');
      if (this.address) this.props.rememberEmail?.(this.address);
    }
    const opened = (verifyCodeData: Parameters<DeliverCode>[0]) => {
      // The answer may come after the rider has left, and must not open a code page then.
      if (this.isGone) return;
      const email = verifyCodeData.contact_info;
      showCodeEntry(this.props.navigation, 'VERIFY_EMAIL', {
        sendVerifyCodeFn: this.send,
        // The address is the one that this code was sent to, whatever the field holds by now.
        verifyCodeFn: ({ verifyCode, failed }: VerifyRequest) => {
          this.props.successedVerify?.({ email, verifyCode, failed });
        },
        description: APP_TEXT('ACCOUNT', 'MESSAGE', 'SENT_VERIFY_MAIL'),
        displayValue: isKnown ? maskedEmail(email) : email,
        verifyCodeData,
      });
    };
    void whileBusy(() => this.send(opened));
  };
}
