/** What the popup of a partner shop lists under its name. The record of the shop stays as it came. */
import { isValidString, recordsOf } from '../../foundation/values';

/** Also the names of the glyphs. */
export const KivostoreInfoType = {
  TIME: 'time',
  HOME: 'home',
  SHORTCUT: 'shortcut',
  FACEBOOK: 'facebook',
  INSTAGRAM: 'instagram',
  BLOG: 'blog',
  YOUTUBE: 'youtube',
} as const;

type Url = { type?: string; url?: string; text?: string };
export type Hours = { default?: string; other?: string };
export type Infos = { urls?: Url[]; hours?: Hours[] };
export type TopRow = Url & Hours;

const { HOME, SHORTCUT, INSTAGRAM, YOUTUBE, FACEBOOK, BLOG } = KivostoreInfoType;
const LINKS: unknown[] = [HOME, SHORTCUT];
const SOCIALS: unknown[] = [INSTAGRAM, YOUTUBE, FACEBOOK, BLOG];

/** A shop with several entries shows its first line, and the others on a press. */
function openingHours(hours: Hours[]): { shown: Hours[]; further: Hours[] } {
  const [first, ...others] = hours;
  if (others.length === 0) return { shown: hours, further: [] };
  return {
    shown: isValidString(first.default) ? [{ default: first.default }] : [],
    further: isValidString(first.other) ? [{ other: first.other }, ...others] : [],
  };
}

export function shopRows(infos?: Infos): { top: TopRow[]; further: Hours[]; socials: Url[] } {
  const urls = recordsOf<Url>(infos?.urls);
  const { shown, further } = openingHours(recordsOf(infos?.hours));
  return {
    top: [...shown, ...urls.filter(({ type }) => LINKS.includes(type))],
    further,
    socials: urls.filter(({ type }) => SOCIALS.includes(type)),
  };
}
