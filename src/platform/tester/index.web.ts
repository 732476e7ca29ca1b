import { DEVELOPMENT, SERVICE_ADDRESS } from '../../foundation/settings';
import type { DeviceSettings, ServiceEvent } from './types';

type Listener = (event: ServiceEvent) => void;

/** One that does not run says so at once. This is for a host that says nothing; a busy computer takes seconds, too. */
const PATIENCE = 10_000;
const TOKEN_KEY = 'kivo.pushToken';

const listeners = new Set<Listener>();
const atStart: ServiceEvent[] = [];
let settings: DeviceSettings = {};
let begun: Promise<void> | undefined;

let token: string | null = null;

/** The address of this browser for push messages; it stays the same over reloads. */
export function browserToken(): string {
  if (!DEVELOPMENT) return '';
  try {
    token = localStorage.getItem(TOKEN_KEY) ?? token;
    if (!token) localStorage.setItem(TOKEN_KEY, (token = `browser-${crypto.randomUUID()}`));
  } catch {
    // A browser that keeps nothing is another one after each reload.
  }
  return (token ??= `browser-${crypto.randomUUID()}`);
}

function begin(): Promise<void> {
  return (begun ??= new Promise((resolve) => {
    if (!DEVELOPMENT) return resolve();
    const stream = new EventSource(`${SERVICE_ADDRESS}/push/events?token=${encodeURIComponent(browserToken())}`);
    let started = false;
    const start = () => {
      started = true;
      resolve();
    };
    setTimeout(start, PATIENCE);
    stream.addEventListener('error', start);
    stream.addEventListener('message', ({ data }: MessageEvent<string>) => {
      const event = JSON.parse(data) as ServiceEvent;
      if (!started) atStart.push(event);
      if ('device' in event) {
        settings = event.device;
        start();
      }
      for (const listener of listeners) listener(event);
    });
  }));
}

/** The settings that a tester made; empty in a release. */
export async function testerSettings(): Promise<DeviceSettings> {
  await begin();
  return settings;
}

/** The events that the stream began with. */
export async function startEvents(): Promise<readonly ServiceEvent[]> {
  await begin();
  return atStart;
}

/** Later events. */
export function onServiceEvent(listener: Listener): () => void {
  void begin();
  listeners.add(listener);
  return () => listeners.delete(listener);
}
