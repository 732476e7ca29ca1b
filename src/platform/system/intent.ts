import { Linking } from 'react-native';
import { isDangerousAddress } from './address';

/**
 * The plain link inside an Android intent address, "intent://pay?id=1#Intent;scheme=bank;package=…;end" gives
 * "bank://pay?id=1", and so does "intent:bank://pay?id=1#Intent;package=…;end". A page decides on such an address, so its
 * component, flags and extras are left out: what remains can do no more than a link.
 */
export function linkOfIntent(address: string): string | null {
  const [, rest, settings] = /^intent:(.*?)#Intent;(.*)$/i.exec(address) ?? [];
  if (rest === undefined) return null;
  const scheme = settings
    .split(';')
    .find((setting) => setting.startsWith('scheme='))
    ?.slice('scheme='.length);
  const link = scheme === undefined ? rest : `${scheme}:${rest}`;
  return /^[a-z][a-z\d+.-]*:/i.test(link) && !isDangerousAddress(link) ? link : null;
}

export async function openIntent(address: string): Promise<boolean> {
  const link = linkOfIntent(address);
  if (!link) return false;
  try {
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}
