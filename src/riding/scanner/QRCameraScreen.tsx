import type { ReactNode } from 'react';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { QRCodeScanner, type QRCodeScannerProps } from './QRCodeScanner';

/** The scanner as a page, which the scan button of the home opens. */
export class QRCameraScreen extends SafeMountComponent<QRCodeScannerProps> {
  static componentName = 'QRCameraScreen';

  didMount = (): void => HideIndicator();

  render(): ReactNode {
    return <QRCodeScanner {...this.props} />;
  }
}
