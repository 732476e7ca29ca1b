/*
 * Lets a tester steer the made-up world by POST requests: faults, clock, riders, vehicles,
 * documents, pushes and the device. Each entry of CONTROLS describes one control, and from it come
 * both its route and the example that `controls` offers. A request passes the origin check, the
 * check for a JSON record and, where the entry has `fields`, the field check before its `run`
 * changes world.state or tells the listeners. Bad input is thrown as a Mistake and becomes an
 * answer with the status 400.
 */
import { isRecord } from '../src/foundation/values';
import type { ServiceEvent } from '../src/platform/tester/types';
import { addressOf } from './api';
import {
  anything,
  check,
  either,
  flag,
  knowsOnly,
  Mistake,
  number,
  oneOf,
  record,
  recordOf,
  text,
  type Fields,
} from './controlFields';
import { deviceSettings, tell } from './devices';
import { DOCUMENT_TYPES, publish } from './documents';
import type { Form } from './forms';
import { json, text as plainText, type Answer } from './http';
import { firstState } from './newWorld';
import type { Control } from './overview';
import { toPlace, type Spot } from './places';
import { accountOf, findRider, type Rider } from './riders';
import { route, type Call, type Route } from './route';
import { VEHICLE_FIELDS, vehicleNumbers } from './vehicles';
import { now, type Fault, type Published, type World } from './world';

type Body = Record<string, unknown>;

/** Anybody can have a name of his lead to this computer, and his page then passes for ours. An address is nobody's. */
const BY_ADDRESS = /^http:\/\/(?:localhost|[\d.]+|\[[\da-f:]+\])(?::\d+)?$/;

/**
 * Wraps `run` into a route, so that a control only has to change the world and may return nothing,
 * which is answered as an empty record.
 */
const control = (path: string, run: (body: Body, call: Call) => unknown): Route =>
  route(`POST /tester/${path}`, 'TESTER', (call): Answer => {
    const { origin } = call.request.headers;
    // Browsers send the origin with a POST from a page. It must be a numeric address or localhost
    // and also equal the address of this request; a request without an origin passes.
    const isOurs = !origin || (BY_ADDRESS.test(origin) && origin === addressOf(call.request));
    if (!isOurs) return plainText('Only this page may do that', undefined, 403);
    const body = call.request.json;
    if (!isRecord(body)) return plainText('Send a JSON record', undefined, 400);
    try {
      return json(run(body, call) ?? {});
    } catch (error) {
      // Only a Mistake is the sender's fault and shows its message. Other errors go on to the
      // caller of the route.
      if (error instanceof Mistake) return plainText(error.message, undefined, 400);
      throw error;
    }
  });

/**
 * Throws for an unknown number, so callers that ask for the rider first leave the world unchanged
 * in that case.
 */
function riderOf(world: World, mobile: unknown): Rider {
  const rider = findRider(world, String(mobile));
  if (!rider) throw new Mistake(`No rider has the number ${String(mobile)}`);
  return rider;
}

/**
 * `ahead` and `stoppedAt` are in seconds, while world.time() is in milliseconds. One body may both
 * move and stop the clock; the move comes first.
 */
function setClock(body: Body, { world }: Call) {
  const { clock } = world.state;
  if (typeof body.add === 'number') clock.ahead += body.add;
  // A second stop keeps the first moment, otherwise the stopped clock would jump.
  if (body.stopped === true) clock.stoppedAt ??= world.time() / 1000;
  if (body.stopped === false && clock.stoppedAt !== null) {
    // Takes the length of the pause off. With 200 ahead, stopped at 1000 and started at 1060,
    // `ahead` becomes 140, and 1060 + 140 is again 1000 + 200.
    clock.ahead -= world.time() / 1000 - clock.stoppedAt;
    clock.stoppedAt = null;
  }
  return { now: now(world) };
}

