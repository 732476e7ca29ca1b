/** Ratios that keep the screens drawn from script data quick, however large the document grows. */
import { GetScriptData, SetScriptDocument, SetScriptValueResolver } from '../../src/foundation/scriptDocument';
import { CloneScript } from '../../src/foundation/values';
import { MergeScript } from '../../src/script/engine/copy';
import { evaluateExpression } from '../../src/script/engine/expression';
import { GetDynamicFunction, ParseValueFromData, UseFunctionSurroundings } from '../../src/script/engine/functions';
import { GetDynamicValue, UseValueSources } from '../../src/script/engine/values';
import { compare } from './shared/compare';

/**
 * Gives a task that does the work many times, as a single run is too short to time.
 */
const repeat = (times: number, task: () => unknown) => () => {
  for (let count = 0; count < times; count++) task();
};

// Fixed answers, so that only the engine is measured and no storage or device. They have to be set
// before the first comparison below starts.
UseValueSources({
  userField: () => 1,
  storageValue: () => 1,
  cacheValue: () => 1,
  localText: () => 'text',
  tableText: () => 'text',
  dateText: String,
  language: () => 'KO',
  serviceCountry: () => 'KR',
  platform: () => 'android',
});
UseFunctionSurroundings({
  registry: { ExcuteAppFunction: () => undefined, ExcuteNavigateAction: () => undefined },
  logAction: () => {},
});
SetScriptValueResolver((value) => GetDynamicValue({ scriptBlock: value }));

/**
 * Mixes what scripts hold: choices by country and language, values bound to data, a function and a
 * child. The keys `id` and `name` are those that `prepare` supplies.
 */
const button = (index: number) => ({
  component: 'Button',
  key: `button_${index}`,
  style: { width: index, flex: 1, color: { SELECT_COUNTRY: { KR: '#ffffff', US: '#000000' } } },
  text: { SELECT_LOCALE: 'SCRIPT_TEXT^title' },
  props: { id: { TARGET_DATA_KEY: 'id' }, onButtonPress: { appFunction: { functionName: 'Open', props: { index } } } },
  children: [{ component: 'Text', text: { TARGET_DATA_KEY: 'name' } }],
});
const script = (size: number) => ({ component: 'View', children: Array.from({ length: size }, (_, i) => button(i)) });

const settings = (size: number) => ({
  SERVER_INFO: Object.fromEntries(Array.from({ length: size }, (_, i) => [`setting_${i}`, { value: i + 1 }])),
});
/**
 * Built once out here, so that making them is not timed. Both hold `setting_1500`, with the value
 * 1501.
 */
const documents = { large: settings(20000), small: settings(2000) };
const readSetting = repeat(2000, () => GetScriptData('SERVER_INFO^setting_1500', 'value'));
// The comparisons in this file are not awaited and take turns with each other. Each task therefore
// sets its own document and reads it without a pause in between, so no other task can change it
// meanwhile.
void compare(
  'Reading a setting, document ten times as large',
  1.5,
  () => {
    SetScriptDocument(documents.large);
    readSetting();
  },
  () => {
    SetScriptDocument(documents.small);
    readSetting();
  },
);

/**
 * Works on a new copy every time, as the source serves all rounds.
 */
const prepare = (source: object) => () => {
  const copy = CloneScript(source);
  ParseValueFromData({ script: copy, datas: { id: 1, name: 'Kivo' }, target: {} });
  GetDynamicFunction({ scriptBlock: { appFunction: { functionName: 'Open', props: { copy } } } });
  MergeScript(copy, source);
};
// Work that grows with the size gives a ratio of about 2. Work that grows with its square would
// give about 4 and fail.
void compare('Copying, binding and merging a script twice as large', 2.5, prepare(script(1000)), prepare(script(500)));

/**
 * Lives outside the task, so that no round repeats a text of an earlier one. The known expression
 * must take at most half the time of such new ones.
 */
let fresh = 0;
void compare(
  'A known expression beside new ones',
  0.5,
  repeat(500, () => evaluateExpression('return (280 * value.height) / value.width', { width: 2, height: 3 })),
  repeat(500, () => evaluateExpression(`return (${fresh++} * value.height) / value.width`, { width: 2, height: 3 })),
);
