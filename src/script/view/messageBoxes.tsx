/*
 * Builds the app's message boxes on the toolkit's ShowMessageBox. ShowPopupMessageBox fills in
 * looks and defaults and wraps the buttons so that presses are reported; the result box and the
 * login box go through it. Closing is steered by what a button handler returns: truthy lets the
 * box close, falsy leaves that to the handler. An action that must act on the page below waits for
 * the unmount hook.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ShowMessageBox } from '../../../OvRNLibrary/src/common/popups/messageBox';
import { RenderVectorIcon, type IconNames } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { SetAnalyticsActionEvent, SetAnalyticsViewEvent } from '../../foundation/analytics';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { isValidFunction, isValidString } from '../../foundation/values';
import { leadsNowhere } from '../engine/registry';

const isIOS = Platform.OS === 'ios';

/** Also the form of message boxes in script data and push messages, slips included. */
export interface PopupMessageBox {
  /**
   * Reported as the name of the view when the box opens; without it the opening is not reported.
   */
  analyticsKey?: string;
  modal?: boolean;
  child?: ReactNode;
  disableBackButton?: boolean;
  customIcon?: string;
  simpleLineIcon?: string;
  iconName?: IconNames;
  iconStyle?: TextStyle;
  iconViewStyle?: StyleProp<ViewStyle>;
  title?: string;
  tltleStyle?: StyleProp<TextStyle>;
  message?: string;
  messageStyle?: StyleProp<TextStyle>;
  leftButtonText?: string;
  rightButtonText?: string;
  /** The box closes when the result is truthy. */
  leftButtonFn?: () => unknown;
  rightButtonFn?: () => unknown;
  /**
   * The event name under which a press is reported, "LButtonPress" when absent. The right side has
   * "RButtonPress".
   */
  leftButtonKey?: string;
  rightButtonKey?: string;
  leftButtonColor?: string;
  rightButtonColor?: string;
  leftButtonStyle?: StyleProp<ViewStyle>;
  rightButtonStyle?: StyleProp<ViewStyle>;
  leftButtonTextStyle?: StyleProp<TextStyle>;
  rightButtonTextStyle?: StyleProp<TextStyle>;
  closeFn?: () => unknown;
  /** Runs once the box has gone, whatever closed it. */
  componentWillUnmountFn?: () => void;
  vibrate?: boolean;
  sound?: string;
}

function Header({
  customIcon,
  simpleLineIcon,
  iconName = {},
  iconStyle,
  iconViewStyle,
  title,
  tltleStyle,
}: PopupMessageBox) {
  // Names in iconName come last and so win over customIcon and simpleLineIcon. With no usable name
  // at all, an empty view 16 high takes the place of the icon.
  const names = { customIconName: customIcon, simpleLineIconName: simpleLineIcon, ...iconName };
  return (
    <View style={[styles.header, iconViewStyle]}>
      {Object.values(names).some(isValidString) ? (
        RenderVectorIcon({ vectorIconNames: names, iconStyle: [styles.icon, iconStyle] })
      ) : (
        <View style={styles.noIcon} />
      )}
      {isValidString(title) && <StyledText style={[styles.title, tltleStyle]}>{title}</StyledText>}
    </View>
  );
}

/** Reports the press before the handler runs; a side without a handler only closes the box. */
function reported(press: (() => unknown) | undefined, eventName: string): (() => unknown) | undefined {
  // Passing undefined on, and not an empty wrapper, matters: a wrapper returning nothing would
  // give a falsy result and keep the box open.
  if (!isValidFunction(press)) return undefined;
  return () => {
    void SetAnalyticsActionEvent({ eventName });
    // The handler's result must be passed on, for it decides whether the box closes. The report is
    // not waited for.
    return press();
  };
}

