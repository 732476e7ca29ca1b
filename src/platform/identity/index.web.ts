import { DEVELOPMENT } from '../../foundation/settings';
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
    const end = (text: string, finish: () => void) => {
      const button = document.createElement('button');
      button.textContent = text;
      button.style.cssText = BUTTON;
      button.onclick = () => {
        layer.remove();
        finish();
      };
      return button;
    };
    layer.append(
      title,
      end('Complete', resolve),
      end('Leave', () => reject(failure('cancelled', 'The rider left'))),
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
