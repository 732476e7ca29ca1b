import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

type Os = 'android' | 'ios';
/** By native module or view, the names that its own sources hold. */
type Known = Record<string, string[]>;

const SKIPPED = /(^|\/)(__tests__|__mocks__|node_modules|build|dist|lib|local-maven-repo|prebuilds)\//;

const sources = (folder: string, ending: RegExp): string[] =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((name) => ending.test(name) && !SKIPPED.test(name))
        .map((name) => readFileSync(path.join(folder, name), 'utf8'))
    : [];

const found = (text: string, pattern: RegExp) => Array.from(text.matchAll(pattern), (match) => match[1]);

const packages = () =>
  readdirSync('node_modules').flatMap((name) =>
    name.startsWith('@')
      ? readdirSync(`node_modules/${name}`).map((part) => `node_modules/${name}/${part}`)
      : `node_modules/${name}`,
  );

/** Methods that answer later: whoever calls one waits for it, or catches what it throws. */
const promised = new Set<string>();
const notePromises = (text: string, pattern: RegExp) => found(text, pattern).forEach((name) => promised.add(name));

/** Expo's modules, and the app's own, name what they offer in the language of the phone. */
function expoModules(os: Os): Known {
  const known: Known = {};
  const folders = [
    ...packages().filter((name) => /\/expo(-|$)/.test(name)),
    ...readdirSync('modules').map((name) => `modules/${name}`),
  ];
  for (const folder of folders) {
    for (const text of sources(`${folder}/${os}`, os === 'android' ? /\.kt$/ : /\.swift$/)) {
      const [given] = found(text, /\bName\(("?\w+)/g);
      const name = given?.startsWith('"') ? given.slice(1) : found(text, new RegExp(`\\b${given} = "(\\w+)"`, 'g'))[0];
      if (name) known[name] = [...found(text, /"(\w+)"/g), ...found(text, /\bClass\((?:"\w+", *)?(\w+)/g)];
      notePromises(text, /AsyncFunction(?:<[^(]*>)?\("(\w+)"/g);
    }
  }
  return known;
}

/** React Native and the libraries built on it describe their modules in files of types. */
function reactModules(os: Os): Known {
  const known: Known = {};
  const types = os === 'android' ? /Native\w*(?<!IOS)\.(js|ts)$/ : /Native\w*(?<!Android)\.(js|ts)$/;
  for (const folder of packages()) {
    if (!/react-native/.test(folder)) continue;
    for (const text of sources(`${folder}/src`, types)) {
      const [name] = found(text, /TurboModuleRegistry\.get(?:Enforcing)?<\w+>\(\s*'(\w+)'/g);
      if (name) known[name] = found(text, /^\s*[+-]?(?:readonly )?(\w+)\??\s*[:(<]/gm);
      notePromises(text, /^\s*[+-]?(?:readonly )?(\w+)\??\s*[:(][^;]*?Promise</gm);
    }
  }
  return known;
}

/** What every view of React Native takes. */
const commonProps = (os: Os) => [
  'style',
  ...found(
    readFileSync(`node_modules/react-native/Libraries/NativeComponent/BaseViewConfig.${os}.js`, 'utf8'),
    /(\w+)[:,]/g,
  ),
];

/** Views of libraries: newer ones are described in types, older ones in the macros of their iPhone half. */
export function nativeViews(os: Os): Known {
  const known: Known = {};
  const common = commonProps(os);
  for (const folder of packages()) {
    if (!/react-native-/.test(folder)) continue;
    for (const text of sources(`${folder}/src`, /\.ts$/)) {
      const [name] = found(text, /codegenNativeComponent<\w+>\(\s*'(\w+)'/g);
      if (name) known[name] = [...common, ...found(text, /^\s*(\w+)\??:/gm)];
    }
    if (os === 'android') continue;
    for (const text of sources(`${folder}/ios`, /Manager\.mm?$/)) {
      const [name] = found(text, /@implementation (\w+)Manager/g);
      const props = found(text, /RCT_(?:EXPORT|REMAP)_VIEW_PROPERTY\((\w+)/g);
      if (name && props.length > 0) known[name] = [...(known[name] ?? common), ...props];
    }
  }
  return known;
}

export const nativeModules = (os: Os): { known: Known; promised: Set<string> } => ({
  known: { ...reactModules(os), ...expoModules(os) },
  promised,
});
