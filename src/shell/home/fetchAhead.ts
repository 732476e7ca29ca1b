import { FetchScreensAhead } from '../../navigation/whenOpened';
import { preloadMap } from '../../platform/map';

/** What the home itself still loads, such as its pictures, goes first. */
const PAUSE = 1500;

let hasBegun = false;

/** The rider will soon want the map or the scanner. Their code comes while the home is being read. */
export function fetchAhead(): void {
  if (hasBegun) return;
  hasBegun = true;
  setTimeout(() => {
    preloadMap();
    void FetchScreensAhead();
  }, PAUSE);
}
