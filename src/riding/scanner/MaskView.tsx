import type { ReactNode } from 'react';
import { StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderSVG } from '../../../OvRNLibrary/src/common/overlays/dimMask';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isRecord } from '../../foundation/values';

/** All as parts of the view's size. */
interface MaskStyle {
  maskWithRatio?: number;
  maskHeightRatio?: number;
  isSquare?: boolean;
  /** 2 puts the window into the middle. */
  maskLeftDevideRatio?: number;
  maskTopDevideRatio?: number;
  roundRadiusRatio?: number;
  fillColor?: ColorValue;
}

interface Props {
  style?: StyleProp<ViewStyle>;
  maskStyle?: MaskStyle;
}

type Size = { viewWidth: number; viewHeight: number };

function windowOf(style: MaskStyle, { viewWidth, viewHeight }: Size) {
  const { maskWithRatio = 0.5, maskHeightRatio = maskWithRatio, isSquare, roundRadiusRatio = 0.05 } = style;
  const width = viewWidth * maskWithRatio;
  return {
    width,
    height: isSquare === true ? width : viewHeight * maskHeightRatio,
    left: (viewWidth - width) / (style.maskLeftDevideRatio ?? 2),
    // By its width also where it is higher than wide: scripts place their windows so.
    top: (viewHeight - width) / (style.maskTopDevideRatio ?? 2),
    radius: viewWidth * roundRadiusRatio,
  };
}

/** A dim layer with one clear window, for scripts. Touches go through it. */
export class MaskView extends SafeMountComponent<Props, Size> {
  static componentName = 'MaskView';

  state = { viewWidth: 0, viewHeight: 0 };

  private layOut = whenSized(({ width: viewWidth, height: viewHeight }) => {
    const isSame = viewWidth === this.state.viewWidth && viewHeight === this.state.viewHeight;
    if (!isSame) this.setState({ viewWidth, viewHeight });
  });

  render(): ReactNode {
    const { style, maskStyle } = this.props;
    const isLaidOut = this.state.viewWidth > 0 && this.state.viewHeight > 0;
    return (
      <View style={[StyleSheet.absoluteFill, style, { pointerEvents: 'none' }]} onLayout={this.layOut}>
        {isLaidOut &&
          isRecord(maskStyle) &&
          RenderSVG({
            masks: [windowOf(maskStyle, this.state)],
            fillColor: maskStyle.fillColor ?? `${APP_COLOR.KIVOTER.GREY[1200]}AA`,
          })}
      </View>
    );
  }
}
