import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { TEST_CRYPTO_KEY } from '../src/foundation/settings';
import { checkHosts, readSettings, withoutHosts } from './settings.cjs';

export const ROOT = path.resolve(__dirname, '..');

/** Everything that a bundle can be made of. Tests, the service and the tools do not count. */
const SOURCES = [
  'index.ts',
  'app.json',
  'app.config.js',
  'metro.config.js',
  'package.json',
  'package-lock.json',
  'public',
  'modules',
  'OvRNLibrary',
  'src',
  'tools/build.ts',
];

export interface Build {
  platform: 'web' | 'android' | 'ios';
  development: boolean;
}

const PLATFORMS = { web: 'the browser', android: 'Android', ios: 'iOS' };

function filesOf(place: string): string[] {
  if (!existsSync(place)) return [];
  if (statSync(place).isFile()) return [place];
  return readdirSync(place, { withFileTypes: true })
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => (/\.test\.tsx?$|^node_modules$/.test(entry.name) ? [] : filesOf(path.join(place, entry.name))));
}

/** The release for browsers is what riders get. All others are played here, with the local service. */
const settingsFor = ({ platform, development }: Build) =>
  platform === 'web' && !development
    ? readSettings()
    : { EXPO_PUBLIC_KIVO_CRYPTO_KEY: TEST_CRYPTO_KEY, ...withoutHosts(process.env), EXPO_NO_DOTENV: '1' };

function fingerprint(build: Build): string {
  const hash = createHash('sha256').update(JSON.stringify(build));
  for (const [name, value] of Object.entries(settingsFor(build)).sort(([a], [b]) => (a < b ? -1 : 1))) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\n`);
  }
  for (const file of SOURCES.flatMap((source) => filesOf(path.join(ROOT, source)))) {
    hash.update(`${path.relative(ROOT, file)}\n`).update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** The highest quality takes twice as long for two hundredths less. */
const BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } };

/** What shrinks lies there packed as well: on a bad network every byte counts, and web servers send such files as they are. */
export async function pack(folder: string): Promise<void> {
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  await Promise.all(
    names.map(async (name) => {
      if (!/\.(js|json|svg|ttf|wasm)$/.test(name)) return;
      const file = path.join(folder, name);
      const bytes = readFileSync(file);
      writeFileSync(`${file}.br`, await promisify(brotliCompress)(bytes, BROTLI));
      writeFileSync(`${file}.gz`, await promisify(gzip)(bytes));
    }),
  );
}

async function run(command: string, options: string[], env = process.env): Promise<void> {
  const child = spawn(command, options, { cwd: ROOT, env });
  let output = '';
  child.stdout.on('data', (data) => (output += data));
  child.stderr.on('data', (data) => (output += data));
  const code = await new Promise<number | null>((resolve, reject) => child.on('error', reject).on('close', resolve));
  if (code !== 0) throw new Error(output);
}

const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin',
  linux: 'linux64-bin',
  win32: 'win64-bin',
};

/** Phones get their bundle compiled. Here it stays as it is, so that the tests can run it, but it must compile. */
async function checkCompiling(folder: string): Promise<void> {
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const bundle = names.find((name) => name.startsWith('_expo') && name.endsWith('.js'))!;
  const compiler = path.join(
    ROOT,
    'node_modules/hermes-compiler/hermesc',
    COMPILERS[process.platform] ?? '',
    'hermesc',
  );
  // The compiler takes away what stands where it writes. As root that would be `/dev/null`, for the whole computer.
  const compiled = path.join(folder, 'compiled.hbc');
  await run(compiler, ['-O0', '-w', '-emit-binary', '-out', compiled, path.join(folder, bundle)]);
  rmSync(compiled);
}

const TRIES = 20;

/** Another build may put its own folder in the same place at the same moment: the last one stays. */
export function putInPlace(fresh: string, folder: string): void {
  const old = `${fresh}.old`;
  for (let tries = 1; ; tries++) {
    try {
      if (existsSync(folder)) renameSync(folder, old);
      renameSync(fresh, folder);
      return;
    } catch (error) {
      if (tries === TRIES) throw error;
    } finally {
      rmSync(old, { recursive: true, force: true });
    }
  }
}

/**
 * Makes the optimised bundle unless the one that lies there is of the same sources, and answers its folder. The folder
 * appears whole or not at all, so an interrupted build is simply made again.
 */
export async function build(wanted: Build): Promise<string> {
  const name = wanted.development ? `${wanted.platform}-development` : wanted.platform;
  const folder = path.join(ROOT, 'dist', name);
  const mark = path.join(folder, '.sources');
  const sources = fingerprint(wanted);
  if (existsSync(mark) && readFileSync(mark, 'utf8') === sources) return folder;

  const settings = settingsFor(wanted);
  checkHosts(settings);
  console.log(`Building for ${PLATFORMS[wanted.platform]} …`);
  const fresh = `${folder}.new-${process.pid}`;
  const env: NodeJS.ProcessEnv = { ...settings, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
  if (wanted.development) env.EXPO_PUBLIC_KIVO_DEVELOPMENT = '1';
  else delete env.EXPO_PUBLIC_KIVO_DEVELOPMENT;
  const expo = path.join(ROOT, 'node_modules', 'expo', 'bin', 'cli');
  const options = ['export', '-p', wanted.platform, '--output-dir', fresh];
  const isPhone = wanted.platform !== 'web';
  if (isPhone) options.push('--no-bytecode', '--no-minify');
  try {
    await run(process.execPath, [expo, ...options], env);
    await (isPhone ? checkCompiling(fresh) : pack(fresh));
  } catch (error) {
    rmSync(fresh, { recursive: true, force: true });
    throw new Error(`The ${name} build failed:\n${(error as Error).message}`, { cause: error });
  }
  writeFileSync(path.join(fresh, '.sources'), sources);
  putInPlace(fresh, folder);
  return folder;
}
