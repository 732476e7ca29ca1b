import { isDangerousAddress } from './address';

/** A plain link, and the one app that may take it. */
export type Intent = { link: string; app?: string };

/**
 * The plain link inside an Android intent address, "intent://pay?id=1#Intent;scheme=bank;package=…;end" gives
 * "bank://pay?id=1", and so does "intent:bank://pay?id=1#Intent;package=…;end". A page decides on such an address, so its
 * component, flags and extras are left out: what remains can do no more than a link.
 */
export function readIntent(address: string): Intent | null {
  const [, rest, settings] = /^intent:(.*?)#Intent;(.*)$/i.exec(address) ?? [];
  if (rest === undefined) return null;
  const valueOf = (name: string) =>
    settings
      .split(';')
      .find((setting) => setting.startsWith(`${name}=`))
      ?.slice(name.length + 1);
  const scheme = valueOf('scheme');
  const link = scheme === undefined ? rest : `${scheme}:${rest}`;
  return /^[a-z][a-z\d+.-]*:/i.test(link) && !isDangerousAddress(link) ? { link, app: valueOf('package') } : null;
}
