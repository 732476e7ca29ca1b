import { GetTooltipLayout } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { Sleep } from '../../foundation/timing';

const MOST_LOOKS = 20;
/** The sheet waits above the screen until its height is known, and then below it for its way up. */
const isOnScreen = ({ top }: { top: number }) => top >= 0 && top < GetScreenSize().height;

/** On a busy phone the sheet is still being drawn or on its way up: help has to lie where its controls come to rest. */
export async function controlsAtRest(keys: string[]) {
  const measure = () => Promise.all(keys.map(async (key) => GetTooltipLayout({ key })));
  let found = await measure();
  for (let looks = 1; looks < MOST_LOOKS; looks += 1) {
    await Sleep(100);
    const next = await measure();
    const isAtRest = next.every((one, index) => one && one.rect.top === found[index]?.rect.top && isOnScreen(one.rect));
    found = next;
    if (isAtRest) break;
  }
  return found;
}
