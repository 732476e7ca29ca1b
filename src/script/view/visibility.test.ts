/*
 * Holds `CheckVisibility` against a table of conditions with the answer expected for each, then
 * shows that a condition on a cached value follows the cache from one call to the next.
 */
import { scriptWorld } from '../engine/fixture';
import { CheckVisibility } from './visibility';

test('conditions hide, anything malformed sets none', () => {
  // The answers depend on this world: the table fits an app version from 2.4 up to, but not
  // including, 2.5, and a user who is not logged in.
  const world = scriptWorld();
  const cases: [unknown, boolean][] = [
    [true, true],
    [false, false],
    [undefined, true],
    [{ maxVersion: '2.399' }, false],
    [{ version: '2.400' }, true],
    [{ version: '2.361' }, true],
    [{ minVersion: '2.5' }, false],
    [{ version: 'soon', maxVersion: 2 }, true],
    [{ regions: ['Seoul'] }, true],
    [{ type: 'hidden' }, false],
    [{ type: 'LoggedInUser' }, false],
    [{ type: 'LoggedOutUser' }, true],
    [{ type: 'constructor' }, true],
    [{ userCountries: ['KR'] }, false],
    [{ countries: [], locales: 'KO' }, true],
    [{ LOCAL_CACHE_KEY: 'count', functionString: 'return value > 0' }, false],
    [{ LOCAL_CACHE_KEY: 'count' }, false],
    [{ TARGET_DATA_KEY: 'props^mode', functionString: 'return value === "A"' }, true],
    [{ maxVersion: '2.1', TARGET_DATA_KEY: 'props^mode', functionString: 'return value === "A"' }, false],
  ];
  const host = { props: { mode: 'A' } };
  // Each answer is paired with its condition again, so a failure shows which condition went wrong
  // and not just a bare true or false.
  expect(cases.map(([visibility]) => [visibility, CheckVisibility(visibility, host)])).toEqual(cases);

  const counted = { LOCAL_CACHE_KEY: 'count', functionString: 'return value > 0' };
  world.cache = { count: 0 };
  expect(CheckVisibility(counted)).toBe(false);
  world.cache = { count: 1 };
  expect(CheckVisibility(counted)).toBe(true);
});
