import { DEVELOPMENT } from '../../foundation/settings';
import { backKey } from '../backKey';
import type { Identity } from './types';

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

const LAYER =
  'position:fixed;inset:0;z-index:99999;background:#fff;display:flex;flex-direction:column;gap:16px;padding:72px 16px 16px;font:16px/1.5 Pretendard,sans-serif;color:#616a70';
const TITLE = 'margin:0;font-size:24px;line-height:1.35;color:#1b1f22';
const BUTTON =
  'height:60px;border:1px solid #0cb950;border-radius:8px;font:inherit;font-weight:700;cursor:pointer;background:';

/** Stands for the vendor's screens, which only exist on phones. */
function askInstead(): Promise<void> {
  return new Promise((resolve, reject) => {
    const layer = document.createElement('div');
    layer.style.cssText = LAYER;
    const text = (tag: string, words: string, look: string) => {
      const element = document.createElement(tag);
      element.textContent = words;
      element.style.cssText = look;
      return element;
    };
    const end = (finish: () => void) => () => {
      layer.remove();
      stopListening();
      finish();
    };
    const leave = end(() => reject(failure('cancelled', 'The rider left')));
    const button = (words: string, colours: string, press: () => void) => {
      const element = text('button', words, BUTTON + colours);
      element.onclick = press;
      return element;
    };
    const stopListening = backKey.add(() => {
      leave();
      return true;
    });
    layer.append(
      text('h1', 'Identity verification', TITLE),
      text('p', 'On a phone you would now take a photo of your ID. Here nobody asks for it.', 'margin:0;flex:1'),
      button('Complete', '#0cb950;color:#fff', end(resolve)),
      button('Leave', '#fff;color:#0cb950', leave),
    );
    document.body.append(layer);
  });
}

export const identity: Identity = {
  async start({ sdkToken }) {
    if (!DEVELOPMENT) throw failure('missing', 'Identity verification needs the app on a phone');
    if (!sdkToken) throw failure('token', 'A token is needed to start');
    await askInstead();
  },
};
