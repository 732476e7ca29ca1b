import { createRef, useEffect, useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { CodeInput, codeBoxWidth } from '../../../OvRNLibrary/src/common/inputs/CodeInput';
import type { OvTextHolderInput } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import {
  HideIndicator,
  showBusy,
  ShowIndicator,
  type EndBusy,
} from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { clearOfStatusBar } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { FittedText } from '../../../OvRNLibrary/src/common/text/FittedText';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { isFailure, isUnanswered, type ApiError } from '../../api/errors';
import { tellFailure } from '../../api/failureText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { asText, isValidFunction, isValidString, Sprintf } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { RenderCountryButton } from '../../script/view/CountryButton';
import { showFailure } from '../showFailure';
import {
  clockText,
  countdownAfterResend,
  countdownOf,
  isComplete,
  MOST_SENDS,
  secondsLeft,
  sendsUsed,
  type Countdown,
} from './countdown';
import type { DeliverCode, VerifyCodeData, VerifyRequest } from './types';

export type VerifyInputProps = {
  verifyCodeData?: VerifyCodeData;
  description?: string;
  displayValue?: string;
  country?: string;
  sendVerifyCodeFn?: (deliver: DeliverCode) => unknown;
  /** True: the owner has taken the code over. */
  verifyCodeFn?: (request: VerifyRequest) => unknown;
  style?: StyleProp<ViewStyle>;
  /** In the middle of the screen, which makes room for the keyboard by itself. */
  inPopup?: boolean;
  navigation?: Navigation;
};

type State = { countdown: Countdown; editable: boolean };

const OPENING = 500;

const message = (name: string) => APP_TEXT('ACCOUNT', 'MESSAGE', name);

type ClockProps = { countdown: Countdown; onEnd: () => void };

/** The only part of the page that a second changes. */
function Clock({ countdown, onEnd }: ClockProps) {
  const [left, setLeft] = useState(() => secondsLeft(countdown, Date.now()));
  useEffect(() => {
    const tick = () => {
      const seconds = secondsLeft(countdown, Date.now());
      setLeft(seconds);
      if (seconds === 0) {
        clearInterval(timer);
        onEnd();
      }
    };
    const timer = setInterval(tick, 1000);
    tick();
    return () => clearInterval(timer);
  }, [countdown, onEnd]);
  return <StyledText style={{ fontSize: ScaleSize(16), color: APP_COLOR.appOrange }}>{clockText(left)}</StyledText>;
}

/** The page on which riders type a code that was sent to them, whatever it is for. */
export class VerifyInputView extends SafeMountComponent<VerifyInputProps, State> {
  static componentName = 'VerifyInputView';

  state: State = { countdown: countdownOf(this.props.verifyCodeData, Date.now()), editable: true };

  private readonly input = createRef<OvTextHolderInput>();
  /** The lower one of two such pages has its own again when the upper one closes. */
  private stopListening = () => {};
  private isTakenOver = false;
  private endBusy: EndBusy = () => {};

  didMount = (): (() => void) => {
    const focus = setTimeout(() => this.input.current?.focus(-1), OPENING);
    this.stopListening = registerWhileMounted('SetVerifyCode', ({ value }: { value?: unknown } = {}) =>
      this.input.current?.setValue(asText(value)),
    );
    return cleanUpAll([
      registerWhileMounted('ResetVerifyInput', this.reset),
      registerWhileMounted('VerifyCode', ({ verifyCode }: { verifyCode: string }) => this.verify(verifyCode)),
      () => this.stopListening(),
      () => this.endBusy(),
      () => clearTimeout(focus),
    ]);
  };

  /** The boxes look at this only once by themselves. */
  componentDidUpdate(): void {
    this.input.current?.setEditable(this.state.editable);
  }

  /** The next page has come, or a question to the rider. */
  onWillBlurFn = (): void => {
    Keyboard.dismiss();
    this.endBusy();
  };

  /** Whoever comes back from the next page wants to type another code. */
  onDidFocusFn = (): void => {
    if (this.isTakenOver && this.state.editable) this.reset();
    this.isTakenOver = false;
  };

  private reset = (): void => this.input.current?.resetInput();

  private expired = (): void => this.setState({ editable: false });

  private typed = (text: string): void => {
    if (this.state.editable && isComplete(text, this.state.countdown)) this.verify(text);
  };

  private verify(verifyCode: string): void {
    const { verifyCodeFn } = this.props;
    if (!isValidFunction(verifyCodeFn)) return;
    this.endBusy();
    this.endBusy = showBusy();
    const request = { verifyCode, params: { certify_code: verifyCode }, failed: this.refused };
    if (verifyCodeFn(request) !== true) return;
    this.isTakenOver = true;
    this.stopListening();
  }

  private refused = (failure: ApiError = {}): void => {
    this.endBusy();
    HideIndicator();
    // A code that nobody has looked at may still be right.
    if (!isUnanswered(failure)) this.reset();
    tellFailure(failure, message('INVALID_VERIFY_NUMBER'));
  };

  private resend = (): void => {
    const { sendVerifyCodeFn } = this.props;
    if (!isValidFunction(sendVerifyCodeFn)) return;
    ShowIndicator();
    sendVerifyCodeFn((answer) => {
      // An owner of our own reports a refusal by itself; a script may have named nobody else for it.
      if (isFailure(answer)) return showFailure(answer);
      HideIndicator();
      const countdown = countdownAfterResend(this.state.countdown, answer, Date.now());
      this.setState({ countdown, editable: true }, this.reset);
      ShowToast({
        mode: 'MESSAGE',
        duration: 2000,
        message: `${message('RESEND_VERIFY_NUMBER')} ${sendsUsed(countdown)}`,
      });
    });
  };

  private renderDestination(): ReactNode {
    const { country, displayValue, verifyCodeData } = this.props;
    return (
      <View style={styles.line}>
        {isValidString(country) &&
          RenderCountryButton({
            enable: false,
            country,
            buttonHeight: 40,
            flagSize: 30,
            callingCodeStyle: { fontSize: 20 },
          })}
        <FittedText style={[styles.destination, { fontSize: ScaleSize(20) }]}>
          {displayValue ?? verifyCodeData?.contact_info ?? ''}
        </FittedText>
      </View>
    );
  }

  private renderBoxes(): ReactNode {
    const { countdown, editable } = this.state;
    const width = codeBoxWidth();
    const inset = width * (countdown.boxes === 4 ? 1.2 : 0.1);
    return (
      <View style={{ height: width * 1.25, marginHorizontal: inset }}>
        <CodeInput
          // Another number of boxes is another input.
          key={countdown.boxes}
          ref={this.input}
          count={countdown.boxes}
          editable={editable}
          label={message('VERIFY_NUMBER')}
          onChangeText={this.typed}
          textInputProps={{ textContentType: 'oneTimeCode', autoComplete: 'one-time-code' }}
        />
      </View>
    );
  }

  private renderClock(): ReactNode {
    const { countdown, editable } = this.state;
    if (editable) return <Clock countdown={countdown} onEnd={this.expired} />;
    const name = countdown.remainSendCount > 0 ? 'EXPIRE_VERIFY_NUMBER' : 'EXCEED_VERIFY_NUMBER_MAX_COUNT';
    return (
      <>
        {RenderVectorIcon({
          vectorIconNames: { customIconName: 'exclamation' },
          iconSize: 16,
          iconStyle: { color: APP_COLOR.appRed },
        })}
        <StyledText style={{ fontSize: ScaleSize(14), color: APP_COLOR.appRed, marginLeft: 4 }}>
          {message(name)}
        </StyledText>
      </>
    );
  }

  private renderResend(): ReactNode {
    const { countdown, editable } = this.state;
    const color = editable ? APP_COLOR.appPlaceholderText : APP_COLOR.appMoreLightText;
    return (
      <>
        {countdown.remainSendCount > 0 && (
          <Touchable
            role="button"
            disabled={editable}
            hitSlop={{ top: 20, left: 20, right: 20 }}
            onPress={() => ButtonPress(this.resend)}
          >
            <StyledText style={[styles.resend, { fontSize: ScaleSize(16), color }]}>
              {APP_TEXT('ACCOUNT', 'BUTTON', 'RESEND_VERIFY_NUMBER')}
            </StyledText>
          </Touchable>
        )}
        {countdown.remainSendCount < MOST_SENDS - 1 && (
          <View style={styles.line}>
            {RenderVectorIcon({
              vectorIconNames: { customIconName: 'checkcircle_bg' },
              iconSize: 14,
              iconStyle: { color: '#0CB950' },
            })}
            <StyledText style={[styles.sends, { fontSize: ScaleSize(12) }]}>
              {`${Sprintf(message('SENT_VERIFY_NUMBER_MAX_COUNT'), MOST_SENDS)} ${sendsUsed(countdown)}`}
            </StyledText>
          </View>
        )}
      </>
    );
  }

  render(): ReactNode {
    const { description, style, inPopup } = this.props;
    const text = isValidString(description) ? description : message('SENT_VERIFY_NUMBER');
    return (
      <View style={[styles.page, inPopup && clearOfStatusBar(), style]}>
        <ScrollView
          // On phones what can grow would take the whole screen.
          style={inPopup && { flexGrow: 0 }}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          <StyledText style={[styles.description, { fontSize: ScaleSize(14), lineHeight: ScaleSize(22) }]}>
            {text}
          </StyledText>
          {this.renderDestination()}
          {this.renderBoxes()}
          <View style={[styles.line, styles.clock]}>{this.renderClock()}</View>
          {this.renderResend()}
        </ScrollView>
        {!inPopup && <KeyboardSpacer />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, flexShrink: 1, backgroundColor: APP_COLOR.KIVOTER.WHITE },
  content: { alignItems: 'stretch', gap: 16, paddingVertical: 32, paddingHorizontal: 16 },
  description: { textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  destination: { flexShrink: 1, ...systemWeights.medium },
  clock: { height: 24 },
  resend: { textAlign: 'center', textDecorationLine: 'underline' },
  sends: { color: '#0CB950', marginLeft: 4 },
});