/** The app's standard question with up to two buttons; gives its closer. */
export function ShowPopupMessageBox(navigation: Navigation | undefined, box: PopupMessageBox = {}): () => void {
  // Any one of the four texts is enough, and so is a child. Colours, icons or handlers alone do
  // not open a box.
  const says = [box.title, box.message, box.leftButtonText, box.rightButtonText].some(isValidString);
  // An empty box would stay over the dimmed screen.
  if (!navigation || leadsNowhere(!says && !box.child)) return () => {};
  // Comes after the guard, so that a box that does not open is not counted as seen.
  if (isValidString(box.analyticsKey)) void SetAnalyticsViewEvent({ viewName: box.analyticsKey });
  const { leftButtonColor = APP_COLOR.appRed, rightButtonColor = APP_COLOR.KIVOTER.GREEN[300] } = box;
  return ShowMessageBox(navigation, {
    modal: box.modal ?? true,
    child: box.child,
    disableBackButton: box.disableBackButton ?? false,
    title: <Header {...box} />,
    styledMessageText: box.message,
    messageTextStyle: [styles.message, box.messageStyle],
    leftButtonText: box.leftButtonText,
    rightButtonText: box.rightButtonText,
    leftButtonTextStyle: [styles.label, box.leftButtonTextStyle],
    rightButtonTextStyle: [styles.label, box.rightButtonTextStyle],
    leftButtonStyle: [styles.button, { backgroundColor: leftButtonColor }, box.leftButtonStyle],
    rightButtonStyle: [styles.button, { backgroundColor: rightButtonColor }, box.rightButtonStyle],
    leftButtonFn: reported(box.leftButtonFn, box.leftButtonKey ?? 'LButtonPress'),
    rightButtonFn: reported(box.rightButtonFn, box.rightButtonKey ?? 'RButtonPress'),
    closeFn: box.closeFn,
    componentWillUnmountFn: box.componentWillUnmountFn,
    vibrate: box.vibrate,
    sound: box.sound,
  });
}

/**
 * A box that tells a result. Its buttons close it, and what they lead to begins once it has gone: "go back" would otherwise
 * take the box for the page that is to close.
 */
export function ShowResultMessageBox(
  navigation: Navigation | undefined,
  { leftAction, rightAction, ...box }: PopupMessageBox & { leftAction?: unknown; rightAction?: unknown },
): () => void {
  // Carries the choice from the press to the unmount. It stays undefined when the box goes without
  // a button, and then no action runs.
  let chosen: unknown;
  const choose = (action: unknown) => () => {
    chosen = action;
    return true;
  };
  // The box's own props come first, so the handlers here replace any leftButtonFn, rightButtonFn
  // or componentWillUnmountFn given with it. Both buttons get a handler even without an action:
  // choose(undefined) still returns true and closes the box.
  return ShowPopupMessageBox(navigation, {
    ...box,
    leftButtonFn: choose(leftAction),
    rightButtonFn: choose(rightAction),
    componentWillUnmountFn: () => {
      if (chosen) app.HandleExternalAction({ externalAction: chosen });
    },
  });
}

/**
 * Only tells the rider that a login is needed; its button closes the box and leads nowhere else.
 */
export function ShowLoginMessagePopup(navigation: Navigation | undefined): void {
  // The handler below reads close when the button is pressed, long after this assignment.
  const close = ShowPopupMessageBox(navigation, {
    modal: true,
    title: '로그인이 필요한 서비스 입니다.',
    tltleStyle: { fontSize: ScaleSize(18) },
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    rightButtonColor: '#00A843',
    rightButtonFn: () => {
      close();
      // It has closed itself; a second close would take the page below.
      return false;
    },
  });
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', marginTop: ScaleSize(16), paddingHorizontal: 16 },
  icon: { fontSize: ScaleSize(60), marginVertical: ScaleSize(8) },
  noIcon: { height: 16 },
  title: {
    textAlign: 'center',
    fontSize: ScaleSize(isIOS ? 30 : 24),
    lineHeight: ScaleSize(isIOS ? 38 : 30),
    ...systemWeights.bold,
  },
  message: { fontSize: ScaleSize(14), lineHeight: ScaleSize(24), marginTop: ScaleSize(-8), marginBottom: ScaleSize(2) },
  label: { color: APP_COLOR.appWhite, fontWeight: '800' },
  button: { borderRadius: 8, height: 54 },
});
