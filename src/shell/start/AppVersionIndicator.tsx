/*
 * Draws one small line of text below the status bar, or nothing. A missing service setting has the
 * first say, and otherwise the script data decide whether platform, app version, script and server
 * are shown. Nothing is kept in the component: each render reads the current values, and the
 * registrations on mounting see to it that a render follows a change.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetBackend } from '../../foundation/backend';
import { GetScriptData } from '../../foundation/scriptDocument';
import { cleanUpAll } from '../../foundation/extension';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { LACKS_SERVICE, SERVICE_ADDRESS } from '../../foundation/settings';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetAppVersion } from '../../foundation/version';
import { device } from '../../platform/device';
import { IsUsingTestScript } from '../../script/engine/switches';

const { GREEN, SUB_BLUE } = APP_COLOR.KIVOTER;
/**
 * The keys whose refresh redraws the line. A new value in the text needs its key here, or the line
 * goes stale.
 */
const FOLLOWED = ['INIT_SCRIPT_DATA', 'ServerTypeIndicator', 'UseTestScript'];

/** For whoever tries a release that was built without the hosts. It would look as if there were no vehicles anywhere. */
function missingSetting(): string | undefined {
  // Both conditions must hold. When another backend has been chosen, the missing setting does no
  // harm, and the line falls back to the versions.
  const api = GetBackend('base_url', 'api');
  return LACKS_SERVICE && api === SERVICE_ADDRESS ? 'No service: build with EXPO_PUBLIC_KIVO_SERVICE' : undefined;
}

/**
 * Only a real `true` switches the line on, and missing script data count as off. Leaving out the
 * colour marks, the text may read `ANDROID 1.2.0 LIVE Script 7 Dev Server`.
 */
function versions(): string | undefined {
  const { showVersionIndicator, version } = GetScriptData('SCRIPT_INFO') ?? {};
  if (showVersionIndicator !== true) return undefined;
  const scripts = `[@C=${GREEN[100]}~${IsUsingTestScript() ? 'TEST' : 'LIVE'}]`;
  const server = `[@C=${SUB_BLUE[100]}~${GetBackend('title') ?? ''}]`;
  return `${device.platform.toUpperCase()} ${GetAppVersion()} ${scripts} Script ${version} ${server} Server`;
}

/** Tells testers what they are looking at, when the script data switch it on, and operators what is missing. */
export class AppVersionIndicator extends SafeMountComponent {
  static componentName = 'AppVersionIndicator';

  /**
   * One registration for each key, all ended together by the returned cleanup.
   */
  didMount = (): (() => void) =>
    cleanUpAll(FOLLOWED.map((itemKey) => RegisterItemPresenter({ reference: this, itemKey })));

  render(): ReactNode {
    // The warning does not depend on `showVersionIndicator`, so it also appears where the script
    // data have not been loaded.
    const text = missingSetting() ?? versions();
    if (!text) return null;
    return (
      <View style={[styles.line, { top: GetStatusBarHeight() }]}>
        <StyledText numberOfLines={1} style={styles.text}>
          {text}
        </StyledText>
      </View>
    );
  }
}

/**
 * The line lies over the screen from edge to edge, so it must let touches through to what is
 * below.
 */
const styles = StyleSheet.create({
  line: { position: 'absolute', left: 0, right: 0, paddingVertical: 2, alignItems: 'center', pointerEvents: 'none' },
  text: { fontSize: ScaleSize(12), color: '#ff6666', textAlign: 'center' },
});
