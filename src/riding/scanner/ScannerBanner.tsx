import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { isValidString } from '../../foundation/values';
import type { BannerItem } from '../../script/view/bannerRotation';
import { BannerScrollView } from '../../script/view/BannerScrollView';
import { GetPendingVehicle } from './scannerStore';
import {
  ALERT_QRSCAN_MESSAGE,
  CENTRED_TEXT,
  DEFAULT_QRSCAN_MESSAGE,
  DEFAULT_QRSCAN_MESSAGES,
  ERROR_QRSCAN_MESSAGE,
  SUCCESS_QRSCAN_MESSAGE,
  type ScanMessage,
} from './messages';

type Props = { style?: StyleProp<ViewStyle>; reactivateScanner: () => void };

const EMPTY: BannerItem[] = [{ noticeType: 'QRScanMessage', text: '' }];

/** What the scanner says above its window. The number entry shows the same while it is open. */
export class ScannerBanner extends SafeMountComponent<Props, { banners: BannerItem[]; turn: number }> {
  static componentName = 'ScannerBanner';

  state = { banners: DEFAULT_QRSCAN_MESSAGES(), turn: 0 };
  private timer?: ReturnType<typeof setTimeout>;

  commands() {
    return {
      SetQRScanMessage: this.tell(DEFAULT_QRSCAN_MESSAGE),
      ShowSuccessQRScanMessage: this.tell(SUCCESS_QRSCAN_MESSAGE),
      ShowAlertQRScanMessage: this.tell(ALERT_QRSCAN_MESSAGE),
      ShowFailedQRScanMessage: this.tellFailure,
      HideQRScanMessage: () => this.show(EMPTY),
      ShowStyledBanners: (banners: BannerItem[]) => this.show(banners, false),
    };
  }

  didMount = (): (() => void) => cleanUpAll([answerWhileMounted(this.commands()), () => clearTimeout(this.timer)]);

  /** Each change begins anew with its first banner. */
  private show(banners: BannerItem[], alsoAtNumberEntry = true): void {
    clearTimeout(this.timer);
    this.setState(({ turn }) => ({ banners, turn: turn + 1 }));
    if (alsoAtNumberEntry) app.SetQRScanMessageBanners(banners);
  }

  private restore = (): void => {
    this.show(DEFAULT_QRSCAN_MESSAGES(), false);
    app.SetQRScanMessageBanners([]);
  };

  private tell =
    (build: (message: ScanMessage) => BannerItem) =>
    (given: ScanMessage = {}): void => {
      if (isValidString(given.message)) this.show([build(given)]);
      else this.restore();
    };

  private tellFailure = ({ message, duration = 3000 }: ScanMessage = {}): void => {
    this.tell(ERROR_QRSCAN_MESSAGE)({ message, duration });
    const leave = () => (GetPendingVehicle() ? this.show(EMPTY) : this.restore());
    if (duration > 0) this.timer = setTimeout(leave, duration);
    this.props.reactivateScanner();
  };

  render(): ReactNode {
    const { banners, turn } = this.state;
    return (
      <BannerScrollView
        key={turn}
        banners={banners}
        showArrow={false}
        style={this.props.style}
        bannerViewStyle={{ justifyContent: 'center' }}
        textStyle={{ ...CENTRED_TEXT, color: '#FFFFFF' }}
      />
    );
  }
}
