/*
 * Lays a dim layer over the ride options, with clear windows at two controls and words beside
 * them. One command, toggle, both shows and hides it. Showing waits for the controls to stop
 * moving, turns their layouts into masks and checks that the words fit, and only then stores the
 * masks; without masks, render draws nothing. Hiding keeps the masks until the fade has ended,
 * then tells the parent and runs the onClose saved when the guide was shown.
 */
import { createRef, type ReactNode } from 'react';
import { Animated, StyleSheet, type View } from 'react-native';
import { FocusInto, LeaveFocus } from '../../../OvRNLibrary/src/common/base/focus';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { RenderSVG } from '../../../OvRNLibrary/src/common/overlays/dimMask';
import { layerStyle } from '../../../OvRNLibrary/src/common/style/layers';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { SetLocalStorageValue } from '../../foundation/stored/records';
import { APP_TEXT } from '../../foundation/words/texts';
import { ExcuteDynamicFunction } from '../../script/engine/functions';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { controlsAtRest } from './controlsAtRest';
import { guideMask, placeCoachMark, type GuideMask, type GuideSettings } from './ridingGuideRules';

const CONTROLS = ['Tooltip_SafeMode', 'Tooltip_RidingFee'];
/** Height of the words below the last window, and of those that end in the middle of the first. */
const WORDS_BELOW = 124;
const WORDS_ABOVE = 100;

type Props = {
  height: number;
  /** What lies below it is out of reach meanwhile. */
  onToggle: (isShown: boolean) => void;
};

/** Shown once over the ride options: a dim layer that leaves two controls clear, with a word on each. */
export class RidingGuide extends SafeMountComponent<Props, { masks?: GuideMask[] }> {
  static componentName = 'RidingGuide';

  state: { masks?: GuideMask[] } = {};
  private readonly view = createRef<View>();
  private readonly opacity = new Animated.Value(0);
  /**
   * Kept from the call that shows the guide, since the button and the back key hide it without
   * passing one.
   */
  private onClose: unknown;

  commands() {
    return { ShowRidingGuide: this.toggle };
  }

  didMount = () => answerWhileMounted(this.commands());

  private fade(toValue: number, duration: number, finished?: () => void): void {
    Animated.timing(this.opacity, { toValue, duration, useNativeDriver: NATIVE_DRIVER }).start(finished);
  }

  private toggle = async ({ show = true, duration = 250, onClose }: GuideSettings = {}): Promise<void> => {
    if (!show) {
      this.fade(0, duration, () => {
        // Taken out and cleared before it runs, so a second hide during the fade cannot run it
        // twice.
        const pending = this.onClose;
        this.onClose = undefined;
        this.setState({ masks: undefined });
        this.props.onToggle(false);
        if (pending) ExcuteDynamicFunction({ function: pending });
      });
      return;
    }
    // Up to 19 pauses of 100 ms can pass here; after that the last measurement is used even if the
    // controls still move.
    const found = await controlsAtRest(CONTROLS);
    const masks = found.map((one) => guideMask(one as Parameters<typeof guideMask>[0]));
    // Masks without coach marks still get their window, but only those with words need room for
    // them.
    const explained = masks.filter(({ coachmarks }) => coachmarks);
    // Windows at top 300 and 420, both 40 high, give a start of 320 - 100 = 220 and an end of 460
    // + 124 = 584, which fits a height of 800 under a status bar of 24.
    const start = Math.min(...explained.map(({ top, height }) => top + height / 2)) - WORDS_ABOVE;
    const end = Math.max(...explained.map(({ top, height }) => top + height)) + WORDS_BELOW;
    // With nothing explained, start is Infinity and end is -Infinity, which pass both limits, so
    // the empty case needs its own test. A refusal runs onClose at once and leaves ShowRidingGuide
    // unstored.
    if (explained.length === 0 || start < GetStatusBarHeight() || end > this.props.height) {
      // A dim layer without a window explains nothing, nor do words that a low screen cuts off. It comes with the next vehicle.
      if (onClose) ExcuteDynamicFunction({ function: onClose });
      return;
    }
    this.onClose = onClose;
    // Focus and fade wait for this callback, because the view exists only once the masks have been
    // rendered.
    this.setState({ masks }, () => {
      LeaveFocus();
      FocusInto(this.view.current);
      this.props.onToggle(true);
      this.fade(1, duration);
      void SetLocalStorageValue('ShowRidingGuide', true);
    });
  };

  /** Otherwise the page below would go, and the rider would have to scan the vehicle again. */
  onBackPress = (): boolean => {
    // Masks stay set during the fade out, so the back key is held until the layer is gone.
    if (!this.state.masks) return false;
    void this.toggle({ show: false });
    return true;
  };

  render(): ReactNode {
    const { masks } = this.state;
    if (!masks) return null;
    const { width } = GetScreenSize();
    return (
      <Animated.View
        ref={this.view}
        style={[StyleSheet.absoluteFill, layerStyle('topMostPopup'), { opacity: this.opacity }]}
      >
        {RenderSVG({ masks, fillColor: '#000000CC' })}
        {masks.flatMap((mask, index) =>
          (mask.coachmarks ?? []).map((mark, place) => {
            // Takes the same height that toggle checked the fit against.
            const { style, scripts } = placeCoachMark(mark, { mask, width, height: this.props.height });
            // The marks have no identity beyond their place.
            return <DynamicComponentView key={`${index}_${place}`} style={style} scripts={scripts} />;
          }),
        )}
        <Touchable
          role="button"
          aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
          style={[styles.close, { top: GetStatusBarHeight() }]}
          onPress={() => ButtonPress(() => void this.toggle({ show: false }))}
        >
          {RenderVectorIcon({
            vectorIconNames: { materialIconName: 'clear' },
            iconSize: 32,
            iconStyle: { color: '#FFFFFF' },
          })}
        </Touchable>
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  close: { position: 'absolute', right: 0, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
