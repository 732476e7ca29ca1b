import { ExcuteAppFunction } from '../foundation/appFunctions';
import { IsCurrentRiding } from '../foundation/rideStore';
import {
  command,
  fault,
  newDay,
  pass,
  prepareRider,
  sent,
  serviceRide,
  serviceWorld,
  setDate,
  startRide,
} from './fixture';
import { takeFix } from './routeTrace';

beforeAll(prepareRider);
beforeEach(newDay);

describe('the way of a ride', () => {
  const uploads = () =>
    sent('UPDATE_RIDING_POSITIONS').map(({ timeline }) => (JSON.parse(timeline) as number[]).length);

  test('is sent once a minute, and what was taken during an upload goes with the next', async () => {
    await startRide('123456', 500);
    await pass(50_000);
    fault('UPDATE_RIDING_POSITIONS', { delay: 8000 });
    await pass(10_000);
    expect(uploads()).toEqual([13]);
    await pass(60_000);
    expect(uploads()).toEqual([13, 12]);
  });

  test('counts also after the rider has set back the date of his phone', async () => {
    await startRide('123456', 500);
    await pass(60_000);
    setDate(-86_400_000);
    takeFix({ latitude: 37.5, longitude: 127.027722 });
    await pass(60_000);
    setDate(86_400_000);
    expect(serviceRide()?.metres).toBeGreaterThan(200);
  });

  test('is kept as long as no upload arrives', async () => {
    await startRide('123456', 500);
    fault('UPDATE_RIDING_POSITIONS', { drop: 'before', times: 2 });
    await pass(180_000);
    expect(uploads()).toEqual([13, 25, 37]);
  });

  test.each([
    { of: 'the ride before', next: true },
    { of: 'a ride that goes on', next: false, isOver: false },
    { of: 'a ride that is over', next: false, isOver: true },
  ])('a late "it is over" about $of ends no other ride', async ({ next, isOver }) => {
    await startRide('123456', 500);
    fault('UPDATE_RIDING_POSITIONS', { code: 1, developer: 'S0011', delay: 9000 });
    await pass(60_000);
    if (isOver) serviceWorld().state.running = [];
    if (next) {
      await command('EndRiding');
      await startRide('100001');
      takeFix({ latitude: 37.5, longitude: 127.03 });
    }
    await pass(9500);
    expect(IsCurrentRiding()).toBe(!isOver);
  });

  test('a phone that slept sends what is due', async () => {
    await startRide('123456', 500);
    jest.setSystemTime(Date.now() + 600_000);
    await pass(1500);
    expect(uploads()).toEqual([2]);
    expect(ExcuteAppFunction('GetCurRidingTime')).toBeGreaterThan(600);
  });
});
