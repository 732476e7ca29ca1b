/**
 * Plays random lives, and shortens those that fail:
 * npm run lives -- [100] [processes=4] [from=1]
 * npm run lives -- .cache/lives/17.json    plays one of them again, tells each step and paints where it ends
 */
import { fork } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { build } from '../../../tools/build';
import { paint } from '../paint';
import { newLife, type Life } from './life';
import { play } from './play';
import { shorten } from './shorten';

const FOLDER = path.resolve('.cache/lives');

type Job = { life: Life; wrong?: string[] };

/** In a process of its own: plays what it is sent. With what was wrong it is to be shortened. */
function work(): void {
  process.on('disconnect', () => process.exit());
  process.on('message', ({ life, wrong }: Job) => {
    const done = wrong ? shorten(life, wrong[0]!) : play(life);
    void done.then((found) => process.send!({ life, wrong: found }));
  });
}

/** Hands each process the next job as soon as it is free. */
function workOff(jobs: Job[], processes: number, tell: (job: Required<Job>) => void): Promise<void[]> {
  const one = () =>
    new Promise<void>((done, fail) => {
      const worker = fork(__filename, ['worker'], { execArgv: [...process.execArgv, '--max-old-space-size=1500'] });
      const next = () => {
        const job = jobs.shift();
        if (job) worker.send(job);
        else worker.disconnect();
      };
      worker.on('message', (job: Required<Job>) => {
        tell(job);
        next();
      });
      worker.on('exit', (code) => (code ? fail(new Error('A process that played lives has ended')) : done()));
      next();
    });
  return Promise.all(Array.from({ length: Math.min(processes, jobs.length) }, one));
}

async function playAgain(file: string): Promise<void> {
  const life = JSON.parse(readFileSync(file, 'utf8')) as Life;
  const wrong = await play(life, async (text, { phone, service }) => {
    console.log(`${(service.clock.age() / 1000).toFixed(1).padStart(7)} s  ${text}`);
    console.log(`           ${phone.inSight().slice(-12).join(' | ')}`);
    const picture = await paint(phone.placed(), phone.device, phone.keyboard(), service.load);
    writeFileSync(file.replace('json', 'png'), picture.toBuffer('image/png'));
  });
  console.log(wrong.length ? `Not true: ${wrong.join('; ')}` : 'All is well.');
  console.log(file.replace('json', 'png'));
}

async function main(): Promise<void> {
  const given = process.argv.slice(2);
  const named = (name: string, usual: number) =>
    Number(given.find((one) => one.startsWith(`${name}=`))?.slice(name.length + 1) ?? usual);
  await Promise.all([
    build({ platform: 'android', development: false }),
    build({ platform: 'ios', development: false }),
  ]);
  const file = given.find((one) => one.endsWith('.json'));
  if (file) return playAgain(file);

  const count = Number(given.find((one) => /^\d+$/.test(one)) ?? 100);
  const processes = named('processes', Math.ceil(availableParallelism() / 2));
  const from = named('from', Math.floor(Date.now() / 1000) % 1e6);
  const started = Date.now();
  const failed: Job[] = [];
  const lives = Array.from({ length: count }, (_, place) => ({ life: newLife(from + place) }));
  await workOff(lives, processes, (job) => {
    if (!job.wrong.length) return;
    failed.push(job);
    console.log(`${job.life.seed}, who ${job.life.kind}, on ${job.life.os}: ${job.wrong.join('; ')}`);
  });
  console.log(
    `${count} lives from ${from} on in ${Math.round((Date.now() - started) / 1000)} s, ${failed.length} failed.`,
  );
  if (!failed.length) return;

  mkdirSync(FOLDER, { recursive: true });
  await workOff([...failed], processes, ({ life, wrong }) => {
    const place = path.join(FOLDER, `${life.seed}.json`);
    writeFileSync(place, JSON.stringify(life, undefined, 1));
    console.log(`\n${life.seed}, who ${life.kind}, on ${life.os}: ${wrong.join('; ')}`);
    for (const { what, with: how, wait } of life.steps ?? [])
      console.log(`  ${what} ${JSON.stringify(how) ?? ''}, ${wait} ms`);
    console.log(`  npm run lives -- ${path.relative('.', place)}`);
  });
  process.exitCode = 1;
}

if (process.argv[2] === 'worker') work();
else void main();
