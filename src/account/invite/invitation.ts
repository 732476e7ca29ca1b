import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { shareLink } from '../../../OvRNLibrary/src/common/web/shareLink';
import { LINK_HOST } from '../../foundation/settings';
import { withinTime } from '../../foundation/timing';
import { GetUserId, IsLoggedIn } from '../../foundation/user/store';
import type { AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { shortLinks } from '../../platform/shortLinks';
import { deepLinkDocument } from '../../script/engine/deepLinkScripts';

/** The address that the friend's app reads. */
export const invitationLink = (userId: unknown, invitePolicy: unknown): string =>
  `${LINK_HOST}/action?type=INVITE_FRIENDS&properties=${encodeURIComponent(JSON.stringify({ userId, invitePolicy }))}`;

/** The rider waits, and a link without a preview leads as far. */
const LONGEST_PREVIEW = 2000;

/** Makes the link and opens the system's sheet for sharing it, if the rider is still there. */
export async function invite(policy: AnyRecord | undefined, isWanted: () => boolean): Promise<void> {
  if (!IsLoggedIn()) return;
  const endBusy = showBusy();
  const known = await withinTime(deepLinkDocument(), LONGEST_PREVIEW, undefined);
  const previews = known?.DYNAMIC_LINKS?.INVITE_FRIENDS?.SOCIAL;
  try {
    const preview = previews?.[String(policy?.credit_invitee)];
    const link = await shortLinks.create(invitationLink(GetUserId(), policy), preview);
    endBusy();
    if (isWanted()) void shareLink({ url: link, message: link });
  } catch (error) {
    endBusy();
    const failed = APP_TEXT('APP_COMMON', 'MESSAGE', 'FAILED_INVITE_FRIENDS');
    ShowToast({ message: `${failed}\n${(error as Error)?.message ?? ''}` });
  }
}
