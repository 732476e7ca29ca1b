import { Image, StyleSheet, View } from 'react-native';
import { HapticFeedback } from '../../../OvRNLibrary/src/common/base/haptics';
import { Alert } from '../../../OvRNLibrary/src/common/overlays/spoken';
import { Toast, type ToastConfig } from '../../../OvRNLibrary/src/common/overlays/toast';
import { WHITE } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights, thinnestLine } from '../../foundation/looks/styles';
import { isValidNumber, isValidString } from '../../foundation/values';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { haptics } from '../../platform/haptics';
import { isStranger, type Sender } from '../../script/engine/sender';
import type { ExternalAction } from './types';

const USUAL_TIME = 4000;
const VIBRATION = 500;
const LINES = 6;
const LINE_HEIGHT = 18;

type CloseReason = Parameters<NonNullable<ToastConfig['onClose']>>[0];

/** On which end of the message its action runs. */
const RUNS_ON: Record<string, (reason: CloseReason) => boolean> = {
  OnMessageOpen: () => true,
  OnMessageClosed: () => true,
  OnMessagePushed: (reason) => reason === 'pushed',
  OnMessageTimeout: (reason) => reason === 'timeout',
};

/** How long the message stays, in ms. */
function durationOf({ duration }: ExternalAction): number {
  const time = isValidString(duration) ? Number.parseInt(duration, 10) : duration;
  return isValidNumber(time) && time > 0 ? time : USUAL_TIME;
}

interface PushMessageRequest {
  externalAction: ExternalAction;
  fromBackground?: boolean;
  sender?: Sender;
  /** Runs when the action's type says so, at most once. */
  handleExternalAction?: (action: ExternalAction) => void;
  /** Runs instead when the message has gone and the action never will. */
  onDismissed?: () => void;
}

/** Shows the message of an action, and runs the action at the moment that it asks for. */
export function ShowPushMessage(request: PushMessageRequest): void {
  const { externalAction: action, fromBackground = false, sender, handleExternalAction, onDismissed } = request;
  const hasText = isValidString(action.pushTitle) || isValidString(action.message);
  const { actionType = hasText ? 'OnMessagePushed' : 'WithoutMessage' } = action;
  const run = () => handleExternalAction?.(action);
  if (fromBackground || actionType === 'WithoutMessage' || !isValidString(actionType)) {
    run();
    return;
  }
  // Over his page a stranger's message could tell the rider what to press there.
  if (actionType === 'OnMessageOpen' && !(hasText && isStranger(sender))) {
    if (hasText) showToast(action);
    run();
    return;
  }
  const isAwaited = (reason: CloseReason) => Object.hasOwn(RUNS_ON, actionType) && RUNS_ON[actionType](reason);
  const ended = (reason: CloseReason) => (isAwaited(reason) ? run() : onDismissed?.());
  if (hasText) showToast(action, handleExternalAction && ended);
  else onDismissed?.();
}

function showToast(action: ExternalAction, onClose?: (reason: CloseReason) => void): void {
  if (!Toast.toastInstance) {
    onClose?.('hide');
    return;
  }
  HapticFeedback();
  haptics.vibrate(VIBRATION);
  Toast.replace({
    animationType: 'fromTop',
    duration: durationOf(action),
    // Where nothing waits for the touch, it belongs to the page below.
    touchable: onClose !== undefined,
    onClose,
    child: <PushPanel {...action} />,
  });
}

function PushPanel({ pushTitle, message, icon }: ExternalAction) {
  const hasTitle = isValidString(pushTitle);
  const picture = (
    <Image source={isValidString(icon) ? { uri: icon } : (APP_IMAGES.TORVAN_ICON as number)} style={styles.icon} />
  );
  return (
    <Alert words={[pushTitle, message].filter(isValidString).join(', ')} style={styles.panel}>
      {hasTitle && (
        <View style={styles.row}>
          {picture}
          <StyledText numberOfLines={2} style={styles.title}>
            {pushTitle}
          </StyledText>
        </View>
      )}
      {isValidString(message) && (
        <View style={[styles.row, hasTitle && styles.below]}>
          {!hasTitle && picture}
          <StyledText numberOfLines={LINES} style={styles.message}>
            {message}
          </StyledText>
        </View>
      )}
    </Alert>
  );
}

const styles = StyleSheet.create({
  panel: {
    minHeight: ScaleSize(48),
    justifyContent: 'center',
    padding: ScaleSize(12),
    borderRadius: 8,
    backgroundColor: '#212121FA',
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  below: { marginTop: ScaleSize(8) },
  icon: {
    width: ScaleSize(20),
    height: ScaleSize(20),
    marginRight: ScaleSize(8),
    borderRadius: 6,
    borderWidth: thinnestLine,
    borderColor: '#FFFFFF66',
  },
  title: { flex: 1, fontSize: ScaleSize(16), color: WHITE, ...systemWeights.bold },
  message: {
    flex: 1,
    // In a browser a line is as high as the pictures on it.
    maxHeight: ScaleSize(LINES * LINE_HEIGHT),
    fontSize: ScaleSize(14),
    lineHeight: ScaleSize(LINE_HEIGHT),
    color: WHITE,
    ...systemWeights.regular,
  },
});
