import { DRIVER_LICENSE_LEVEL as LEVEL } from '../api/agreed';
import { decide, levelOf } from './licence';

const ask = (level: number, step: 1 | 2 = 1) => decide({ level, step, isVerified: false, hasVehicle: true });

test('a licence is asked for as strictly as the vehicle says', () => {
  expect(decide({ level: LEVEL.MANDATORY, step: 1, isVerified: true, hasVehicle: true })).toBe('goOn');
  expect(ask(LEVEL.NO_CHECK)).toBe('goOn');
  expect(ask(LEVEL.MANDATORY)).toMatchObject({ left: 'stay', right: 'register' });
  expect(ask(LEVEL.ENCOURAGE)).toMatchObject({ left: 'speedNotice', right: 'register' });
  expect(ask(LEVEL.ENCOURAGE, 2)).toMatchObject({ popup: 'ENCOURAGE_1', right: 'goOn' });
  expect(ask(LEVEL.ENCOURAGE_GO_RIDE)).toMatchObject({ left: 'goOn' });
  expect(ask(LEVEL.DAZAZAR_MANDATORY)).toMatchObject({ left: 'stay', right: 'stay' });
  expect(ask(LEVEL.NO_INFORMATION)).toBe('noInformation');
  expect(decide({ level: LEVEL.NO_INFORMATION, step: 1, isVerified: false, hasVehicle: false })).toBe('goOn');
});

test('a vehicle that says nothing of it, or something unknown, encourages to register', () => {
  expect([levelOf({}, 1, 1), levelOf(undefined, undefined, 6), levelOf(undefined, 5, 3)]).toEqual([3, 3, 5]);
});
