/** The banners of the scanner and of the number entry. */
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import type { LocationItem } from '../../map/types';
import type { BannerItem } from '../../script/view/bannerRotation';

const { BLACK, GREEN, SUB_RED, SUB_YELLOW, WHITE } = APP_COLOR.KIVOTER;

/** The frames keep the space at the sides. */
export const CENTRED_TEXT = {
  textAlign: 'center',
  fontSize: ScaleSize(18),
  lineHeight: ScaleSize(24),
  marginHorizontal: 0,
  paddingHorizontal: 0,
} as const;

export type ScanMessage = { message?: string; duration?: number };

const frame = (backgroundColor: string) => ({
  backgroundColor,
  borderRadius: 8,
  padding: 8,
  paddingHorizontal: 16,
  overflow: 'hidden' as const,
});

const builder =
  (usualDuration: number, look: Partial<BannerItem>) =>
  ({ message, duration = usualDuration }: ScanMessage): BannerItem => ({
    noticeType: 'QRScanMessage',
    text: message,
    rotationDuration: duration,
    ...look,
  });

export const DEFAULT_QRSCAN_MESSAGE = builder(5000, {});
export const SUCCESS_QRSCAN_MESSAGE = builder(3000, {
  textStyle: { color: GREEN[200], fontSize: 20, lineHeight: 28 },
});
export const ALERT_QRSCAN_MESSAGE = builder(3000, {
  textStyle: { fontSize: 16, lineHeight: 22, color: BLACK },
  bannerViewStyle: frame(SUB_YELLOW[100]),
});
export const ERROR_QRSCAN_MESSAGE = builder(3000, {
  textStyle: { color: WHITE, overflow: 'hidden' },
  bannerViewStyle: frame(SUB_RED),
});

const text = (name: string) => APP_TEXT('RIDING', 'MESSAGE', name);

/** Looked up at each showing: the language may change after the start. */
export const DEFAULT_QRSCAN_MESSAGES = (): BannerItem[] => [
  DEFAULT_QRSCAN_MESSAGE({ message: text('SCAN_QRCODE') }),
  ALERT_QRSCAN_MESSAGE({ message: text('NOT_SCANNED_QRCODE') }),
];

/** What shows a message of the service, by the type that it gives. */
const SHOWN_BY: Record<string, (message: ScanMessage) => void> = {
  normal: () => app.HideQRScanMessage(),
  success: app.ShowSuccessQRScanMessage,
  alert: app.ShowAlertQRScanMessage,
  error: app.ShowFailedQRScanMessage,
};

/** Above the options of a vehicle stands what the service has to say of it, if anything: nobody has to scan any more. */
export function showVehicleMessage({ qrscan_message }: LocationItem): void {
  const given: NonNullable<LocationItem['qrscan_message']> = qrscan_message ?? { type: 'normal', message: '' };
  if (given.type === 'StyledBanner') app.ShowStyledBanners(given.value as BannerItem[]);
  else if (Object.hasOwn(SHOWN_BY, given.type)) SHOWN_BY[given.type](given);
}
