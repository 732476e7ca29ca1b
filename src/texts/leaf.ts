import type { Language } from '../foundation/words/languages';

/** The order of the arguments is the same everywhere, and a missing language does not compile. */
export function t<Value = string>(KO: Value, EN: Value, TH: Value): Record<Language, Value> {
  return { KO, EN, TH };
}

/** The same text in every language. */
export function same<Value>(value: Value): Record<Language, Value> {
  return { KO: value, EN: value, TH: value };
}

/** The absent text: a dialog without a message, or a key that holds nothing. */
export const NO_TEXT = undefined;
