/*
 * Checks which minimum and which country list stop an app whose service country is KR. 2.5 lies
 * above 2.42, while 2.420.9 is read as 2.42, which is equal and so stops nobody.
 */
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { SetServiceRootArea } from '../../foundation/place/serviceCountry';
import { IsBelowMinimumVersion } from './minimumVersion';

// The app is 2.420.1, which counts as 2.42.
test.each([
  ['2.5', undefined, true],
  ['2.5', [], true],
  ['2.5', ['KR'], true],
  ['2.5', ['US', 'TH'], false],
  ['2.42', undefined, false],
  ['2.420.9', undefined, false],
  ['soon', undefined, false],
  ['', undefined, false],
])('a minimum of %j for %j: %j', (minimum, countries, isStopped) => {
  SetServiceRootArea({ countryCode: 'KR' });
  SetScriptDocument({ SERVER_INFO: { minimum_version: { android: minimum, ios: minimum, countries } } });
  expect(IsBelowMinimumVersion()).toBe(isStopped);
});
