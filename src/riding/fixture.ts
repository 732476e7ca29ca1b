/**
 * A rider, a vehicle and the local service for tests of whole operations. Requests take a moment, may be lost or refused,
 * and everything happens on the test's own clock.
 */
import { Toast, type ToastConfig } from '../../OvRNLibrary/src/common/overlays/toast';
import { md5 } from '../../service/digest';
import { handle } from '../../service/handle';
import { createWorld } from '../../service/newWorld';
import type { Fault, RunningRide, World } from '../../service/world';
import { App_RestAPI } from '../api/setUp';
import { app, ExcuteAppFunction, IsValidAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { SetAppState } from '../foundation/appState';
import { IsCurrentRiding, IsProcessingOperation, IsVehiclePaused, operationEnded } from '../foundation/rideStore';
import {
  GetLocalStorageValue,
  InitialLoadLocalStorage,
  SetLocalCacheValue,
  SetLocalStorageValue,
} from '../foundation/stored/records';
import { SCREEN_LOADED, SetInitializePoint } from '../foundation/points';
import { onRefresh } from '../foundation/refresh';
import { SetScriptDocument } from '../foundation/scriptDocument';
import { SetUserInfo } from '../foundation/user/login';
import { GetFCMToken } from '../foundation/user/store';
import { isRecord, type AnyRecord, type Location } from '../foundation/values';
import { APP_TEXT, SetBuiltInLocalization } from '../foundation/words/texts';
import { permissions } from '../platform/permissions';
import { SCRIPT_DATA } from '../script-data/documents';
import { RegisterCommandGroups } from '../script/commands/group';
import { scriptWorld } from '../script/engine/fixture';
import { GetScript } from '../script/engine/scripts';
import * as messagePopups from '../script/view/messagePopups';
import { OWN_TEXTS } from '../texts/own';
import { TEXTS } from '../texts/tables';
import { RidingFunctions } from './commands';
import { AskForRide, followLogin, GetCurrentRiding } from './standing/askForRide';
import { SetAskForRideFn } from './ridingLoop';
import { ResetRidingMode, setRideAside } from './ridingMode';
import { takeFix } from './routeTrace';
import { followRiderAway } from './tellRider';
import { vehicleLink } from './bluetooth/vehicleLink';

export const RIDER = 17;
const HERE: Location = { latitude: 37.49737, longitude: 127.027722 };
/** Each request takes so many milliseconds, there and back. */
export const TRAVEL = 100;

let world: World;
let toasts: ToastConfig[] = [];
let opened: AnyRecord[] = [];
let sendsCopies = false;

/** For the rest of the day: what carries the requests sends one again whose line has broken, as browsers do. */
export const sendCopies = () => void (sendsCopies = true);

let isAhead = 0;

/** The rider sets the date of his phone. The service's stays what it is. */
export function setDate(by: number) {
  isAhead += by;
  jest.setSystemTime(Date.now() + by);
}
const newWorld = () => createWorld(() => Date.now() - isAhead);

/** As long as it takes until all requests of an operation have gone through or timed out. */
export const pass = (ms = 2000) => jest.advanceTimersByTimeAsync(ms);

async function answerFromService(address: string, init: RequestInit): Promise<object> {
  const { method = 'GET', headers, body, signal } = init;
  const { pathname: path, searchParams } = new URL(address);
  const fields = Object.fromEntries((body as unknown as Map<string, string> | undefined)?.entries() ?? []);
  const query = Object.fromEntries(searchParams);
  const files =
    'image' in fields ? [{ key: 'image', name: 'a.jpg', type: 'image/jpeg', bytes: new Uint8Array(1) }] : [];
  const request = { method, path, query, headers: headers as Record<string, string>, fields, files };
  await travel(signal);
  const { status, body: text, delay = 0, cut, name = '' } = handle(request, world);
  world.received.push({ name, fields: { ...query, ...fields } } as World['received'][number]);
  await travel(signal, delay);
  if (cut && sendsCopies) return answerFromService(address, init);
  if (cut) throw new TypeError('Failed to fetch');
  return { ok: status === 200, status, text: async () => String(text) };
}

const travel = (signal: RequestInit['signal'], delay = 0) =>
  new Promise<void>((resolve, reject) => {
    setTimeout(resolve, TRAVEL / 2 + delay);
    signal?.addEventListener('abort', () => reject(new DOMException('', 'AbortError')));
  });

export const fault = (name: string, what: Partial<Fault>) => void world.state.faults.push({ name, times: 1, ...what });

export const serviceRide = (): RunningRide | undefined => world.state.running.find(({ rider }) => rider === RIDER);
export const serviceWorld = () => world;

export const sent = (name: string) =>
  world.received.filter((one) => one.name === name || one.name === `${name}_BLE`).map(({ fields }) => fields);

/** What the rider has read since the last call, or sees as a question. */
export function told(): unknown[] {
  const read = toasts.map(({ message }) => message);
  toasts = [];
  return read;
}
export const questions = () => opened.splice(0).map(({ key }) => key);

/** The rider answers an open question; its popup goes first. */
export async function answer(name: 'DoOperation' | 'CancelOperation') {
  ExcuteAppFunction(name);
  await pass();
}

export const isMarked = () => IsProcessingOperation();
const lock = () => (IsVehiclePaused() ? 'PAUSE' : 'RIDING');

/** What the rider sees, and what the service knows. Both have to be the same, or he pays for a ride that he cannot see. */
export const standing = () => ({
  app: IsCurrentRiding() ? lock() : 'no ride',
  service: serviceRide() ? (serviceRide()?.lockedAt === null ? 'RIDING' : 'PAUSE') : 'no ride',
});

function popupKey({ messagePopupData }: AnyRecord): string | undefined {
  const text = (popup: AnyRecord) => JSON.stringify([popup?.datas?.title, popup?.datas?.message]);
  const popups = GetScript('MessagePopupDatas');
  return Object.keys(popups).find((key) => text(popups[key]) === text(messagePopupData));
}

export async function prepareRider() {
  jest.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
  Object.assign(scriptWorld(), { texts: TEXTS, language: 'EN' });
  SetScriptDocument(SCRIPT_DATA);
  SetBuiltInLocalization(
    () => TEXTS,
    () => OWN_TEXTS,
  );
  new App_RestAPI().extentionDidMount();
  RegisterCommandGroups(RidingFunctions);
  SetAskForRideFn(AskForRide);
  onRefresh('IsLoggedIn', followLogin);
  followRiderAway();
  SetAppFunction('CheckLocationPermission', ({ locationDetectFn }: AnyRecord) => locationDetectFn(HERE));
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  const position = { message: APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_LOCATION') };
  SetAppFunction('OfferLocationSettings', () => toasts.push(position));
  jest.spyOn(messagePopups, 'ShowScriptMessagePopup').mockImplementation(async (props: AnyRecord = {}) => {
    opened.push({ key: popupKey(props), props });
    return () => {};
  });
  vehicleLink.start();
  Toast.toastInstance = {} as Toast;
  jest.spyOn(Toast, 'replace').mockImplementation((config) => void toasts.push(config));
  globalThis.fetch = answerFromService as unknown as typeof fetch;
  world = newWorld();
  await Promise.all([InitialLoadLocalStorage(), pass(0)]);
  SetAppState('active');
  SetInitializePoint({ key: SCREEN_LOADED });
}

export const logIn = () => Promise.all([SetUserInfo(RIDER, md5(`${RIDER}${GetFCMToken()}`)), pass(500)]);

/** A world as at the start, with the rider logged in and no ride. */
export async function newDay() {
  world = newWorld();
  operationEnded();
  ResetRidingMode();
  await Promise.all([SetUserInfo(null, null), pass()]);
  await logIn();
  for (const key of ['EndRidingOrder', 'RIDE_MEMORY']) void SetLocalStorageValue(key);
  takeFix(HERE);
  toasts = [];
  opened = [];
  sendsCopies = false;
}

/** What the device keeps is all that is left; nobody has asked yet whether there is a ride. */
export function restartApp() {
  setRideAside();
  const memory = JSON.stringify(GetLocalStorageValue('RIDE_MEMORY') ?? null);
  void SetLocalStorageValue('RIDE_MEMORY', JSON.parse(memory.replaceAll('"run":"', '"run":"before ')));
  for (const key of ['curOrderId', 'UploadedParkingPhoto', 'ParkingPhotoCamera']) SetLocalCacheValue(key);
  told();
}

/** What the scanner would hand over. */
export const vehicle = (number = '123456') => ({
  scooter_number: number,
  battery: 87,
  model_info: { id: 10 },
  riding_selector: {
    riding_speed_mode: { selected_id: 'high', data: [{ id: 'high' }, { id: 'low' }] },
    insurance_plan: { selected_id: 2, data: [{ id: 1 }, { id: 2 }] },
    riding_fee_type: { data: [{ id: 1 }] },
  },
});

/** Gives what the caller was told, each time it was told. */
export async function startRide(number = '123456', ms = 2000): Promise<unknown[]> {
  const results: unknown[] = [];
  SetLocalCacheValue('locationItemScanType', 'number');
  app.StartRiding({
    locationItem: vehicle(number),
    onFinished: (result: unknown) => results.push(result),
  });
  await pass(ms);
  return results.map((result) => (isRecord(result) ? (result.developerMessage?.code ?? result.errCode) : result));
}

export async function command(name: string) {
  ExcuteAppFunction(name);
  await pass();
  if (IsValidAppFunction('DoOperation')) await answer('DoOperation');
}

export const askForRide = () => Promise.all([GetCurrentRiding(), pass()]);
