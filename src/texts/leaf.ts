/** One text in the languages that it exists in. The lookup adds the device's language and falls back to English. */
export interface Leaf<Value = string> {
  KO?: Value;
  EN: Value;
  TH?: Value;
}

/** The order of the arguments is the same everywhere, and a missing language does not compile. */
export function t<Value = string>(KO: Value, EN: Value, TH: Value) {
  return { KO, EN, TH };
}

/** The same text in every language. */
export function same<Value>(value: Value) {
  return { KO: value, EN: value, TH: value };
}

/** The absent text: a dialog without a message, or a key that holds nothing. */
export const NO_TEXT = undefined;
