import type { ReactNode } from 'react';
import {
  Animated,
  Image,
  StyleSheet,
  View,
  type ColorValue,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { RenderSVG } from '../../../OvRNLibrary/src/common/overlays/dimMask';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { cleanUpAll } from '../../foundation/extension';
import { ScaleSize } from '../../foundation/looks/styles';
import { startSweep } from './sweep';
import { SweepingLine } from './SweepingLine';

const { BLACK, GREEN, GREY, SUB_RED } = APP_COLOR.KIVOTER;

export interface ScanWindow {
  maskLeft: number;
  maskTop: number;
  maskWidth: number;
  maskHeight: number;
  roundRadius: number;
  fillColor?: ColorValue;
  scanLineColor?: string;
  comletedLineColor?: string;
}

interface Props {
  style?: StyleProp<ViewStyle>;
  maskStyle: ScanWindow;
  animationStyle?: { loopDelay?: number; scanSpeed?: number };
  imageInfo?: { source: ImageSourcePropType; style?: StyleProp<ImageStyle> };
  /** The line runs from the start; without it others start and stop it by name. */
  autoAnimation?: boolean;
  showDummyQRCode?: boolean;
}

/** The dimmed frame of a scanner, with a clear window and the line that sweeps it. */
export class QRScannerMask extends SafeMountComponent<Props> {
  static componentName = 'QRScannerMask';

  /** From the top of the window (0) to its bottom (1). */
  private readonly scan = new Animated.Value(0);
  /** 0 while it scans, 1 once a code has been read. */
  private readonly completion = new Animated.Value(1);
  private stopSweep = () => {};

  commands() {
    return {
      StartScanAnimation: () =>
        // A stop that comes meanwhile breaks this off.
        this.move(this.completion, 0, 50).start(({ finished }) => finished && this.start()),
      StopScanAnimation: () => {
        this.stopSweep();
        Animated.parallel([this.move(this.scan, 0.5, 100), this.move(this.completion, 1, 100)]).start();
      },
    };
  }

  didMount = (): (() => void) | undefined => {
    if (this.props.autoAnimation) return undefined;
    return cleanUpAll([answerWhileMounted(this.commands()), () => this.stopSweep()]);
  };

  private get timing() {
    return { loopDelay: 50, scanSpeed: 600, ...this.props.animationStyle };
  }

  private start(): void {
    const { loopDelay, scanSpeed } = this.timing;
    this.completion.setValue(0);
    this.stopSweep = startSweep(this.scan, loopDelay, scanSpeed);
  }

  private readonly move = (value: Animated.Value, toValue: number, duration: number) =>
    Animated.timing(value, { toValue, duration, useNativeDriver: NATIVE_DRIVER });

  render(): ReactNode {
    const { style, imageInfo, showDummyQRCode, maskStyle } = this.props;
    const { maskLeft, maskTop, maskWidth, maskHeight, roundRadius, fillColor } = maskStyle;
    const hole = { left: maskLeft, top: maskTop, width: maskWidth, height: maskHeight, radius: roundRadius };
    return (
      <View style={[StyleSheet.absoluteFill, styles.center, style]}>
        {imageInfo && (
          <View style={[StyleSheet.absoluteFill, styles.picture]}>
            <Image source={imageInfo.source} resizeMode="stretch" style={imageInfo.style} />
          </View>
        )}
        <View style={StyleSheet.absoluteFill}>{RenderSVG({ masks: [hole], fillColor })}</View>
        <View style={[styles.mark, { top: maskTop }]}>
          {RenderVectorIcon({
            vectorIconNames: { customIconName: 'scan_target_m' },
            iconSize: maskWidth,
            iconStyle: { color: GREEN[300] },
          })}
        </View>
        {showDummyQRCode && this.drawDummyCode()}
        {this.drawLine()}
      </View>
    );
  }

  private drawDummyCode(): ReactNode {
    const { maskTop, maskWidth } = this.props.maskStyle;
    const code = (color: string) =>
      RenderVectorIcon({
        vectorIconNames: { customIconName: 'qrcode_torvan' },
        iconSize: 0.4 * maskWidth,
        iconStyle: { color },
      });
    const opacity = this.completion.interpolate({ inputRange: [0, 1], outputRange: [0, 0.75] });
    return (
      <Animated.View style={[styles.mark, { top: maskTop + 0.3 * maskWidth + ScaleSize(14), opacity }]}>
        {code(GREY[1000])}
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: this.completion }]}>{code(BLACK)}</Animated.View>
      </Animated.View>
    );
  }

  private drawLine(): ReactNode {
    const { maskLeft, maskTop, maskWidth, roundRadius, ...colors } = this.props.maskStyle;
    const { scanLineColor = SUB_RED, comletedLineColor = `${GREEN[200]}CC` } = colors;
    const between = (value: Animated.Value, outputRange: number[]) =>
      value.interpolate({ inputRange: outputRange.length === 3 ? [0, 0.5, 1] : [0, 1], outputRange });
    const road = maskWidth - 2.7 * roundRadius;
    const line = {
      position: 'absolute',
      left: maskLeft + roundRadius,
      top: maskTop + roundRadius,
      width: maskWidth - 2 * roundRadius,
      height: 0.6 * roundRadius,
    } as const;
    if (this.props.autoAnimation) {
      const { loopDelay, scanSpeed } = this.timing;
      const style = { ...line, backgroundColor: scanLineColor };
      return <SweepingLine road={road} pause={loopDelay} speed={scanSpeed} style={style} />;
    }
    return (
      <Animated.View
        style={{
          ...line,
          transform: [{ translateY: between(this.scan, [0, road]) }],
          opacity: between(this.scan, [0.5, 1, 0.5]),
        }}
      >
        {/* A phone fades a colour by itself, and asks the app for each mixture of two. */}
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: scanLineColor, opacity: between(this.completion, [1, 0]) },
          ]}
        />
        <Animated.View
          style={[StyleSheet.absoluteFill, { backgroundColor: comletedLineColor, opacity: this.completion }]}
        />
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  center: { backgroundColor: 'transparent', alignItems: 'center', pointerEvents: 'none' },
  picture: { alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute' },
});
