import { createRef, type ReactNode } from 'react';
import {
  Animated,
  Platform,
  StatusBar,
  StyleSheet,
  View,
  type ColorValue,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { WHITE } from '../../../../src/foundation/looks/colors';
import { GetNavigationParam } from '../../../../src/foundation/navigationParams';
import { isAllowedPage, originOf } from '../../../../src/foundation/pageAddress';
import { isRecord, isValidFunction, isValidString, parseJson } from '../../../../src/foundation/values';
import { system } from '../../../../src/platform/system';
import { WebPage } from '../../../../src/platform/webPage';
import type { WebPageHandle, WebPageMessage } from '../../../../src/platform/webPage/types';
import { toolkitHost, type Navigation } from '../base/host';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';
import { GetStatusBarHeight } from '../style/spacing';
import { ownText } from '../text/ownTexts';
import { GetWebViewerMessageHandler, setBridgeTarget, type PageMessageHandler } from './bridge';
import { LeaveButton, PageFailure } from './PageFailure';
import { addressPurpose, withCachingText } from './pageRules';
import { shareLink } from './shareLink';

/** Keeps a page from being zoomed. */
const FIXED_ZOOM = `(() => {
  const meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'initial-scale=1.0, maximum-scale=1.0';
  document.head.appendChild(meta);
})();`;

/** Some devices wait a minute before they give a page up. */
const SLOW_AFTER = 5000;

type State = { trouble?: 'slow' | 'failed' };

export type WebViewerProps = {
  url?: string;
  html?: string;
  /** Adds the caching text to the address. */
  useCachingDate?: boolean;
  showProgress?: boolean;
  progressColor?: ColorValue;
  zoomable?: boolean;
  /** Links with these endings go to the share sheet. */
  shareExts?: string[];
  /** Somebody else has chosen the page, which may lack the way back that pages without a header have of their own. */
  needsWayBack?: boolean;
  /** Takes this page's messages; the app-wide handler then gets none. */
  onMessage?: PageMessageHandler;
  /** The page keeps the rider waiting, or did not come and he can try again; false once neither holds. */
  onTrouble?: (isInTrouble: boolean) => void;
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
  /** Drawn after the page. */
  child?: ReactNode;
  /** Settings of the app's own openers. `originWhitelist` lets further pages be shown. */
  props?: {
    incognito?: boolean;
    originWhitelist?: string[];
    onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
    style?: StyleProp<ViewStyle>;
    [setting: string]: unknown;
  };
  closeFn?: (...args: unknown[]) => unknown;
};

/**
 * A web page inside the app, and the app's end of the messages between both. Only pages of the service's own hosts are
 * heard and answered, whatever else may be shown.
 */
export class WebViewer extends SafeMountComponent<WebViewerProps, State> {
  static componentName = 'WebViewer';

  state: State = {};

  private readonly page = createRef<WebPageHandle>();
  private readonly progress = new Animated.Value(0);
  /** Origin of the page that is shown now. */
  private origin: string | undefined;
  private patience: ReturnType<typeof setTimeout> | undefined;

  didMount = (): (() => void) => {
    setBridgeTarget(this);
    this.waitForPage();
    return () => {
      clearTimeout(this.patience);
      setBridgeTarget(undefined);
    };
  };

  componentDidUpdate(previous: WebViewerProps, { trouble }: State): void {
    // What only this page's own loading changes may happen below another one.
    if (previous !== this.props) setBridgeTarget(this);
    if (trouble !== this.state.trouble) this.props.onTrouble?.(this.state.trouble !== undefined);
  }

  private waitForPage(): void {
    this.patience = setTimeout(() => this.setState({ trouble: 'slow' }), SLOW_AFTER);
  }

  closeFn = (...args: unknown[]): unknown => this.props.closeFn?.(...args);

  postData(data: unknown): void {
    if (this.origin) this.post(data, this.origin);
  }

  private post(data: unknown, origin: string): void {
    if (isAllowedPage(origin)) this.page.current?.post(JSON.stringify(data), origin);
  }

  private onMessage = ({ text, url }: WebPageMessage): void => {
    const origin = originOf(url);
    const message = parseJson(text);
    if (!origin || !isAllowedPage(origin) || !isRecord(message)) return;
    const { onMessage, navigation = toolkitHost.currentNavigation() } = this.props;
    const handler = onMessage ?? GetWebViewerMessageHandler();
    if (isValidFunction(handler)) handler(navigation, message, url, (data) => this.post(data, origin));
  };

  private mayLoad = (url: string): boolean => {
    const { shareExts, props = {} } = this.props;
    const { originWhitelist, onShouldStartLoadWithRequest: decide } = props;
    const purpose = addressPurpose(url, { isListed: isAllowedPage, originWhitelist, shareExts });
    if (purpose === 'refuse') return false;
    if (purpose !== 'share' && isValidFunction(decide)) return decide({ url }) === true;
    if (purpose === 'share') void shareLink({ url });
    if (purpose === 'system') {
      system.openUrl(url).catch(() => {});
      // The rider would come back to an empty page.
      if (!this.origin) this.closeFn();
    }
    return purpose === 'load';
  };

  private onPageChange = (url: string): void => {
    this.origin = originOf(url) ?? this.origin;
    StatusBar.setHidden(false);
  };

  private onLoadEnd = (url: string): void => {
    clearTimeout(this.patience);
    this.setState(({ trouble }) => (trouble === 'slow' ? { trouble: undefined } : null));
    this.onPageChange(url);
  };

  private onError = (): void => {
    clearTimeout(this.patience);
    this.setState({ trouble: 'failed' });
  };

  private retry = (): void => {
    this.setState({ trouble: undefined });
    this.waitForPage();
    this.page.current?.reload();
  };

  private onProgress = (progress: number): void => moveValues([{ value: this.progress, to: progress }], 150);

  render(): ReactNode {
    const { url, html, useCachingDate = true, showProgress = true, zoomable = false, child, style, props } = this.props;
    const { needsWayBack, navigation = toolkitHost.currentNavigation() } = this.props;
    const { incognito, style: pageStyle, ...settings } = props ?? {};
    const hidesHeader = GetNavigationParam(navigation, 'hideHeader') === true;
    const hidesStatusBar = GetNavigationParam(navigation, 'hideStatusBar') === true;
    // In a browser nothing lies over the page.
    const isUnderStatusBar = hidesHeader && !hidesStatusBar && Platform.OS !== 'web';
    const paddingTop = isUnderStatusBar ? GetStatusBarHeight() : 0;
    const { trouble } = this.state;
    /** A page without a header has its own way back, once it is there. */
    const leave = hidesHeader ? () => this.closeFn() : undefined;
    const address = isValidString(url) && useCachingDate ? withCachingText(url) : url;
    return (
      <View style={[styles.container, { paddingTop }, style]}>
        <View style={styles.page}>
          <WebPage
            ref={this.page}
            url={address}
            html={html}
            mayLoad={this.mayLoad}
            onMessage={this.onMessage}
            onProgress={this.onProgress}
            onLoadStart={this.onPageChange}
            onLoadEnd={this.onLoadEnd}
            onError={this.onError}
            onNavigate={({ url: current }) => this.onPageChange(current)}
            script={zoomable ? undefined : FIXED_ZOOM}
            incognito={incognito}
            settings={settings}
            label={this.name()}
            style={[styles.page, pageStyle]}
          />
          {trouble === 'failed' && <PageFailure onRetry={this.retry} onLeave={leave} />}
          {(trouble === 'slow' || needsWayBack) && leave && (
            <LeaveButton top={GetStatusBarHeight() - paddingTop} onLeave={leave} />
          )}
          {showProgress && this.renderProgress()}
        </View>
        {child}
      </View>
    );
  }

  private name(): string {
    const title = GetNavigationParam(this.props.navigation, 'mainTitle');
    return isValidString(title) ? title : ownText('WEB_PAGE');
  }

  private renderProgress(): ReactNode {
    const width = this.progress.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'], extrapolate: 'clamp' });
    const opacity = this.progress.interpolate({ inputRange: [0.99, 1], outputRange: [1, 0], extrapolate: 'clamp' });
    const backgroundColor = this.props.progressColor ?? COMMON_COLOR.appIconSel;
    return <Animated.View style={[styles.progress, { width, opacity, backgroundColor }]} />;
  }
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: WHITE },
  page: { flex: 1 },
  progress: { position: 'absolute', top: 0, left: 0, height: 3, pointerEvents: 'none' },
});
