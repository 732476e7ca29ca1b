/*
 * Draws what a web page's place shows when the page fails or is slow: a message with buttons over
 * the whole area, or a single way back in the corner. Both keep no state and just call the
 * functions they are given, so their caller decides when they appear and what happens next.
 */
import { StyleSheet, View } from 'react-native';
import { APP_COLOR, WHITE } from '../../../../src/foundation/looks/colors';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { APP_TEXT } from '../../../../src/foundation/words/texts';
import { ShowColorButton } from '../buttons/ShowColorButton';
import { RenderTouchableIcon } from '../images/touchables';
import { ownText } from '../text/ownTexts';
import { StyledText } from '../text/StyledText';

type Props = {
  onRetry: () => void;
  /** For a page without a header. */
  onLeave?: () => void;
};

/** Stands in the place of a web page that did not come. */
export const PageFailure = ({ onRetry, onLeave }: Props) => (
  <View style={styles.page}>
    <StyledText style={styles.message}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR')}</StyledText>
    {button(ownText('REFRESH'), onRetry)}
    {onLeave && button(APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN'), onLeave)}
  </View>
);

/** Lies over the corner of a page that is still loading, `top` below its edge. */
export const LeaveButton = ({ top, onLeave }: { top: number; onLeave: () => void }) =>
  RenderTouchableIcon({
    iconName: { ionIconName: 'arrow-back' },
    iconStyle: { color: APP_COLOR.appText },
    viewStyle: [styles.corner, { top: top + 8 }],
    accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN'),
    onButtonPress: onLeave,
  });

/**
 * Gives retry and return the same look. It is declared below its user, which works because it is
 * first called when the page is drawn.
 */
const button = (text: string, onButtonPress: () => void) =>
  ShowColorButton({
    text,
    onButtonPress,
    buttonHeight: ScaleSize(48),
    buttonColor: WHITE,
    textStyle: { color: APP_COLOR.appGreen },
    buttonStyle: styles.button,
  });

/**
 * The white fill covers whatever the failed page left underneath. `corner` has no `top` of its
 * own: the button adds 8 to the distance it gets, so 24 becomes 32.
 */
const styles = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 32,
    backgroundColor: WHITE,
  },
  corner: { position: 'absolute', left: 8, borderRadius: 22, backgroundColor: WHITE },
  message: { marginBottom: 12, textAlign: 'center', lineHeight: 24 },
  button: { minWidth: 160, paddingHorizontal: 24, borderRadius: 6, borderWidth: 1, borderColor: APP_COLOR.appGreen },
});
