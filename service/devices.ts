import type { DeviceSettings, ServiceEvent } from '../src/platform/tester/types';
import { CITIES } from './places';
import { findRider } from './riders';
import { route, type Route } from './route';
import type { Listener, World } from './world';

/** As long as a text message takes. By then the page for its code has opened. */
const MESSAGE_TRAVELS = 2500;

const isDeviceOf = (world: World, mobile: string, token: string) =>
  mobile === '' || (findRider(world, mobile)?.devices ?? []).includes(token);

/** What holds for all devices, with what was set for those of a rider over it. */
export const deviceSettings = ({ state, isTrial }: World, mobile = ''): DeviceSettings => ({
  ...(isTrial && { places: Object.values(CITIES) }),
  ...state.devices[''],
  ...state.devices[mobile],
});

/** Sends an event to the devices of a rider, or to all; one that nobody hears is kept for the next that listens. */
export function tell(world: World, mobile: string, event: ServiceEvent, atStart = false): void {
  const listeners = [...world.listeners].filter((listener) => isDeviceOf(world, mobile, listener.token));
  if (atStart || listeners.length === 0) world.waiting.push({ mobile, event });
  else for (const listener of listeners) listener.send(event);
}

/**
 * Whoever tries Kivo gets no text message, so the code types itself, as phones do it with those that arrive. Before the
 * login nothing tells the devices apart; one that waits for no code ignores it.
 */
export function bringCode(world: World, code: string): void {
  if (!world.isTrial) return;
  const message = { data: { script: 'VERIFY_CODE', datas: JSON.stringify({ code }) } };
  world.later(() => {
    const event: ServiceEvent = { push: { when: 'foreground', message } };
    for (const listener of world.listeners) listener.send(event);
  }, MESSAGE_TRAVELS);
}

function settingsFor(world: World, token: string): DeviceSettings {
  const owners = Object.keys(world.state.devices).filter((mobile) => isDeviceOf(world, mobile, token));
  return owners.reduce((all, mobile) => ({ ...all, ...world.state.devices[mobile] }), deviceSettings(world));
}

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

export const eventRoutes: Route[] = [
  route('GET /push/events', 'PUSH_EVENTS', ({ world, request }) => ({
    status: 200,
    stream: (send) => listen(world, { token: request.query.token ?? '', send }),
  })),
];
