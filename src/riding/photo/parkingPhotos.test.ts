import type { Fault } from '../../../service/world';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { SetUserInfo } from '../../foundation/user/login';
import { askForRide, fault, logIn, newDay, pass, prepareRider, RIDER, sent, serviceWorld } from '../fixture';
import { pendingEnd } from '../end/pendingEnd';
import { UploadParkingImage } from './parkingPhotos';

const mockKept = new Map<string, string>();
let mockIsReadable = true;
jest.mock('../../platform/keptPictures', () => ({
  keptPictures: {
    keep: async (name: string, uri: string) => void mockKept.set(name, uri),
    find: async (name: string) => {
      if (!mockIsReadable) throw new Error('Connection to Indexed Database server lost');
      return mockKept.get(name) ?? null;
    },
    remove: async (name: string) => void mockKept.delete(name),
  },
}));
const mockTexts = new Map<string, string>();
jest.mock('../../platform/storage', () => ({
  storage: {
    read: async (name: string) => mockTexts.get(name) ?? null,
    write: async (name: string, text: string) => void mockTexts.set(name, text),
    update: async (name: string, make: () => string) => void mockTexts.set(name, make()),
    remove: async (name: string) => void mockTexts.delete(name),
  },
}));
jest.mock('../../platform/background', () => jest.requireActual('../../platform/background/index.web'));
jest.mock('../../platform/formFile', () => ({ formFile: async () => new Blob(['photo']) }));

beforeAll(prepareRider);
beforeEach(async () => {
  await newDay();
  serviceWorld().state.riders.forEach((rider) => (rider.rides = [{ id: 7, scooter_number: '123456' } as never]));
  void SetLocalStorageValue('EndRidingOrder', { order: { order_id: 7 } });
});

const take = (order_id = 7) =>
  Promise.all([UploadParkingImage({ image: { uri: 'a.jpg' }, order: { order_id } }), pass(9000)]);
const tries = () => sent('ADD_PARKING').length;

test.each<[string, Partial<Fault>]>([
  ['on a bad line', { drop: 'before' }],
  // It has not even asked the service.
  ['behind a server that is busy', { status: 429, message: '{"message":"Too many requests"}' }],
])('a photo is sent until the service has it, %s', async (_where, trouble) => {
  fault('ADD_PARKING', { ...trouble, times: 4 });
  await take();
  expect([tries(), mockKept.size, GetLocalStorageValue('EndRidingOrder')]).toEqual([5, 0, undefined]);
  await askForRide();
  expect(tries()).toBe(5);
});

test('a photo that the device cannot read for a moment is not given up', async () => {
  mockIsReadable = false;
  void take();
  await pass(5000);
  expect([tries(), mockKept.size]).toEqual([0, 1]);
  mockIsReadable = true;
  await pass(20_000);
  expect([tries(), mockKept.size]).toEqual([1, 0]);
});

test('a photo that was taken after the login had ended waits for its own rider', async () => {
  void SetLocalStorageValue('EndRidingOrder', { order: { order_id: 7 }, rider: RIDER });
  await Promise.all([SetUserInfo(null, null), pass()]);
  await take();
  await Promise.all([SetUserInfo(RIDER + 1, 'another'), pass()]);
  await askForRide();
  expect([tries(), mockKept.size]).toEqual([0, 1]);
  await logIn();
  await askForRide();
  expect([tries(), mockKept.size]).toEqual([1, 0]);
});

test('a photo that arrives before the receipt was found leaves it due', async () => {
  void SetLocalStorageValue('EndRidingOrder', { awaited: [7] });
  await take();
  expect(pendingEnd()).toMatchObject({ awaited: [7], hasPhoto: true });
});

test('a photo that the service does not want is given up', async () => {
  await take(8);
  expect([tries(), mockKept.size]).toEqual([3, 0]);
  // Another ride waits for its photo.
  expect(GetLocalStorageValue('EndRidingOrder')).toEqual({ order: { order_id: 7 } });
});

test.each([
  ['no server on the way takes', 413],
  ['is there already', 409],
])('a photo that %s is given up, and holds up no other', async (_why, status) => {
  serviceWorld().state.riders.forEach(({ rides }) => rides.push({ id: 8, scooter_number: '123457' } as never));
  serviceWorld().state.faults.push(
    { path: '/api/v1/trips/7/parking', times: 100, status },
    { path: '/api/v1/trips/8/parking', times: 4, drop: 'before' },
  );
  void take(7);
  void take(8);
  await pass(60_000);
  const { received, state } = serviceWorld();
  const photos = received.filter(({ name }) => name === 'ADD_PARKING');
  expect([photos.length, mockKept.size, state.vehicles[123457]?.photo !== undefined]).toEqual([8, 0, true]);
});
