/*
 * Shows the insurance page in a white card, above a button that calls the insurer and one that
 * closes the popup. The popup keeps no state: the page address and phone number are looked up when
 * needed, and closing is left to the closeFn that its opener passes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetBottomPadding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';
import { APP_BLUE, APP_COLOR } from '../../foundation/looks/colors';
import { systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidString } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { system } from '../../platform/system';
import { GetAppHtmlUrl } from '../../script/engine/loader';

type Props = { closeFn?: () => void };

/**
 * Spread first into both buttons, so whatever a button sets after it wins.
 */
const BUTTON = {
  buttonHeight: 56,
  buttonStyle: { borderRadius: 8 },
  textStyle: { color: APP_COLOR.appWhite, ...systemWeights.bold },
};

/**
 * Looks the number up at each press. Without a valid one the press does nothing, and a call that
 * fails is passed over in silence.
 */
function callInsurer(): void {
  const number = GetScriptData<string>('PHONE_NUMBERS', 'INSURANCE_NUMBER');
  if (isValidString(number)) system.call(number).catch(() => {});
}

/** What the accident insurance covers, and a call to the insurer in one press. */
export class InsuranceGuidePopup extends SafeMountComponent<Props> {
  /**
   * ShowInsuranceGuidePopup asks FindDynamicComponent for this same name, so the two have to
   * change together.
   */
  static componentName = 'InsuranceGuidePopup';

  render(): ReactNode {
    const paddingTop = GetStatusBarHeight() + 4;
    // At least 8 goes in: a bottom space of 0 counts as 8, one of 34 stays 34.
    const paddingBottom = GetBottomPadding(Math.max(GetIPhoneXBottomSpace(), 8));
    return (
      <View style={[styles.popup, { paddingTop, paddingBottom }]}>
        <View style={styles.card}>
          <WebViewer url={GetAppHtmlUrl('INSURENCE_POPUP')} showProgress={false} />
        </View>
        {ShowColorButton({
          ...BUTTON,
          text: APP_TEXT('CS', 'BUTTON', 'REQUEST_INSURANCE'),
          simpleLineIconName: 'phone',
          iconStyle: styles.icon,
          buttonColor: APP_BLUE,
          onButtonPress: callInsurer,
        })}
        {ShowColorButton({
          ...BUTTON,
          text: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
          buttonColor: APP_COLOR.buttonOK,
          onButtonPress: () => this.props.closeFn?.(),
        })}
      </View>
    );
  }
}

/**
 * The card takes the height that the buttons leave, and its hidden overflow cuts the web page to
 * the rounded corners.
 */
const styles = StyleSheet.create({
  popup: { flex: 1, alignSelf: 'stretch', paddingHorizontal: 8, gap: 8 },
  card: { flex: 1, borderRadius: 8, overflow: 'hidden', backgroundColor: APP_COLOR.appWhite },
  icon: { color: APP_COLOR.appWhite, fontSize: 18 },
});
