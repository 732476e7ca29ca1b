import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { absoluteFillObject, ScaleSize } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { QRScannerMask } from './QRScannerMask';
import { ScannerBanner } from './ScannerBanner';

interface Props {
  width: number;
  height: number;
  /** The options of a vehicle lie over it. */
  isCovered: boolean;
  reactivateScanner: () => void;
  inputPinNumber: () => void;
  toggleFlash: () => void;
  close: () => void;
}

/** What lies over the picture of the camera: the window to aim with, the words above it and the buttons below. */
export function ScannerFrame({ width, height, isCovered, reactivateScanner, ...presses }: Props) {
  const settings = GetScriptData<AnyRecord>('SERVER_INFO', 'qrscanner_info') ?? {};
  const { maskWithRatio = 0.6, imageSizeRatio = 5, fillColor } = settings.maskStyle ?? {};
  const bottom = GetIPhoneXBottomSpace();
  const statusBar = GetStatusBarHeight();
  const side = Math.floor(width * maskWithRatio);
  const top = Math.floor((height - (ScaleSize(220) + bottom) - side + ScaleSize(60)) / 2 + statusBar);
  const pictureSize = Math.floor(side * imageSizeRatio);
  return (
    <>
      <View
        role="img"
        aria-label={APP_TEXT('RIDING', 'MESSAGE', 'SCAN_QRCODE')}
        aria-hidden={isCovered}
        style={styles.mask}
      >
        <QRScannerMask
          style={StyleSheet.absoluteFill}
          showDummyQRCode
          autoAnimation={false}
          animationStyle={settings.animationStyle}
          maskStyle={{
            maskLeft: Math.floor((width - side) / 2),
            maskTop: top,
            maskWidth: side,
            maskHeight: side,
            roundRadius: 0.023 * width,
            fillColor: fillColor ?? `${APP_COLOR.KIVOTER.GREY[1200]}E0`,
          }}
          imageInfo={{
            source: settings.imageInfo?.source ?? APP_IMAGES.QRSCAN_CAMERA_BACKGROUND,
            style: { width: pictureSize, height: pictureSize, opacity: 0.7, ...settings.imageInfo?.style },
          }}
        />
      </View>
      <ScannerBanner
        reactivateScanner={reactivateScanner}
        style={[styles.banner, { top: statusBar, height: Math.max(0, top - statusBar) }]}
      />
      <View aria-hidden={isCovered} style={[styles.buttons, { bottom: bottom + ScaleSize(120) }]}>
        {drawButton('INPUT_PIN_NUMBER', 'TYPE_PIN_CODE', side / 2, presses.inputPinNumber)}
        {drawButton('TOGGLE_FLASH', 'TURN_ON_FLASE', side / 2, presses.toggleFlash)}
      </View>
      <Touchable
        role="button"
        aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
        aria-hidden={isCovered}
        style={[styles.close, { bottom: bottom + ScaleSize(40) }]}
        onPress={() => ButtonPress(presses.close)}
      >
        {RenderVectorIcon({
          vectorIconNames: { materialIconName: 'clear' },
          iconSize: 32,
          iconStyle: { color: '#FFFFFF' },
        })}
      </Touchable>
    </>
  );
}

function drawButton(image: keyof typeof APP_IMAGES, name: string, width: number, press: () => void): ReactNode {
  const size = ScaleSize(56);
  return (
    <Touchable role="button" style={[styles.button, { width }]} onPress={() => ButtonPress(press)}>
      <Image source={APP_IMAGES[image] as ImageSourcePropType} style={{ width: size, height: size }} />
      <StyledText style={[styles.caption, { fontSize: ScaleSize(13) }]}>
        {APP_TEXT('RIDING', 'BUTTON', name)}
      </StyledText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  mask: { ...absoluteFillObject, pointerEvents: 'none' },
  banner: { position: 'absolute', left: 8, right: 8 },
  buttons: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', justifyContent: 'center' },
  button: { alignItems: 'center', gap: 8 },
  caption: { color: '#FFFFFF', textAlign: 'center' },
  close: {
    position: 'absolute',
    alignSelf: 'center',
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
