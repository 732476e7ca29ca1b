/*
 * Starts the service from the environment's settings, prints how to reach it and log in, and
 * closes it on SIGINT or SIGTERM. If the start fails, it prints the reason and exits with 1.
 */
import { networkInterfaces } from 'node:os';
import { READY_RIDERS } from './firstRiders';
import { startService } from './server';

const port = Number(process.env.PORT ?? 4010);
const host = process.env.HOST;

/** How devices in the same network reach this computer. */
const ownAddresses = () =>
  Object.values(networkInterfaces()).flatMap((list = []) =>
    list.filter(({ family, internal }) => family === 'IPv4' && !internal).map(({ address }) => address),
  );

startService({ port, host, state: process.env.STATE, isTrial: true }).then(
  (service) => {
    console.log(`Kivo service: ${service.url}`);
    // This host listens on all IPv4 interfaces, so the computer's own addresses work from other
    // devices.
    if (host === '0.0.0.0') {
      for (const address of ownAddresses()) console.log(`For phones: http://${address}:${service.port}`);
      console.log(`For Android's emulator: http://10.0.2.2:${service.port}`);
      console.log('Everybody in this network can read and use its page.');
    }
    console.log(`Log in as ${READY_RIDERS}, and ride 123456. Other numbers sign up with the code 1234.`);
    // The process exits only after close has finished.
    const stop = () => void service.close().then(() => process.exit(0));
    process.on('SIGINT', stop);
    process.on('SIGTERM', stop);
  },
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. Choose another one with PORT.` : error);
    process.exit(1);
  },
);
