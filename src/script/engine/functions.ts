import { ExcuteTargetFunction } from '../../foundation/extension';
import {
  CloneScript,
  isPlainRecord,
  isRecord,
  isValidFunction,
  isValidObject,
  isValidString,
} from '../../foundation/values';
import { isContainer } from './copy';
import type { ScriptRecord } from './types';
import { GetDynamicValue, IsMissing, SELECTORS } from './values';

/**
 * How commands and screens are reached. There is the app's own form and one for calls from outside, which checks every
 * name; a callable keeps the form that it was bound with.
 */
export interface Registry {
  ExcuteAppFunction: (name: unknown, props?: any, nextActions?: unknown) => any;
  ExcuteNavigateAction: (request: { navigation?: unknown; navigateAction?: unknown }) => any;
}

interface Surroundings {
  registry: Registry;
  logAction: (eventName: unknown) => void;
}

let app: Surroundings | undefined;
export function UseFunctionSurroundings(next: Surroundings): void {
  app = next;
}
function surroundings(): Surroundings {
  if (!app) throw new Error('A script function is bound before UseFunctionSurroundings');
  return app;
}

/** Lets a host choose the props of a function block by the key of its node. */
export type FunctionPropsHook = (request: { key: string; props: any; datas: unknown }) => unknown;

interface Binding {
  datas?: unknown;
  target?: unknown;
  navigation?: unknown;
  key?: string;
  analyticsKey?: unknown;
  getFunctionPropsForKey?: FunctionPropsHook;
  registry?: Registry;
}

const CALL_KEYS = ['navigateAction', 'appFunction', 'targetFunction'] as const;
const CALL_KEY_SET = new Set<string>(CALL_KEYS);
/** Beside one function these make a follow-up record more than a bare call. */
const FOLLOW_UP_KEYS = ['delay', 'externalAction', 'analyticsUser', 'analyticsView', 'analyticsEvent'];

export interface ParseRequest {
  script: unknown;
  datas?: unknown;
  target?: unknown;
  /** Also turns function blocks into callables. */
  parseFunction?: boolean;
  setDynamicValue?: boolean;
  /**
   * The walk over a node that is being drawn. Its calls are resolved when they run, so what the host does not hold yet
   * must stay open in them.
   */
  drawing?: boolean;
  registry?: Registry;
}

/** Resolves, in place, every block nested in a script. Whoever must keep the script hands in a copy. */
export function ParseValueFromData({ script, drawing = false, ...request }: ParseRequest): void {
  if (isContainer(script)) resolveEntries(script, request, drawing ? 'node' : 'free');
}

/**
 * Where the walk stands. Outside of drawing everything is "free". A drawn node leaves its children to their own drawing,
 * the props of its own call to the press, and keeps what other calls inside it do not find yet. So does a node that some
 * screen will draw later.
 */
type Place = 'free' | 'node' | 'children' | 'ownCall' | 'inNode' | 'otherCall' | 'laterNode';

function placeOf(key: string, place: Place): Place | undefined {
  switch (place) {
    case 'node':
      if (key === 'children') return 'children';
      return CALL_KEY_SET.has(key) ? 'ownCall' : 'inNode';
    case 'ownCall':
      return 'otherCall';
    case 'inNode':
      return CALL_KEY_SET.has(key) ? 'otherCall' : 'inNode';
    case 'children':
      return undefined;
    case 'otherCall':
    case 'laterNode':
    case 'free':
      return place;
  }
}

type WalkRequest = Omit<ParseRequest, 'script' | 'drawing'>;

function resolveEntries(script: ScriptRecord, request: WalkRequest, place: Place): void {
  for (const key of Object.keys(script)) resolveEntry(script, key, request, place);
}

function resolveEntry(script: ScriptRecord, key: string, request: WalkRequest, place: Place): void {
  const { datas, target, parseFunction, setDynamicValue = true, registry } = request;
  const entry = script[key];
  if (!isContainer(entry) || key === 'navigation') return;
  // Its default is for the time when the node is drawn, and the value may be there by then.
  if (place === 'laterNode' && IsMissing(entry, datas, target)) return;
  if (place === 'ownCall' && (key === 'props' || key === 'dataLoadingFunction')) return;
  GetDynamicValue({
    scriptBlock: entry,
    datas,
    target,
    setDynamicValue,
    setDynamicValueFn: (value) => {
      const staysOpen = place === 'otherCall' || place === 'laterNode';
      if (!staysOpen || isValidObject(value)) script[key] = value;
    },
  });
  if (script[key] !== entry) {
    // What was chosen still belongs to the script; a value of the host or its data does not.
    if (isChoice(entry)) resolveEntry(script, key, request, place);
    return;
  }
  if (place !== 'children' && isValidString(entry.component)) {
    // It keeps its calls and whatever only its own screen can fill in.
    resolveEntries(entry, { ...request, parseFunction: false }, 'laterNode');
    return;
  }
  if (parseFunction && !(key === 'nextActions' && isFollowUp(entry))) {
    // Bound before anything inside is resolved: the callable resolves its own copy when it runs.
    const bound = GetDynamicFunction({ scriptBlock: entry, datas, target, registry });
    if (bound !== entry) {
      script[key] = bound;
      return;
    }
  }
  const inside = placeOf(key, place);
  if (inside) resolveEntries(entry, request, inside);
}

function isChoice(block: ScriptRecord): boolean {
  return !isValidString(block.TARGET_DATA_KEY) && SELECTORS.some((selector) => isContainer(block[selector]));
}

function isFollowUp(record: ScriptRecord): boolean {
  return (
    CALL_KEYS.filter((key) => isValidObject(record[key])).length > 1 ||
    FOLLOW_UP_KEYS.some((key) => isValidObject(record[key]))
  );
}

