/*
 * Shows an animation over the app on command. `App_Lottie` supplies the function with which the
 * app draws this layer; once mounted, the layer answers a command to show and one to hide. Both
 * only set the `animation` state, from which `render` draws, so there is one animation at a time.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { answerWhileMounted } from '../foundation/appFunctions';
import { ClassExtention } from '../foundation/extension';
import { isRecord } from '../foundation/values';
import { Lottie } from '../platform/lottie';

interface Animation {
  /**
   * Left unknown on purpose of the check in `render`: a source that is no record draws nothing.
   */
  source?: unknown;
  speed?: number;
  style?: StyleProp<ViewStyle>;
  autoPlay?: boolean;
  loop?: boolean;
}

export class LottieLayer extends SafeMountComponent<object, { animation?: Animation }> {
  static componentName = 'LottieLayer';

  state: { animation?: Animation } = {};

  commands() {
    return {
      // Replaces the former animation as a whole, so an option that is not given again falls back
      // to its default.
      ShowLottieView: (animation: Animation) => this.setState({ animation }),
      HideLottieView: () => this.setState({ animation: undefined }),
    };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  render(): ReactNode {
    // With only a source given, the animation plays by itself, once and at normal speed. Defaults
    // stand in for undefined only; a null would be passed on.
    const { source, speed = 1, style, autoPlay = true, loop = false } = this.state.animation ?? {};
    if (!isRecord(source)) return null;
    return (
      <View style={[StyleSheet.absoluteFill, styles.untouchable]}>
        <Lottie
          source={source}
          speed={speed}
          autoPlay={autoPlay}
          loop={loop}
          style={[StyleSheet.absoluteFill, style]}
        />
      </View>
    );
  }
}

/** One animation over the whole app; every touch goes through it. */
export class App_Lottie extends ClassExtention {
  renderLottieView = (): ReactNode => <LottieLayer />;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
