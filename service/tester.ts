import { isRecord } from '../src/foundation/values';
import type { ServiceEvent } from '../src/platform/tester/types';
import { addressOf } from './api';
import { isDocumentType, publish } from './documents';
import { json, text, type Answer } from './http';
import { seededState } from './newWorld';
import type { Control } from './overview';
import type { Spot } from './places';
import { findRider, type Rider } from './riders';
import { route, type Call, type Route } from './route';
import { vehicleNumbers } from './vehicles';
import { now, type Fault, type Listener, type Published, type World } from './world';

type Body = Record<string, unknown>;

class Mistake extends Error {}

const control = (path: string, run: (body: Body, call: Call) => unknown): Route =>
  route(`POST /tester/${path}`, 'TESTER', (call): Answer => {
    const { origin } = call.request.headers;
    if (origin && origin !== addressOf(call.request)) return text('Only this page may do that', undefined, 403);
    const body = call.request.json;
    if (!isRecord(body)) return text('Send a JSON record', undefined, 400);
    try {
      return json(run(body, call) ?? {});
    } catch (error) {
      if (error instanceof Mistake) return text(error.message, undefined, 400);
      throw error;
    }
  });

function riderOf(world: World, mobile: unknown): Rider {
  const rider = findRider(world, String(mobile));
  if (!rider) throw new Mistake(`No rider has the number ${String(mobile)}`);
  return rider;
}

const isDeviceOf = (world: World, mobile: string, token: string) =>
  mobile === '' || (findRider(world, mobile)?.devices ?? []).includes(token);

/** Sends an event to the devices of a rider, or to all; one that nobody hears is kept for the next that listens. */
function tell(world: World, mobile: string, event: ServiceEvent, atStart = false): void {
  const listeners = [...world.listeners].filter((listener) => isDeviceOf(world, mobile, listener.token));
  if (atStart || listeners.length === 0) world.waiting.push({ mobile, event });
  else for (const listener of listeners) listener.send(event);
}

const settingsFor = (world: World, token: string) =>
  Object.entries(world.state.devices)
    .filter(([mobile]) => isDeviceOf(world, mobile, token))
    .reduce((all, [, settings]) => ({ ...all, ...settings }), {});

function listen(world: World, listener: Listener): () => void {
  const mine = world.waiting.filter(({ mobile }) => isDeviceOf(world, mobile, listener.token));
  world.waiting = world.waiting.filter((entry) => !mine.includes(entry));
  const events = mine.map(({ event }) => event as ServiceEvent);
  // The app takes its start as complete with the settings, so what it starts with goes first.
  for (const event of events) if ('push' in event) listener.send(event);
  const once = events.flatMap((event) => ('device' in event ? [event.device] : []));
  listener.send({ device: Object.assign({}, ...once, settingsFor(world, listener.token)) });
  world.listeners.add(listener);
  return () => world.listeners.delete(listener);
}

function setClock(body: Body, { world }: Call) {
  const { clock } = world.state;
  if (typeof body.add === 'number') clock.ahead += body.add;
  if (body.stopped === true) clock.stoppedAt ??= world.time() / 1000;
  if (body.stopped === false && clock.stoppedAt !== null) {
    clock.ahead -= world.time() / 1000 - clock.stoppedAt;
    clock.stoppedAt = null;
  }
  return { now: now(world) };
}

function setRider({ expired, tester, ...fields }: Body, { world, path }: Call) {
  const rider = riderOf(world, path.mobile);
  if (expired === true) rider.loggedIn = false;
  if (tester === true) world.state.testers[rider.mobile] = { description: 'tester' };
  if (tester === false) delete world.state.testers[rider.mobile];
  for (const [key, value] of Object.entries(fields)) {
    const own = rider as unknown as Body;
    if (key !== 'over' && Object.hasOwn(rider, key) && typeof own[key] === typeof value) own[key] = value;
    else rider.over[key] = value;
  }
}

function setVehicle(fields: Body, { world, path }: Call) {
  const no = Number(path.no);
  if (!vehicleNumbers().includes(no)) throw new Mistake(`There is no vehicle ${path.no}`);
  const known = world.state.vehicles[no];
  world.state.vehicles[no] = { ...known, over: { ...known?.over, ...fields } };
}

function setDevice({ mobile, link, state, ...settings }: Body, { world }: Call) {
  const owner = mobile === undefined ? '' : riderOf(world, mobile).mobile;
  const keeps = Object.keys(settings).length > 0;
  if (keeps) world.state.devices[owner] = { ...world.state.devices[owner], ...settings };
  else if (link === undefined && state === undefined) delete world.state.devices[owner];
  const states = ['active', 'background'] as const;
  const once = { link: typeof link === 'string' ? link : undefined, state: states.find((known) => known === state) };
  tell(world, owner, { device: { ...world.state.devices[''], ...world.state.devices[owner], ...once } });
}

const CONTROLS: [path: string, example: unknown, run: (body: Body, call: Call) => unknown][] = [
  [
    'faults',
    { name: 'START_RIDING', times: 1, code: 1, developer: 'U-0006', message: 'Refused by the tester' },
    (body, { world }) => {
      if (!body.name && !body.path) throw new Mistake('A fault needs a name or the beginning of a path');
      world.state.faults.push({ times: 1, ...body } as Fault);
    },
  ],
  [
    'spots',
    { kind: 'no-parking', lat: 37.49737, lng: 127.027722, radius: 50 },
    (body, { world }) => {
      if (Object.keys(body).length === 0) world.state.spots = [];
      else world.state.spots.push({ radius: 50, ...body } as Spot);
    },
  ],
  ['clock', { add: 200 }, setClock],
  ['riders/{mobile}', { expired: true }, setRider],
  ['vehicles/{no}', { battery: 12 }, setVehicle],
  [
    'documents',
    { type: 'live', version: '9.9', set: { 'SERVER_INFO^server_maintenance^doing': true } },
    ({ type, ...published }, { world }) => {
      if (typeof type !== 'string' || !isDocumentType(type)) throw new Mistake('There is no such document type');
      publish(world, type, Object.keys(published).length > 0 ? (published as Published) : undefined);
    },
  ],
  [
    'push',
    { when: 'foreground', message: { data: { pushTitle: 'Kivo', message: 'Hello' } } },
    ({ mobile, when, message }, { world }) => {
      const event = { push: { when, message } } as ServiceEvent;
      tell(world, mobile === undefined ? '' : riderOf(world, mobile).mobile, event, when === 'start');
    },
  ],
  ['device', { position: { lat: 37.49737, lng: 127.027722 }, permissions: { location: 'granted' } }, setDevice],
  [
    'reset',
    {},
    (_, { world }) => {
      world.state = seededState(world.time());
      world.files.clear();
      world.received = [];
      world.waiting = [];
      for (const listener of world.listeners) listener.send({ device: {} });
    },
  ],
];

export const controls: Control[] = CONTROLS.map(([path, example]) => ({
  path: `/tester/${path.replace('{mobile}', '01012345678').replace('{no}', '123456')}`,
  example,
}));

export const testerRoutes: Route[] = CONTROLS.map(([path, , run]) => control(path, run));

export const eventRoutes: Route[] = [
  route('GET /push/events', 'PUSH_EVENTS', ({ world, request }) => ({
    status: 200,
    stream: (send) => listen(world, { token: request.query.token ?? '', send }),
  })),
];
