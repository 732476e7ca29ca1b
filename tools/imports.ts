/**
 * Checks which way imports go: from a higher layer to a lower one, never in a circle. Every rule is checked once as
 * phones resolve the files and once as the browser does, because a circle can pass through a `.web` file alone.
 * Type-only imports are free: nothing of them is left at run time. Nor may app functions be called by a name that the
 * compiler does not check.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { ROOT } from './build';

interface Layer {
  folder: string;
  /** What to do instead of importing this layer from below. */
  instead: string;
}

const REGISTER =
  'let the higher module register a function at start, or run an app function with `app` of src/foundation/appFunctions.';

/** Bottom to top. */
const LAYERS: Layer[] = [
  { folder: 'src/foundation/settings.ts', instead: 'hand the value in.' },
  { folder: 'src/res', instead: REGISTER },
  { folder: 'src/platform', instead: REGISTER },
  { folder: 'src/foundation', instead: REGISTER },
  { folder: 'src/texts', instead: 'look texts up with APP_TEXT of src/foundation/words/texts.' },
  { folder: 'src/script-data', instead: 'read settings with GetScriptData of src/foundation/scriptDocument.' },
  { folder: 'OvRNLibrary/src/common', instead: REGISTER },
  { folder: 'src/navigation', instead: 'the toolkit reaches navigation through its host record.' },
  { folder: 'src/api', instead: REGISTER },
  { folder: 'src/script', instead: 'run app functions with `app` of src/foundation/appFunctions.' },
  { folder: 'src/forms', instead: REGISTER },
  { folder: 'src/map', instead: REGISTER },
  { folder: 'src/riding', instead: REGISTER },
  { folder: 'src/account', instead: REGISTER },
  { folder: 'src/payments', instead: REGISTER },
  { folder: 'src/shell', instead: REGISTER },
  { folder: 'index.ts', instead: 'index.ts joins everything and is imported by nothing.' },
];

/** Plain data: the local service and the exports run these under Node, without React Native. */
const PLAIN = ['src/texts', 'src/script-data'];

/** What lies here others use by its name, and the app does not; its development pages show it. */
const KEPT = /(^|\/)kept\//;
const MAY_USE_KEPT = /(^|\/)kept\/|^src\/shell\/development\//;

const level = (file: string) => LAYERS.findIndex(({ folder }) => file === folder || file.startsWith(`${folder}/`));

function sources(folder: string): string[] {
  return readdirSync(path.join(ROOT, folder), { withFileTypes: true }).flatMap((entry) => {
    const name = `${folder}/${entry.name}`;
    if (entry.isDirectory()) return entry.name === 'node_modules' ? [] : sources(name);
    return /\.tsx?$/.test(entry.name) && !/\.(test|d)\.tsx?$/.test(entry.name) ? [name] : [];
  });
}

interface Import {
  target: string;
  line: number;
  /** `import()` runs later, so it closes no circle at load; its direction counts all the same. */
  later: boolean;
}

const STATEMENT =
  /(?:^|\n)[ \t]*(?:import|export)\s+(?!type\b)(?:([^;'"]*?)\s+from\s+)?['"]([^'"]+)['"]|\b(import|require)\(\s*['"]([^'"]+)['"]\s*\)/g;

function importsOf(file: string): Import[] {
  const text = readFileSync(path.join(ROOT, file), 'utf8').replace(/\/\*[\s\S]*?\*\//g, (comment) =>
    comment.replace(/[^\n]/g, ' '),
  );
  const found: Import[] = [];
  for (const match of text.matchAll(STATEMENT)) {
    const [whole, names, fromStatement, call, fromCall] = match;
    const target = fromStatement ?? fromCall;
    const onlyTypes = names !== undefined && /^\{(\s*type\s[^,}]+,?)+\s*\}$/.test(names.trim());
    const typeOf = call === 'import' && /typeof\s+$/.test(text.slice(0, match.index));
    if (!target || onlyTypes || typeOf) continue;
    const line = text.slice(0, match.index + whole.length).split('\n').length;
    found.push({ target, line, later: call !== undefined });
  }
  return found;
}

function resolve(from: string, target: string, suffixes: string[]): string | undefined {
  if (!target.startsWith('.')) return undefined;
  const base = path.posix.join(path.posix.dirname(from), target);
  for (const stem of [base, `${base}/index`]) {
    for (const suffix of suffixes) {
      for (const extension of ['.ts', '.tsx']) {
        const file = stem + suffix + extension;
        if (existsSync(path.join(ROOT, file))) return file;
      }
    }
  }
  return undefined;
}

const problems = new Set<string>();

function check(platform: string, suffixes: string[], files: string[], imports: Map<string, Import[]>) {
  const graph = new Map<string, { file: string; line: number }[]>();
  for (const file of files) {
    const edges: { file: string; line: number }[] = [];
    for (const { target, line, later } of imports.get(file) ?? []) {
      const place = `${file}:${line}`;
      if (/^react-native|^expo/.test(target) && PLAIN.some((folder) => file.startsWith(folder))) {
        problems.add(`${place} imports ${target}. This folder is plain data that also runs under Node.`);
      }
      const found = resolve(file, target, suffixes);
      if (!found) continue;
      if (!later) edges.push({ file: found, line });
      if (KEPT.test(found) && !MAY_USE_KEPT.test(file)) {
        problems.add(`${place} imports ${found}, which is kept for others only. Move it to where the app needs it.`);
      }
      if (level(found) > level(file) && level(file) >= 0) {
        problems.add(`${place} imports ${found}, which lies higher. Instead, ${LAYERS[level(found)].instead}`);
      }
    }
    graph.set(file, edges);
  }

  const done = new Set<string>();
  const trail: string[] = [];
  const walk = (file: string) => {
    trail.push(file);
    for (const edge of graph.get(file) ?? []) {
      const start = trail.indexOf(edge.file);
      if (start >= 0) {
        const circle = [...trail.slice(start), edge.file].join(' → ');
        problems.add(
          `${file}:${edge.line} closes a circle (${platform}): ${circle}. Move what both need into a lower module.`,
        );
      } else if (!done.has(edge.file)) walk(edge.file);
    }
    trail.pop();
    done.add(file);
  };
  for (const file of files) if (!done.has(file)) walk(file);
}

const all = ['src', 'OvRNLibrary'].flatMap(sources).concat('index.ts');

// The compiler knows the names of `app`. Of a text it does not: a mistyped name would do nothing, and nobody would notice.
for (const file of all) {
  for (const [, name] of readFileSync(path.join(ROOT, file), 'utf8').matchAll(/\bExcuteAppFunction\(\s*'(\w+)'/g)) {
    problems.add(`${file} calls ${name} as text. Call app.${name}(…) of src/foundation/appFunctions.`);
  }
}

const imports = new Map(all.map((file) => [file, importsOf(file)]));
check(
  'phones',
  ['.native', '.android', '.ios', ''],
  all.filter((file) => !/\.web\.tsx?$/.test(file)),
  imports,
);
const browserFiles = all.filter(
  (file) =>
    (!/\.(native|android|ios)\.tsx?$/.test(file) && !all.includes(file.replace(/(\.web)?(\.tsx?)$/, '.web$2'))) ||
    /\.web\.tsx?$/.test(file),
);
check('browser', ['.web', ''], browserFiles, imports);

for (const problem of problems) console.error(problem);
if (problems.size > 0) process.exit(1);
