import { DEVELOPMENT } from '../../foundation/settings';
import { backKey } from '../backKey';
import type { Identity } from './types';

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

const LAYER =
  'position:fixed;inset:0;z-index:99999;background:#fff;display:flex;flex-direction:column;gap:16px;padding:48px 24px;font:16px sans-serif';
const BUTTON = 'padding:16px;border:1px solid #0cb950;border-radius:8px;background:#fff;font:inherit;cursor:pointer';

/** Stands for the vendor's screens, which only exist on phones. */
function askInstead(): Promise<void> {
  return new Promise((resolve, reject) => {
    const layer = document.createElement('div');
    layer.style.cssText = LAYER;
    const title = document.createElement('h1');
    title.textContent = 'Identity verification';
    const end = (finish: () => void) => () => {
      layer.remove();
      stopListening();
      finish();
    };
    const leave = end(() => reject(failure('cancelled', 'The rider left')));
    const button = (text: string, press: () => void) => {
      const element = document.createElement('button');
      element.textContent = text;
      element.style.cssText = BUTTON;
      element.onclick = press;
      return element;
    };
    const stopListening = backKey.add(() => {
      leave();
      return true;
    });
    layer.append(title, button('Complete', end(resolve)), button('Leave', leave));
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
