import type { ReactNode } from 'react';
import { StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { clipped } from '../../../OvRNLibrary/src/common/style/layers';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidUrl } from '../../foundation/values';
import { QRScannerMask } from './QRScannerMask';

interface Props {
  style?: StyleProp<ViewStyle>;
  buttonImage?: { imageUrl?: string; imageSize?: { width?: number; height?: number } };
  maskStyle?: { maskWithRatio?: number; fillColor?: string };
  animationStyle?: { loopDelay?: number; scanSpeed?: number };
  children?: ReactNode;
}

/** After a ride the home is drawn anew below the receipt, where nothing can be measured. */
let lastSize = { viewWidth: 0, viewHeight: 0 };

/** The moving picture in the scan button of the home. The button around it takes the press. */
export class QRScanButton extends SafeMountComponent<Props, { viewWidth: number; viewHeight: number }> {
  static componentName = 'QRScanButton';

  state = lastSize;

  private layOut = whenSized(({ width: viewWidth, height: viewHeight }) => {
    const isSame = viewWidth === this.state.viewWidth && viewHeight === this.state.viewHeight;
    if (isSame) return;
    lastSize = { viewWidth, viewHeight };
    this.setState(lastSize);
  });

  render(): ReactNode {
    return (
      <View style={[styles.button, this.props.style, clipped]} onLayout={this.layOut}>
        {this.state.viewWidth > 0 && this.state.viewHeight > 0 && this.drawScanner()}
        {this.props.children}
      </View>
    );
  }

  private drawScanner(): ReactNode {
    const { viewWidth, viewHeight } = this.state;
    const { buttonImage = {}, maskStyle = {}, animationStyle } = this.props;
    const { width = 316, height = 372 } = buttonImage.imageSize ?? {};
    const { maskWithRatio = 0.36, fillColor = `${APP_COLOR.KIVOTER.GREY[1200]}AA` } = maskStyle;
    const side = viewWidth * maskWithRatio;
    const source = isValidUrl(buttonImage.imageUrl)
      ? { uri: buttonImage.imageUrl }
      : (APP_IMAGES.QRSCAN_BUTTON_BACKGROUND as ImageSourcePropType);
    return (
      <QRScannerMask
        autoAnimation
        animationStyle={animationStyle}
        imageInfo={{ source, style: { width: ScaleSize(0.6 * width), height: ScaleSize(0.6 * height) } }}
        maskStyle={{
          maskLeft: (viewWidth - side) / 2,
          maskTop: (viewHeight - side) / 5,
          maskWidth: side,
          maskHeight: side,
          roundRadius: 0.023 * viewWidth,
          fillColor,
        }}
      />
    );
  }
}

const styles = StyleSheet.create({ button: { alignItems: 'center', borderRadius: 16 } });
