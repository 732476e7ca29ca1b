/** Who may send the app something from outside, and what each of them may do. */
import { IsCurrentRiding, IsProcessingOperation } from '../../foundation/rideStore';

/**
 * Anybody may have written a link or the code on a sticker. Push messages and own web pages are the operator's. Our own
 * scripts and the answers of our service have no sender, and no limits.
 */
export type Sender = 'link' | 'push' | 'page';

interface Rights {
  /** The commands that he may name. */
  commands: ReadonlySet<string>;
  /**
   * His words are ours: they may speak of a ride, lead to partners and be the whole of a popup. A stranger's stand beside ours,
   * lead to own pages only, and what he opens waits until the rider has read and answered what is there.
   */
  isOperator: boolean;
  /**
   * In ms. While a message waits for a touch, no other link or push message gets through. A stranger's could also outlast the
   * start of a ride, and then speak of it.
   */
  longestMessage: number;
}

const OPEN_TO_ALL = [
  'ShowStackViewer',
  'NavigationGo',
  'NavigateQRScanView',
  'ShowScriptMessagePopup',
  'HideScriptMessagePopup',
  'RegisterCoupon',
  'UpdateCurrentRiding',
  'RegisterDriverLicense',
  'SetVerifyCode',
];
/** The banners of a ride, which say what only the service knows. */
const OPEN_TO_OPERATOR = [...OPEN_TO_ALL, 'SetLocalCacheValue'];

const RIGHTS: Record<Sender, Rights> = {
  link: { commands: new Set(OPEN_TO_ALL), isOperator: false, longestMessage: 10_000 },
  push: { commands: new Set(OPEN_TO_OPERATOR), isOperator: true, longestMessage: 60_000 },
  // The towing guide notes that it was read.
  page: { commands: new Set([...OPEN_TO_OPERATOR, 'SetReadTowawayZone']), isOperator: true, longestMessage: 60_000 },
};

export const rightsOf = (sender: Sender): Rights => RIGHTS[sender];

export const isStranger = (sender?: Sender): boolean => sender !== undefined && !RIGHTS[sender].isOperator;

/**
 * From the press that starts a ride until it is over, a stranger has no words of his own: they could say that it has ended, and
 * the rider would leave it. Ask when the words are about to show, for they may have waited.
 */
export const isSilent = (sender?: Sender): boolean =>
  isStranger(sender) && (IsCurrentRiding() || IsProcessingOperation());
