import { Linking, Platform } from 'react-native';
import { SHORT_LINKS } from '../../foundation/settings';
import { fetchWithin } from '../fetchWithin';
import type { Links } from './types';

const LONGEST_WAIT = 5_000;

/** The system opens the app for a short link without asking its host, which knows the address behind it. */
async function longLink(link: string): Promise<string> {
  if (!link.startsWith(SHORT_LINKS)) return link;
  try {
    const target = await fetchWithin(LONGEST_WAIT, link, { redirect: 'manual' }, async ({ headers }) =>
      headers.get('location'),
    );
    return target ?? link;
  } catch {
    return link;
  }
}

let isTaken = false;

export const links: Links = {
  async initial() {
    // Android tells what has opened the present screen, an iPhone for ever what has started the app.
    if (isTaken && Platform.OS === 'ios') return null;
    isTaken = true;
    const link = await Linking.getInitialURL();
    return link && longLink(link);
  },
  onLink(listener) {
    const subscription = Linking.addEventListener('url', ({ url }) => void longLink(url).then(listener));
    return () => subscription.remove();
  },
};
