/*
 * Shows a web page above a close button in a popup. `ShowWebPagePopup` is the way in: it gives the
 * host the component class and the address as a property, and the host creates the popup. The
 * component itself keeps no state and leaves closing to `closeFn`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { APP_COLOR, WHITE } from '../../../../src/foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../../../src/foundation/looks/styles';
import { APP_TEXT } from '../../../../src/foundation/words/texts';
import { toolkitHost, type Navigation } from '../base/host';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { ShowColorButton } from '../buttons/ShowColorButton';
import { WebViewer } from '../web/WebViewer';

type Props = { htmlUrl?: string; closeFn?: () => void; navigation?: Navigation };

/** A small popup with a web page and a button that closes it. */
export class WebPagePopup extends SafeMountComponent<Props> {
  static componentName = 'WebPagePopup';

  render(): ReactNode {
    const { htmlUrl, closeFn, navigation } = this.props;
    return (
      <View style={styles.column}>
        <View style={styles.box}>
          <WebViewer url={htmlUrl} navigation={navigation} showProgress={false} zoomable={false} style={styles.page} />
          {ShowColorButton({
            text: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
            textStyle: { color: APP_COLOR.appWhite, fontSize: ScaleSize(16), ...systemWeights.bold },
            buttonHeight: ScaleSize(56),
            buttonColor: APP_COLOR.buttonOK,
            // `closeFn` is optional; without it a press does nothing.
            onButtonPress: () => closeFn?.(),
          })}
        </View>
        <View style={styles.rest} />
      </View>
    );
  }
}

/**
 * The navigation is asked for at each call, so the popup goes with the one that is current then.
 */
export function ShowWebPagePopup({ htmlUrl }: { htmlUrl?: string }): void {
  toolkitHost.openPopupPage({
    navigation: toolkitHost.currentNavigation(),
    Element: WebPagePopup,
    properties: { htmlUrl },
    transitionType: 'fadeIn',
    componentDidMountFn: () => {},
  });
}

/**
 * The page has a fixed height of 200, and its negative margins cancel the side padding of `box`,
 * so it reaches both edges. `rest` takes the height left over, which keeps the box at the top.
 */
const styles = StyleSheet.create({
  column: { width: '100%', flex: 1, paddingHorizontal: ScaleSize(16) },
  box: {
    flexShrink: 1,
    padding: ScaleSize(16),
    paddingTop: ScaleSize(4),
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: WHITE,
  },
  page: { flexGrow: 0, flexShrink: 0, flexBasis: 200, marginHorizontal: -ScaleSize(16) },
  rest: { flexGrow: 1 },
});
