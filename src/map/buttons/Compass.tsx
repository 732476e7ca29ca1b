/*
 * Turns the compass picture against the heading of the camera and fades the button in or out.
 * Steps of the camera arrive as SetCompassHeading: the rotation goes straight into an animated
 * value without a new drawing, while state and fade wait for a step marked as finished. A press
 * only calls ResetCompass, and the button stays until a heading of 0 is reported at rest.
 */
import type { ReactNode } from 'react';
import { Animated, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_IMAGES } from '../../foundation/looks/images';
import { isValidNumber } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ResetCompass } from '../mapStore';
import { ROUND } from './looks';

interface Turn {
  /** Heading of the camera in degrees. */
  value?: number;
  /**
   * Of the fade, in milliseconds. The rotation is set at once.
   */
  duration?: number;
  /** The camera has come to rest. */
  finished?: boolean;
}

const USUAL_FADE = 250;
/**
 * Shared by the animated values and the fade, so that both are set up for the same driver.
 */
const DRIVER = { useNativeDriver: NATIVE_DRIVER };

/** Shows where north is while the map is turned; a press turns it back. */
export class Compass extends SafeMountComponent<object, { isShown: boolean }> {
  static componentName = 'Compass';

  state = { isShown: false };
  private readonly opacity = new Animated.Value(0, DRIVER);
  private readonly rotation = new Animated.Value(0, DRIVER);

  commands() {
    return { SetCompassHeading: this.turn };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  /** Runs at every step of a camera that moves, so it only sets values. */
  private turn = ({ value, duration = USUAL_FADE, finished = false }: Turn = {}): void => {
    // The picture turns the other way round: a heading of 90 becomes a rotation of -90deg.
    if (isValidNumber(value)) this.rotation.setValue(-value);
    // Only exactly 0 counts as north up, so a camera at rest at 0.5 still shows the button.
    const isShown = value !== 0;
    // Steps on the way end here, and so does a rest that leaves the button as it was. Without this
    // a turning camera would cause a drawing and a new fade at each step.
    if (!finished || isShown === this.state.isShown) return;
    this.setState({ isShown });
    Animated.timing(this.opacity, { toValue: isShown ? 1 : 0, duration, ...DRIVER }).start();
  };

  render(): ReactNode {
    const { isShown } = this.state;
    const rotate = this.rotation.interpolate({ inputRange: [-360, 360], outputRange: ['-360deg', '360deg'] });
    return (
      <Animated.View aria-hidden={!isShown} style={{ opacity: this.opacity, pointerEvents: isShown ? 'auto' : 'none' }}>
        <Touchable
          role="button"
          aria-label={APP_TEXT('PICTURE', 'NORTH_UP')}
          disabled={!isShown}
          onPress={() => ButtonPress(ResetCompass)}
        >
          <Animated.Image
            source={APP_IMAGES.MAP_BUTTON_COMPASS as ImageSourcePropType}
            style={[ROUND, { transform: [{ rotate }] }]}
          />
        </Touchable>
      </Animated.View>
    );
  }
}
