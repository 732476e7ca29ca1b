import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { StoredServerType } from '../../api/serverType';
import { APP_COLOR } from '../../foundation/looks/colors';
import { cleanUpAll } from '../../foundation/extension';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { GetScriptData } from '../../foundation/scriptDocument';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetAppVersion } from '../../foundation/version';
import { device } from '../../platform/device';
import { IsUsingTestScript } from '../../script/engine/switches';

const { GREEN, SUB_BLUE } = APP_COLOR.KIVOTER;
const FOLLOWED = ['INIT_SCRIPT_DATA', 'ServerTypeIndicator', 'UseTestScript'];

/** Tells testers what they are looking at. The script data switch it on. */
export class AppVersionIndicator extends SafeMountComponent {
  static componentName = 'AppVersionIndicator';

  didMount = (): (() => void) =>
    cleanUpAll(FOLLOWED.map((itemKey) => RegisterItemPresenter({ reference: this, itemKey })));

  render(): ReactNode {
    const { showVersionIndicator, version } = GetScriptData('SCRIPT_INFO') ?? {};
    if (showVersionIndicator !== true) return null;
    const scripts = `[@C=${GREEN[100]}~${IsUsingTestScript() ? 'TEST' : 'LIVE'}]`;
    const server = `[@C=${SUB_BLUE[100]}~${GetScriptData('API_ENDPOINT', StoredServerType(), 'title') ?? ''}]`;
    return (
      <View style={[styles.line, { top: GetStatusBarHeight() }]}>
        <StyledText numberOfLines={1} style={styles.text}>
          {`${device.platform.toUpperCase()} ${GetAppVersion()} ${scripts} Script ${version} ${server} Server`}
        </StyledText>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  line: { position: 'absolute', left: 0, right: 0, paddingVertical: 2, alignItems: 'center', pointerEvents: 'none' },
  text: { fontSize: ScaleSize(12), color: '#ff6666', textAlign: 'center' },
});
