import { startService } from './server';

const port = Number(process.env.PORT ?? 4010);

startService({ port, host: process.env.HOST, state: process.env.STATE }).then(
  (service) => {
    console.log(`Kivo service: ${service.url}`);
    const stop = () => void service.close().then(() => process.exit(0));
    process.on('SIGINT', stop);
    process.on('SIGTERM', stop);
  },
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. Choose another one with PORT.` : error);
    process.exit(1);
  },
);