/** A press hands over its event, which is of no use to a script. */
function argumentOf(value: unknown): unknown {
  return isRecord(value) && 'nativeEvent' in value ? undefined : value;
}

function fieldsOf(value: unknown): ScriptRecord {
  return isRecord(value) ? value : {};
}

/** Only an argument that is there lies over the props: a press has none, and what its block says must reach the command. */
function withArgument(props: ScriptRecord, argument: unknown): ScriptRecord {
  const value = argumentOf(argument);
  return isValidObject(value) ? { ...props, ...fieldsOf(value), value } : props;
}

/** A callable for a function block, or the block unchanged when it holds no call. */
export function GetDynamicFunction({
  scriptBlock,
  setDynamicFunctionFn,
  ...binding
}: Binding & { scriptBlock: unknown; setDynamicFunctionFn?: (callable: unknown) => void }): any {
  const callable = isValidFunction(scriptBlock)
    ? withActionLog(scriptBlock, binding.analyticsKey)
    : isPlainRecord(scriptBlock)
      ? boundCall(scriptBlock, binding)
      : undefined;
  if (!callable) return scriptBlock;
  setDynamicFunctionFn?.(callable);
  return callable;
}

function withActionLog(fn: (...args: any[]) => any, analyticsKey: unknown) {
  return (...args: unknown[]) => {
    surroundings().logAction(analyticsKey ?? (fn as unknown as ScriptRecord).analyticsKey);
    return fn(...args);
  };
}

/** The copied record under one of the function keys. Which function it is may itself depend on country or platform. */
function callAt(
  name: (typeof CALL_KEYS)[number],
  block: ScriptRecord,
  { datas, target }: Binding,
): ScriptRecord | undefined {
  const call = GetDynamicValue({ scriptBlock: block[name], datas, target });
  return isPlainRecord(call) ? CloneScript(call) : undefined;
}

function withHook(props: ScriptRecord, { key, datas, getFunctionPropsForKey }: Binding): ScriptRecord {
  if (!getFunctionPropsForKey || !isValidString(key)) return props;
  return fieldsOf(getFunctionPropsForKey({ key, props, datas }));
}

function boundCall(block: ScriptRecord, binding: Binding): ((value?: unknown) => any) | undefined {
  const { datas, target, navigation, registry = surroundings().registry } = binding;
  const logAction = () => surroundings().logAction(binding.analyticsKey ?? block.analyticsKey);

  /** A fresh copy for each call, so that a value which the rider has changed since reaches the command. */
  const currentProps = (props: unknown): ScriptRecord => {
    const copy = CloneScript(props) ?? {};
    const resolved = GetDynamicValue({ scriptBlock: copy, datas, target });
    if (resolved === copy) ParseValueFromData({ script: copy, datas, target, parseFunction: true, registry });
    return fieldsOf(resolved);
  };

  const action = callAt('navigateAction', block, binding);
  if (action) {
    return (argument) => {
      const props = withHook(currentProps(action.props), binding);
      logAction();
      const properties = withArgument({ value: {}, ...fieldsOf(props.properties) }, argument);
      const { dataLoadingFunction: loader } = action;
      return registry.ExcuteNavigateAction({
        navigation,
        navigateAction: {
          ...action,
          ...(isPlainRecord(loader) && { dataLoadingFunction: { ...loader, props: currentProps(loader.props) } }),
          props: { ...props, properties },
        },
      });
    };
  }

  const appCall = callAt('appFunction', block, binding);
  if (appCall) {
    // The follow-ups stay one record for all calls: they run once.
    const { functionName, props, nextActions } = appCall;
    return (argument) => {
      const current = withHook(currentProps(props), binding);
      logAction();
      return registry.ExcuteAppFunction(functionName, withArgument({ value: {}, ...current }, argument), nextActions);
    };
  }

  const targetCall = isValidObject(target) ? callAt('targetFunction', block, binding) : undefined;
  if (targetCall) {
    let next: unknown;
    return (argument) => {
      const current = withHook(currentProps(targetCall.props), binding);
      logAction();
      ExcuteTargetFunction(target, targetCall.functionName as string, withArgument(current, argument));
      next ??= GetDynamicFunction({ scriptBlock: targetCall.nextActions, datas, target, registry });
      if (isValidFunction(next)) next();
    };
  }
  return undefined;
}

/** Runs a function block at once. Unlike a bound callable it takes the block's props as they stand. */
export function ExcuteDynamicFunction({
  function: block,
  params = {},
  ...binding
}: Binding & { function: unknown; params?: any }): any {
  if (isValidFunction(block)) return block(params);
  if (!isPlainRecord(block)) return undefined;
  const { target, navigation, analyticsKey, registry = surroundings().registry } = binding;
  const propsOf = (call: ScriptRecord) => {
    const props = withHook(fieldsOf(call.props), binding);
    surroundings().logAction(analyticsKey);
    return props;
  };

  const targetCall = isValidObject(target) ? callAt('targetFunction', block, binding) : undefined;
  if (targetCall) {
    return ExcuteTargetFunction(target, targetCall.functionName as string, { ...propsOf(targetCall), ...params });
  }
  const appCall = callAt('appFunction', block, binding);
  if (appCall) {
    return registry.ExcuteAppFunction(appCall.functionName, { ...params, ...propsOf(appCall) }, appCall.nextActions);
  }
  const action = callAt('navigateAction', block, binding);
  if (action) {
    const props = propsOf(action);
    const properties = { ...fieldsOf(props.properties), ...params };
    return registry.ExcuteNavigateAction({
      navigation,
      navigateAction: { ...action, props: { ...props, properties } },
    });
  }
  const { onButtonPress } = fieldsOf(block.props);
  return isValidFunction(onButtonPress) ? onButtonPress() : undefined;
}
