/*
 * Starts the local service and the app that talks to it, then prints where both are. Normally the
 * web app is built first and served from its folder; with --reload, Expo's bundler runs as a child
 * process instead. The service starts before the app is served in either case, because the app
 * needs its address. Signals, the bundler's exit and the loss of the parent process all lead to
 * the same orderly end.
 */
import { spawn } from 'node:child_process';
import { createServer } from 'node:http';
import path from 'node:path';
import { READY_RIDERS } from '../service/firstRiders';
import { startService, type Service } from '../service/server';
import { listen, serveApp } from './appServer';
import { build, ROOT } from './build';
import { withoutHosts } from './settings.cjs';

const APP_PORT = Number(process.env.APP_PORT ?? 4000);
const SERVICE_PORT = Number(process.env.PORT ?? 4010);

async function freePort(wanted: number): Promise<number> {
  const probe = createServer();
  const port = await listen(probe, wanted, 'localhost');
  // The probe has to be closed completely before the port is handed on, or the real server would
  // find it taken.
  await new Promise((resolve) => probe.close(resolve));
  return port;
}

function show(app: string, service: string) {
  console.log(`
  Kivo           ${app}
  Local service  ${service}

  You stand      in Seoul, or in Bangkok or Dallas if your browser is there. The local service takes you to each.
  Log in as      ${READY_RIDERS}. Any other number signs up.
  Ride           123456, in Bangkok 300001, in Dallas 200001

  Ctrl-C ends both.`);
}

/** The bundler's own server: a changed file shows at once. */
async function startWithReload(service: string) {
  const port = await freePort(APP_PORT);
  const expo = path.join(ROOT, 'node_modules', 'expo', 'bin', 'cli');
  // Later entries win, so the service given here replaces any other. With EXPO_NO_DOTENV, hosts in
  // .env files stay out as well.
  const child = spawn(process.execPath, [expo, 'start', '--port', String(port)], {
    cwd: ROOT,
    env: {
      ...withoutHosts(process.env),
      EXPO_NO_DOTENV: '1',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_PUBLIC_KIVO_DEVELOPMENT: '1',
      EXPO_PUBLIC_KIVO_SERVICE: service,
    },
    stdio: 'inherit',
  });
  child.on('exit', (code) => void end(code ?? 0));
  // Covers every way out through process.exit, so the bundler doesn't outlive this process.
  process.on('exit', () => child.kill());
  show(`http://localhost:${port}`, service);
}

/**
 * Stays undefined while the app is being built, when a signal may already call end.
 */
let service: Service | undefined;

/** What the service has just changed is not in its file yet. */
async function end(code = 0) {
  await service?.close();
  process.exit(code);
}

async function main() {
  const reload = process.argv.includes('--reload');
  const folder = reload ? '' : await build({ platform: 'web', development: true });
  const { HOST: host, STATE: state } = process.env;
  service = await startService({ port: await freePort(SERVICE_PORT), host, state, isTrial: true });
  if (reload) await startWithReload(service.url);
  else show((await serveApp(folder, service.url, APP_PORT)).url, service.url);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => void end());

// npm hands a TERM on to the shell between it and this process, and the shell keeps it to itself.
const parent = process.ppid;
// The parent's number changes once the parent is gone, which is noticed within about half a
// second. The timer alone doesn't keep the process running.
setInterval(() => process.ppid === parent || void end(), 500).unref();

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
