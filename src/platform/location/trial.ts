import { within } from '../within';
import { fixAt, metresBetween } from './fix';
import type { Fix } from './types';

type Places = { lat: number; lng: number }[];

/** So far the map shows vehicles around a place. */
const NEAR = 5_000;
const SAME_CITY = 50_000;
/** Some browsers never say that they do not know. */
const PATIENCE = 5_000;

/** Where the browser stands for whoever tries Kivo: with its vehicles, wherever he lives. */
export function standIn(found: Fix | undefined, places: Places): Fix {
  const fixes = places.map(fixAt);
  if (!found) return fixes[0];
  const metres = (fix: Fix) => metresBetween(found, fix);
  const [nearest] = fixes.toSorted((a, b) => metres(a) - metres(b));
  if (metres(nearest) < NEAR) return found;
  return metres(nearest) < SAME_CITY ? nearest : fixes[0];
}

let knowsNothing = false;

export async function fixToTry(ask: () => Promise<Fix>, places: Places): Promise<Fix> {
  if (knowsNothing) return standIn(undefined, places);
  const found = await within(PATIENCE, ask()).catch(() => undefined);
  knowsNothing = !found;
  return standIn(found, places);
}
