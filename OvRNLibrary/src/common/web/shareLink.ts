import { share } from '../../../../src/platform/share';
import type { ShareContent } from '../../../../src/platform/share/types';
import { ShowToast } from '../overlays/toast';
import { COMMON_COLOR } from '../style/palette';
import { ownText } from '../text/ownTexts';

/** Where there is no share sheet the address lies on the clipboard. */
export async function shareLink(content: ShareContent): Promise<void> {
  const result = await share(content).catch(() => undefined);
  if (result === 'copied') ShowToast({ message: ownText('LINK_COPIED'), color: COMMON_COLOR.appGreen });
}
