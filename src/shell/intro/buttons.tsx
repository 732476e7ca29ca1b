/*
 * Draws the buttons of the introduction and a blank pill of the same measure. They share one pill
 * style, so swapping one for another leaves the layout as it is. Nothing here keeps state: flags
 * from the parent choose what is shown, and presses go back to it through callbacks.
 */
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { columnCenter } from '../../../OvRNLibrary/src/common/style/constants';
import { OvText } from '../../../OvRNLibrary/src/common/text/OvText';

/**
 * The skip label and the label of the last page take controllText; nextButtonText is used only
 * while a press still turns the page. Both come last in the style lists, so they can override the
 * colour and padding set here.
 */
export interface LabelStyles {
  controllText?: StyleProp<TextStyle>;
  nextButtonText?: StyleProp<TextStyle>;
}

interface DoneProps {
  styles?: LabelStyles;
  /** The last page is shown. */
  isDoneBtnShow: boolean;
  doneBtnLabel: string;
  nextBtnLabel: string;
  rightTextColor: string;
  onDoneBtnClick: () => void;
  onNextBtnClick: () => void;
}

/** Turns the page, and on the last one ends the introduction. */
export function DoneButton({ styles: labels, isDoneBtnShow: isDone, rightTextColor: color, ...props }: DoneProps) {
  // Text and handler are chosen as one pair, so a label cannot end up with the other one's action.
  const [label, press] = isDone
    ? [props.doneBtnLabel, props.onDoneBtnClick]
    : [props.nextBtnLabel, props.onNextBtnClick];
  return (
    <View style={styles.pill}>
      <Touchable role="button" onPress={press} style={styles.area}>
        <OvText
          numberOfLines={1}
          style={[{ color, paddingRight: isDone ? 40 : 20 }, isDone ? labels?.controllText : labels?.nextButtonText]}
        >
          {label}
        </OvText>
      </Touchable>
    </View>
  );
}

interface SkipProps {
  styles?: LabelStyles;
  isSkipBtnShow: boolean;
  skipBtnLabel: string;
  leftTextColor: string;
  onSkipBtnClick: () => void;
}

/**
 * Hidden, it still fills its 125 by 50 place, so its neighbours do not move. Opacity alone would
 * leave it open to presses and screen readers, hence disabled and aria-hidden as well.
 */
export const SkipButton = ({ styles: labels, isSkipBtnShow, leftTextColor, ...props }: SkipProps) => (
  <View aria-hidden={!isSkipBtnShow} style={[styles.pill, { paddingBottom: 5, opacity: isSkipBtnShow ? 1 : 0 }]}>
    <Touchable role="button" disabled={!isSkipBtnShow} onPress={props.onSkipBtnClick} style={styles.area}>
      <OvText numberOfLines={1} style={[{ color: leftTextColor }, labels?.controllText]}>
        {props.skipBtnLabel}
      </OvText>
    </Touchable>
  </View>
);

export const EmptyPill = () => <View style={styles.pill} />;

const styles = StyleSheet.create({
  pill: { width: 125, height: 50, borderRadius: 100, backgroundColor: '#26D07C', ...columnCenter },
  area: { width: 100, height: 80, ...columnCenter },
});
