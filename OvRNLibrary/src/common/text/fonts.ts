import { loadAsync } from 'expo-font';
import { FirstFrame } from '../../../../src/foundation/timing';

/** The family of the app's texts. */
export const TEXT_FAMILY = 'Pretendard';

/** Phones carry their text fonts in the installed app, so there is nothing to load. */
export function LoadTextFonts(): void {}

/** Fetches the small fonts of the icons, each under its name: a page that is opened without a network has its icons. */
export function LoadIconFonts(fonts: Record<string, number>): void {
  void FirstFrame().then(() => loadAsync(fonts).catch(() => {}));
}
