import { leaveAndComeBack } from '../appState/browserState';
import { within } from '../within';
import { fixAt, metresBetween } from './fix';
import type { Fix } from './types';

type Places = { lat: number; lng: number }[];

/** So far the vehicles stand around a place. */
const NEAR = 300;
const SAME_CITY = 50_000;
/** Nobody comes so far between two fixes: the browser is somewhere else now. */
const LEAP = 1_000;
/** Some browsers never say that they do not know. */
const PATIENCE = 5_000;

/** Where the browser was last, and what leads from there to the place where the rider stands. */
let moved: { from: Fix; north: number; east: number } | undefined;

const degrees = (value: number) => Number(value.toFixed(6));

/** Where the browser stands for whoever tries Kivo: with its vehicles, wherever he lives. As he moves, he rides on there. */
export function standIn(found: Fix | undefined, places: Places): Fix {
  const fixes = places.map(fixAt);
  if (!found) return fixes[0];
  if (!moved || metresBetween(moved.from, found) > LEAP) {
    const metres = (fix: Fix) => metresBetween(found, fix);
    const [nearest] = fixes.toSorted((a, b) => metres(a) - metres(b));
    const inCity = metres(nearest) < SAME_CITY ? nearest : fixes[0];
    const { latitude, longitude } = metres(nearest) < NEAR ? found : inCity;
    moved = { from: found, north: latitude - found.latitude, east: longitude - found.longitude };
  }
  moved.from = found;
  return {
    ...found,
    latitude: degrees(found.latitude + moved.north),
    longitude: degrees(found.longitude + moved.east),
  };
}

let knowsNothing = false;
let asked: Promise<void> | undefined;

/** He may allow it later, beside the address of the page. */
async function lookAgainOnceAllowed(): Promise<void> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  permission.addEventListener('change', () => {
    if (permission.state !== 'granted') return;
    knowsNothing = false;
    leaveAndComeBack();
  });
}

export async function fixToTry(ask: () => Promise<Fix>, places: Places): Promise<Fix> {
  if (knowsNothing) return standIn(undefined, places);
  const found = await within(PATIENCE, ask()).catch(() => undefined);
  knowsNothing = !found;
  // Some browsers do not tell of it: there the next visit finds him.
  if (!found) asked ??= lookAgainOnceAllowed().catch(() => {});
  return standIn(found, places);
}
