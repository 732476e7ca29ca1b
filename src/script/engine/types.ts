export type ScriptRecord = Record<string, unknown>;
export type StyleRecord = Record<string, unknown>;

export type CountryCode = 'KR' | 'US' | 'TH';

/** Stands for a value that is looked up when the script is read. The first source key it carries decides. */
export interface DynamicValueBlock {
  USER_DATA_KEY?: string;
  LOCAL_STORAGE_KEY?: string;
  LOCAL_CACHE_KEY?: string;
  /** A path into the data bound to the node, then into its host; "this" is the data itself. */
  TARGET_DATA_KEY?: string;
  SELECT_LOCALE?: string | { [language: string]: unknown };
  SELECT_COUNTRY?: string | { [country: string]: unknown };
  SELECT_USER_COUNTRY?: { [country: string]: unknown };
  SELECT_PLATFORM?: { android?: unknown; ios?: unknown; default?: unknown };
  defaultValue?: unknown;
  /** One expression over `value`, such as "return value > 0". */
  functionString?: string;
  /** A date pattern for a value in seconds since 1970. */
  timeFormatText?: string;
}

/** A value that may be written plainly or as a block. */
export type Dynamic<T> = T | DynamicValueBlock;

export interface AppFunctionBlock {
  functionName: string;
  props?: ScriptRecord;
  nextActions?: NextActions;
}

export interface TargetFunctionBlock {
  functionName: string;
  props?: ScriptRecord;
  nextActions?: FunctionBlock;
}

export interface NavigateActionBlock {
  functionName: string;
  props?: ScriptRecord;
  dataLoadingFunction?: { functionName: string; props?: ScriptRecord };
  initializePointKey?: string;
  closeButton?: 'left' | 'right';
  nextActions?: NextActions;
}

/** A record that stands for a call. */
export interface FunctionBlock {
  appFunction?: AppFunctionBlock;
  navigateAction?: NavigateActionBlock;
  targetFunction?: TargetFunctionBlock;
}

/** A link, push message or notice that names what to do. */
export interface ExternalAction {
  action?: string;
  title?: Dynamic<string>;
  properties?: ScriptRecord;
  [field: string]: unknown;
}

/** What happens once something has finished. Each record runs once. */
export interface NextActions {
  delay?: number;
  appFunction?: AppFunctionBlock;
  navigateAction?: NavigateActionBlock;
  externalAction?: ExternalAction;
  analyticsUser?: ScriptRecord;
  analyticsView?: string;
  analyticsEvent?: Record<string, ScriptRecord>;
  excuted?: boolean;
}

export interface VisibilityConditions extends DynamicValueBlock {
  version?: string;
  minVersion?: string;
  maxVersion?: string;
  type?: 'hidden' | 'LoggedInUser' | 'LoggedOutUser' | 'TestServerUser' | (string & {});
  hideOnRiding?: boolean;
  countries?: string[];
  userCountries?: string[];
  locales?: string[];
  regions?: string[];
}

export type Visibility = boolean | VisibilityConditions;

export type ButtonStyleType = 'no_outline' | 'outline' | 'fill' | 'yes_outline' | 'yes_fill' | 'no_fill';

/** Repeats a template of a view script over bound data. */
export interface SubScript {
  DATA_FROM_KEY?: string;
  SCRIPT_FROM_KEY?: string;
}

/** One node of a view script. */
export interface ScriptNode extends FunctionBlock {
  component?: string;
  key?: string;
  analyticsKey?: string;
  style?: StyleRecord;
  buttonStyleType?: ButtonStyleType;
  props?: ScriptRecord;
  children?: (ScriptNode | string | DynamicValueBlock)[] | SubScript;
  text?: Dynamic<string | number>;
  shadow?: { style?: StyleRecord; props?: ScriptRecord };
  visibility?: Visibility;
  /** Only on a named view script: the templates that SCRIPT_FROM_KEY reaches. */
  subScripts?: Record<string, ScriptNode>;
}
