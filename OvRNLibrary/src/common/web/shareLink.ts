import { GetDeviceLocale } from '../../../../src/foundation/locale';
import { share } from '../../../../src/platform/share';
import type { ShareContent } from '../../../../src/platform/share/types';
import { ShowToast } from '../overlays/toast';
import { COMMON_COLOR } from '../style/palette';

/** Where there is no share sheet the address lies on the clipboard. */
const COPIED: Record<string, string> = { KO: '링크를 복사했습니다', EN: 'Link copied', TH: 'คัดลอกลิงก์แล้ว' };

export async function shareLink(content: ShareContent): Promise<void> {
  const result = await share(content).catch(() => undefined);
  if (result === 'copied') ShowToast({ message: COPIED[GetDeviceLocale()] ?? COPIED.EN, color: COMMON_COLOR.appGreen });
}
