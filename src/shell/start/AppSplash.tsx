import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ClassExtention, cleanUpAll } from '../../foundation/extension';
import type { ScriptNode } from '../../script/engine/types';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';

/** Once hidden, it does not come back while the app runs. */
let isSplashShown = true;

const PICTURE: ScriptNode = {
  component: 'Image',
  props: { source: 'SPLASH_IMAGE', resizeMode: 'contain' },
  style: { width: '100%', height: '100%', opacity: 1 },
};

class SplashLayer extends SafeMountComponent {
  static componentName = 'SplashLayer';

  didMount = (): (() => void) =>
    cleanUpAll([
      registerWhileMounted('ShowSplashView', () => this.forceUpdate()),
      registerWhileMounted('HideSplashView', this.hide),
    ]);

  private hide = ({ timer = 0 }: { timer?: number } = {}): void => {
    isSplashShown = false;
    setTimeout(() => this.forceUpdate(), timer);
  };

  render(): ReactNode {
    if (!isSplashShown) return null;
    return (
      <View style={[StyleSheet.absoluteFill, styles.ground]}>
        <DynamicComponentView scripts={[PICTURE]} style={styles.picture} />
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
