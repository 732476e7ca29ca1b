import { createElement, type ComponentType, type ReactNode } from 'react';
import { Image, StyleSheet, TouchableWithoutFeedback, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton, type ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { byPlatform } from '../../../OvRNLibrary/src/common/style/constants';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ExcuteFunction } from '../../foundation/extension';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isValidArray, isValidObject, isValidString } from '../../foundation/values';
import { NavigationGoBack } from '../../navigation/registry';
import { WebPage } from '../../platform/webPage';

export interface ModalElement {
  elementType: 'ELEMENT' | 'HTML' | 'MESSAGE' | 'IMAGE';
  /** By type: a component, a web address or the source of a page, a text, a picture. */
  Element: any;
  elementProps?: any;
  htmlWrapperStyle?: StyleProp<ViewStyle>;
  htmlStyle?: StyleProp<ViewStyle>;
  messageStyle?: any;
  imageStyle?: any;
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center';
}

type ButtonItem = ColorButtonProps & { buttonWrapStyle?: StyleProp<ViewStyle> };

export interface ModalViewerProperties {
  modalViewStyle?: StyleProp<ViewStyle>;
  modalViewContentsStyle?: StyleProp<ViewStyle>;
  buttonAreaStyle?: StyleProp<ViewStyle>;
  buttonItems?: ButtonItem[];
  /** A tap beside the card closes the viewer. */
  dimClosed?: boolean;
  onClosed?: (...args: unknown[]) => void;
}

interface ModalViewerRoute {
  Elements?: ModalElement[];
  properties?: ModalViewerProperties;
  transitionType?: string;
}

/** Opens a card of elements and buttons over the dimmed screen, and gives its closer. */
export function ShowDynamicModalViewer(
  navigation: Navigation | undefined,
  { Elements = [], properties = {}, transitionType = '' }: ModalViewerRoute = {},
): () => void {
  const viewer: { current: DynamicModalViewer | null } = { current: null };
  navigation?.navigate('DynamicModalViewer', { Elements, properties, transitionType, ref: viewer });
  return () => viewer.current?.closeFn();
}

export class DynamicModalViewer extends SafeMountComponent<ModalViewerRoute & { navigation?: Navigation }> {
  static componentName = 'DynamicModalViewer';

  closeFn = (...args: unknown[]): void => {
    const { properties, navigation } = this.props;
    ExcuteFunction(properties?.onClosed, ...args);
    NavigationGoBack({ navigation });
  };

  render(): ReactNode {
    const { Elements = [], properties = {} } = this.props;
    const { modalViewStyle, modalViewContentsStyle, buttonAreaStyle, buttonItems, dimClosed } = properties;
    const { width, height } = GetScreenSize();
    return (
      <View style={styles.dim}>
        {dimClosed && (
          <TouchableWithoutFeedback onPress={() => this.closeFn(null)}>
            <View style={[styles.beside, { width, height }]} />
          </TouchableWithoutFeedback>
        )}
        <View style={[styles.frame, { width, maxHeight: height - ScaleSize(80) }, modalViewStyle]}>
          <View style={[styles.card, modalViewContentsStyle]}>
            {Elements.map((element, index) =>
              // The elements have no identity beyond their place.
              this.drawElement(element, `Element_${index}`),
            )}
            {isValidArray<ButtonItem>(buttonItems) && (
              <View style={[styles.buttons, buttonAreaStyle]}>{buttonItems.map(drawButton)}</View>
            )}
          </View>
        </View>
      </View>
    );
  }

  private drawElement(element: ModalElement, key: string): ReactNode {
    const { elementType, Element, elementProps, htmlWrapperStyle, htmlStyle } = element;
    if (!isValidObject(Element)) return null;
    switch (elementType) {
      case 'ELEMENT':
        return (
          <View key={key} style={styles.grow}>
            {createElement(Element as ComponentType<any>, { ...elementProps, closeFn: this.closeFn })}
          </View>
        );
      case 'HTML':
        return isValidString(Element) ? (
          <View key={key} style={[styles.grow, htmlWrapperStyle]}>
            <WebViewer
              url={Element}
              style={[styles.edgeToEdge, htmlStyle]}
              showProgress={false}
              zoomable={false}
              {...elementProps}
            />
          </View>
        ) : (
          <View key={key} style={styles.grow}>
            <WebPage url={Element.uri} html={Element.html} style={[styles.grow, htmlStyle]} {...elementProps} />
          </View>
        );
      case 'MESSAGE':
        return (
          <View key={key} style={elementProps}>
            <StyledText style={element.messageStyle}>{Element}</StyledText>
          </View>
        );
      case 'IMAGE':
        return (
          <View key={key} style={elementProps}>
            <Image source={Element} style={element.imageStyle} resizeMode={element.resizeMode ?? 'contain'} />
          </View>
        );
      default:
        return null;
    }
  }
}

function drawButton({ buttonWrapStyle, ...item }: ButtonItem, index: number): ReactNode {
  return (
    <View key={`Button_${index}`} style={buttonWrapStyle}>
      {ShowColorButton({
        textStyle: { color: APP_COLOR.appWhite, ...systemWeights.bold },
        iconStyle: { color: APP_COLOR.appWhite, fontSize: ScaleSize(22), marginTop: 2 },
        buttonColor: APP_COLOR.buttonOK,
        buttonHeight: ScaleSize(56),
        viewStyle: {},
        ...item,
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'center', backgroundColor: APP_COLOR.popupBackground },
  beside: { position: 'absolute', left: 0, top: 0 },
  frame: {
    flexGrow: 1,
    paddingHorizontal: ScaleSize(16),
    paddingVertical: ScaleSize(byPlatform(16, 12)),
    marginTop: byPlatform(20, 0),
  },
  card: {
    flex: 1,
    flexGrow: 1,
    backgroundColor: APP_COLOR.appWhite,
    borderRadius: 8,
    overflow: 'hidden',
    padding: ScaleSize(16),
    paddingTop: 0,
  },
  buttons: { flexDirection: 'column' },
  grow: { flex: 1 },
  edgeToEdge: { marginHorizontal: ScaleSize(-16) },
});