/** Any value is taken, wrong ones too: the app must bear them. */
function setRider(body: Body, { world, path }: Call) {
  // These two are commands and no fields of the rider, so they must not reach the loop below.
  const { expired, tester, ...fields } = body;
  const rider = riderOf(world, path.mobile);
  const { over: _, ...own } = rider;
  // Names are checked before the first change. Those of the account count too, although the rider
  // itself may not have them.
  knowsOnly(body, ['expired', 'tester', ...new Set(Object.keys({ ...own, ...accountOf(world, rider) }))]);
  if (expired === true) rider.loggedIn = false;
  if (tester === true) world.state.testers[rider.mobile] = { description: 'tester' };
  if (tester === false) delete world.state.testers[rider.mobile];
  for (const [key, value] of Object.entries(fields)) {
    const known = (own as Body)[key];
    // A value of the fitting type replaces the rider's own, so the service goes on working with
    // it. Anything else is laid into `over`: where a number is held, 5 replaces it but '5' goes to
    // `over`, and so do names that only the account has.
    if (key in own && (known === null || typeof known === typeof value)) Object.assign(rider, { [key]: value });
    else rider.over[key] = value;
  }
}

function setVehicle(fields: Body, { world, path }: Call) {
  const no = Number(path.no);
  // A path that is no number becomes NaN, which is not in the list either.
  if (!vehicleNumbers().includes(no)) throw new Mistake(`There is no vehicle ${path.no}`);
  knowsOnly(fields, VEHICLE_FIELDS);
  const known = world.state.vehicles[no];
  // Earlier overrides stay unless they are named again: battery 12 survives a later body that sets
  // another field. A vehicle without an entry starts from an empty one.
  world.state.vehicles[no] = { ...known, over: { ...known?.over, ...fields } };
}

const PERMISSION = oneOf('granted', 'denied', 'blocked');

const DEVICE_FIELDS = {
  mobile: text,
  link: text,
  state: oneOf('active', 'background'),
  permissions: recordOf({ location: PERMISSION, camera: PERMISSION, bluetooth: PERMISSION, notification: PERMISSION }),
  position: either(oneOf('none', 'silent'), recordOf({ lat: number, lng: number, mocked: flag })),
};

/**
 * Only the permissions and the position are kept in `settings`; the link and the state travel once
 * with the event.
 */
function setDevice({ mobile, link, state, ...settings }: Body, { world }: Call) {
  const owner = mobile === undefined ? '' : riderOf(world, mobile).mobile;
  // Three cases: settings are merged into the kept ones, a body with none of these fields forgets
  // them, and a link or state alone leaves them as they are.
  const keeps = Object.keys(settings).length > 0;
  if (keeps) world.state.devices[owner] = { ...world.state.devices[owner], ...settings };
  else if (link === undefined && state === undefined) delete world.state.devices[owner];
  // Read after the change, so that the listeners get the new settings.
  const device = { ...deviceSettings(world, owner), link, state };
  tell(world, owner, { device } as ServiceEvent);
}

type TesterControl = {
  path: string;
  example: Body;
  /** Bodies that the page fills in by one press, by what they do. */
  ready?: Record<string, Body>;
  /** What its body may hold; without it `run` looks for itself. */
  fields?: Fields;
  needs?: string[];
  /**
   * `requests` holds the names of the requests the service answers; the faults control compares
   * with it.
   */
  run: (body: Body, call: Call, requests: string[]) => unknown;
};

const REFUSED = { name: 'START_RIDING', times: 1, code: 1, message: 'Refused by the tester' };

