/*
 * Covers the app with the splash picture until a command or a running ride takes it away. This
 * layer follows on the splash of the platform, which is told through `splash.replaced()` once the
 * picture has had time to appear, or once the layer is gone. Whether it shows is kept in the
 * module and not in the component, so a layer that is mounted anew still knows that it was hidden.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ClassExtention, cleanUpAll } from '../../foundation/extension';
import { onRefresh } from '../../foundation/refresh';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { splash } from '../../platform/splash';
import type { ScriptNode } from '../../script/engine/types';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { NodeHooks } from '../../script/view/render';

/** Once hidden, it does not come back while the app runs. */
let isSplashShown = true;

const PICTURE: ScriptNode = {
  component: 'Image',
  props: { source: 'SPLASH_IMAGE', resizeMode: 'contain' },
  style: { width: '100%', height: '100%', opacity: 1 },
};

/** Between the load of a picture and the frame that shows it. */
const PAINTING = 150;

/**
 * Adds the load handler to the props that the script gives. It is the only hook for the picture,
 * so the props have to be spread or the source would be lost.
 */
const whenLoaded: NodeHooks['getPropsForKey'] = ({ props }) => ({
  ...props,
  onLoad: () => setTimeout(() => splash.replaced(), PAINTING),
});

export class SplashLayer extends SafeMountComponent {
  static componentName = 'SplashLayer';

  commands() {
    // Showing only draws again and leaves the flag alone. After a hide it therefore brings nothing
    // back.
    return { ShowSplashView: () => this.forceUpdate(), HideSplashView: this.hide };
  }

  /**
   * The commands answer only while the layer is mounted, and the one returned cleanup ends both
   * registrations.
   */
  didMount = (): (() => void) =>
    cleanUpAll([answerWhileMounted(this.commands()), onRefresh('IsCurrentRiding', this.giveWay)]);

  /** Whoever is on the road sees his ride, however far the app has come. */
  private giveWay = (): void => {
    // Hides without a timer, so the delay is 0.
    if (IsCurrentRiding()) this.hide();
  };

  /**
   * The flag falls at once, but the redraw waits for `timer` milliseconds. Any other render in
   * between already draws nothing. `replaced` runs after the update, which also covers a hide that
   * comes before the picture has loaded.
   */
  private hide = ({ timer = 0 }: { timer?: number } = {}): void => {
    isSplashShown = false;
    setTimeout(() => this.forceUpdate(() => splash.replaced()), timer);
  };

  render(): ReactNode {
    if (!isSplashShown) return null;
    return (
      <View style={[StyleSheet.absoluteFill, styles.ground]}>
        <DynamicComponentView scripts={[PICTURE]} getPropsForKey={whenLoaded} style={styles.picture} />
      </View>
    );
  }
}

export class App_Splash extends ClassExtention {
  renderSplashView = (): ReactNode => <SplashLayer />;
}

const styles = StyleSheet.create({
  ground: { backgroundColor: APP_COLOR.KIVOTER.GREEN[200] },
  picture: { flex: 1 },
});
