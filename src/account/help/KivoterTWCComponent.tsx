import { createRef, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetBottomPaddingForRiding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { PageFailure } from '../../../OvRNLibrary/src/common/web/PageFailure';
import { addressPurpose } from '../../../OvRNLibrary/src/common/web/pageRules';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isAllowedPage } from '../../foundation/pageAddress';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { GetUserId } from '../../foundation/user/store';
import { APP_TEXT } from '../../foundation/words/texts';
import { system } from '../../platform/system';
import { WebPage } from '../../platform/webPage';
import type { WebPageHandle } from '../../platform/webPage/types';

type Props = { url: string };
type State = { isConnecting: boolean; hasFailed: boolean };

const CLOSE_BUTTON = 'TWC_CLOSE_BUTTON';
const CONNECTING = 2000;
const PAGE_COLOR = 'rgb(229, 232, 242)';

/** The page has a frame of its own, and the app has its header already. */
const TRIM = `setTimeout(() => {
  document.getElementById('header').remove();
  document.getElementById('footer').remove();
  document.getElementsByClassName('chatCon')[0].style.padding = 0;
}, ${CONNECTING - 500}); true;`;

/**
 * The page keeps its conversation when the rider goes back. It is not for the next rider on this device to read, so the page
 * remembers whose it is.
 */
const forRider = (id: number | undefined) => `try {
  const owner = localStorage.getItem('kivoRider');
  if (owner !== null && owner !== '${id ?? ''}') {
    localStorage.clear();
    setTimeout(() => location.reload());
  }
  localStorage.setItem('kivoRider', '${id ?? ''}');
} catch {}
`;

/** A browser lets nobody run a script in a foreign page: all of it has to show, and it may keep nothing. */
const IN_BROWSER = Platform.OS === 'web';
/** What the app's header covers of the page. */
const COVERED = IN_BROWSER ? 0 : 72;

/** The page of the chat vendor, on which riders write with the customer centre. */
export class KivoterTWCComponent extends SafeMountComponent<Props, State> {
  static componentName = 'KivoterTWCComponent';

  state: State = { isConnecting: true, hasFailed: false };
  private readonly page = createRef<WebPageHandle>();

  didMount = (): (() => void) => {
    const endBusy = showBusy();
    const timer = setTimeout(() => {
      endBusy();
      this.setState({ isConnecting: false });
    }, CONNECTING);
    const unregister = RegisterItemPresenter({ reference: this, itemKey: CLOSE_BUTTON, componentName: CLOSE_BUTTON });
    return () => {
      unregister();
      clearTimeout(timer);
      endBusy();
    };
  };

  /** For the close button in the header. */
  run = (script: string): void => this.page.current?.run(script);

  private mayLoad = (url: string): boolean => {
    const purpose = addressPurpose(url, { isListed: isAllowedPage, originWhitelist: ['https://*'] });
    if (purpose === 'system') system.openUrl(url).catch(() => {});
    return purpose === 'load';
  };

  private retry = (): void => {
    this.setState({ hasFailed: false });
    this.page.current?.reload();
  };

  render(): ReactNode {
    const { isConnecting, hasFailed } = this.state;
    return (
      <View style={[styles.screen, { paddingBottom: GetBottomPaddingForRiding(14) + GetIPhoneXBottomSpace() }]}>
        <WebPage
          ref={this.page}
          url={this.props.url}
          mayLoad={this.mayLoad}
          script={forRider(GetUserId()) + TRIM}
          incognito={IN_BROWSER}
          label={APP_TEXT('CS', 'BUTTON', 'REQUEST_CHAT')}
          onError={() => this.setState({ hasFailed: true })}
          style={styles.page}
        />
        {hasFailed && <PageFailure onRetry={this.retry} />}
        {isConnecting && (
          <View style={styles.notice}>
            <View style={styles.shade}>
              <StyledText style={[styles.text, { fontSize: ScaleSize(16) }]}>상담원과 연결중입니다...</StyledText>
            </View>
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: PAGE_COLOR },
  page: { flex: 1, marginTop: -COVERED, backgroundColor: PAGE_COLOR },
  notice: { ...StyleSheet.absoluteFill, backgroundColor: PAGE_COLOR, pointerEvents: 'none' },
  shade: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: APP_COLOR.lightIndicatorBackground,
  },
  text: { color: APP_COLOR.appWhite, marginTop: 96, ...systemWeights.semibold },
});