const CONTROLS: TesterControl[] = [
  {
    path: 'faults',
    example: REFUSED,
    ready: {
      'Refuse it': REFUSED,
      'Answer late': { name: 'START_RIDING', times: 1, delay: 8000 },
      'Lose the answer': { name: 'START_RIDING', times: 1, drop: 'after' },
      'Lose the answer for good': { name: 'START_RIDING', times: 1, drop: 'after', forGood: true },
      'Lose the answer for good, do it later': {
        name: 'START_RIDING',
        times: 1,
        drop: 'late',
        delay: 4000,
        forGood: true,
      },
      'Lose the request for good': { name: 'START_RIDING', times: 1, drop: 'before', forGood: true },
    },
    fields: {
      name: text,
      path: text,
      times: number,
      code: number,
      developer: text,
      message: text,
      status: number,
      response: anything,
      next_action: record,
      delay: number,
      drop: oneOf('before', 'after', 'late'),
      forGood: flag,
    },
    // A name must be one of the known requests, since a misspelt one would wait for a request that
    // never comes. The beginning of a path is taken unchecked. `times` is 1 unless the body sets
    // it.
    run(body, { world }, requests) {
      if (!body.name && !body.path) throw new Mistake('A fault needs a name or the beginning of a path');
      const name = body.name as string | undefined;
      if (name && !requests.includes(name)) throw new Mistake(`No request is called "${name}"`);
      world.state.faults.push({ times: 1, ...body } as Fault);
    },
  },
  {
    path: 'form',
    example: { form: 'lean' },
    ready: {
      'Leave out what may be absent': { form: 'lean' },
      'Write numbers and records as text': { form: 'texts' },
      'Answer in full': {},
    },
    fields: { form: oneOf('lean', 'texts') },
    // An empty body sets undefined, which takes the chosen form back.
    run({ form }, { world }) {
      world.state.form = form as Form | undefined;
    },
  },
  {
    path: 'spots',
    example: { kind: 'no-parking', lat: 37.49737, lng: 127.027722, radius: 50 },
    fields: { kind: oneOf('no-parking', 'return-fee', 'towing'), lat: number, lng: number, radius: number },
    // An empty body removes the spots, any other adds one, with a radius of 50 unless it names its
    // own.
    run(body, { world }) {
      if (Object.keys(body).length === 0) world.state.spots = [];
      else if (!body.kind || !toPlace(body as Record<string, string>))
        throw new Mistake('A spot needs kind, lat and lng');
      else world.state.spots.push({ radius: 50, ...body } as Spot);
    },
  },
  { path: 'clock', example: { add: 200 }, fields: { add: number, stopped: flag }, run: setClock },
  { path: 'riders/{mobile}', example: { expired: true }, run: setRider },
  { path: 'vehicles/{no}', example: { battery: 12 }, run: setVehicle },
  {
    path: 'documents',
    example: { type: 'live', version: '9.9', set: { 'SERVER_INFO^server_maintenance^doing': true } },
    fields: { type: oneOf(...DOCUMENT_TYPES), version: text, set: record, broken: flag },
    needs: ['type'],
    // With nothing but the type, undefined is published in place of an empty record.
    run({ type, ...published }, { world }) {
      publish(
        world,
        type as (typeof DOCUMENT_TYPES)[number],
        Object.keys(published).length > 0 ? (published as Published) : undefined,
      );
    },
  },
  {
    path: 'push',
    example: {
      when: 'foreground',
      message: { notification: { title: 'Kivo', body: 'Hello' }, data: { menuKey: 'AllNoticeList' } },
    },
    fields: { mobile: text, when: oneOf('foreground', 'opened', 'start'), message: record },
    needs: ['when', 'message'],
    run({ mobile, when, message }, { world }) {
      const event = { push: { when, message } } as ServiceEvent;
      tell(world, mobile === undefined ? '' : riderOf(world, mobile).mobile, event, when === 'start');
    },
  },
  {
    path: 'device',
    example: { position: { lat: 37.49737, lng: 127.027722 }, permissions: { location: 'granted' } },
    fields: DEVICE_FIELDS,
    run: setDevice,
  },
  {
    path: 'reset',
    example: {},
    fields: {},
    // `files`, `received` and `waiting` lie outside the state and are emptied separately.
    // Listeners stay connected, so they are told the settings of the new state.
    run(_, { world }) {
      world.state = firstState(world.time());
      world.files.clear();
      world.received = [];
      world.waiting = [];
      for (const listener of world.listeners) listener.send({ device: deviceSettings(world) });
    },
  },
];

/**
 * Fills the placeholders with sample values, so the paths can be called as they stand:
 * 'vehicles/{no}' becomes '/tester/vehicles/123456'.
 */
export const controls: Control[] = CONTROLS.map(({ path, example, ready = {} }) => ({
  path: `/tester/${path.replace('{mobile}', '01012345678').replace('{no}', '123456')}`,
  example,
  ready,
}));

/** `requests` are the names of all that the service answers. */
export const testerRoutes = (requests: string[]): Route[] => [
  ...CONTROLS.map(({ path, fields, needs, run }) =>
    control(path, (body, call) => {
      // Runs before `run`, which therefore casts the values without looking again. Controls
      // without `fields` compare the names themselves.
      if (fields) check(body, fields, needs);
      return run(body, call, requests);
    }),
  ),
  control('{path*}', (_, { path }) => {
    // Thrown inside a control, so it is answered with the status 400 and the list of paths.
    throw new Mistake(`There is no control "${path.path}"; there are: ${CONTROLS.map((one) => one.path).join(', ')}`);
  }),
];
