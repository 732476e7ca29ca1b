/**
 * The bare table from names to app functions. Lower modules run what higher ones registered; the script engine adds how
 * props are prepared and what follows a result.
 */
import type { AppFunctions } from './appFunctionTable';
import { isValidFunction, isValidString, type AnyRecord } from './values';

export type AppFunction = (...args: any[]) => any;

export type AppFunctionRunner = (call: { name: string; fn: AppFunction; props: any; nextActions?: unknown }) => unknown;

const functions = new Map<string, AppFunction>();
const mounted = new Map<string, { fn: AppFunction }[]>();
let runner: AppFunctionRunner = ({ fn, props }) => fn(props);

/** The script engine hands in how a registered function is run. */
export function SetAppFunctionRunner(run: AppFunctionRunner): void {
  runner = run;
}

/** Adds or replaces a function; a name without a function is removed. */
export function SetAppFunction(name: unknown, fn?: AppFunction | null): void {
  if (!isValidString(name)) return;
  if (isValidFunction(fn)) functions.set(name, fn);
  else functions.delete(name);
}

/**
 * For names that a component answers while it is mounted. Of several owners the newest answers, and the clean-up that is
 * returned removes only its own entry: a new page may mount before the old one goes.
 */
export function registerWhileMounted(name: string, fn: AppFunction): () => void {
  const entry = { fn };
  mounted.set(name, [...(mounted.get(name) ?? []), entry]);
  return () => {
    const rest = (mounted.get(name) ?? []).filter((other) => other !== entry);
    if (rest.length > 0) mounted.set(name, rest);
    else mounted.delete(name);
  };
}

/** The same for a component's `commands()`, which code may call as `app.Name(…)`. Names that only scripts call need no table. */
export function answerWhileMounted(functions: Record<string, AppFunction>): () => void {
  const withdrawals = Object.entries(functions).map(([name, fn]) => registerWhileMounted(name, fn));
  return () => withdrawals.forEach((withdraw) => withdraw());
}

export function GetAppFunction(name: unknown): AppFunction | undefined {
  return mounted.get(name as string)?.at(-1)?.fn ?? functions.get(name as string);
}

export function IsValidAppFunction(name: unknown): boolean {
  return GetAppFunction(name) !== undefined;
}

/** Runs the function of that name and gives its result. An unknown name runs `failedFn`, else `nextFn`, of the props. */
export function ExcuteAppFunction(name: unknown, props: any = {}, nextActions?: unknown): any {
  const fn = GetAppFunction(name);
  if (fn) return runner({ name: name as string, fn, props, nextActions });
  const { failedFn, nextFn } = (props ?? {}) as AnyRecord;
  const fallback = failedFn ?? nextFn;
  if (isValidFunction(fallback)) fallback();
  return undefined;
}

/** Any call may name what runs where nobody answers. */
type WithFallback<Props> = Props | (Props & { failedFn?: AppFunction; nextFn?: AppFunction });

// A group that is typed too loosely has no names. It must not allow any name instead.
type Calls = {
  readonly [Name in keyof AppFunctions as string extends Name ? never : Name]: (
    props?: WithFallback<Parameters<AppFunctions[Name]>[0]>,
    nextActions?: unknown,
  ) => any;
};

/** `app` for whoever is handed another `ExcuteAppFunction`. */
export const appThrough = (run: typeof ExcuteAppFunction): Calls =>
  new Proxy({} as Calls, {
    get:
      (_, name) =>
      (...given: [props?: unknown, nextActions?: unknown]) =>
        run(name, ...given),
  });

/**
 * How code runs app functions: `app.ShowMenu(false)`. The compiler knows the names, and an editor leads from a call to its
 * function and back. `ExcuteAppFunction` is for names that come as data.
 */
export const app = appThrough(ExcuteAppFunction);
