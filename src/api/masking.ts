/**
 * Hides what must not reach the app log: logins, codes, passwords, e-mail addresses, who the rider is by his papers, card
 * data and the payment pages of vendors. Only what is written is masked, never what is sent.
 */
import { LONGEST_MESSAGE } from '../foundation/appLog';

const MASK = '****';

/** Where a record comes from: some names tell a secret only there. */
export type Source = 'headers' | 'params' | 'answer';

type Rule = 'keep' | 'hide' | 'lastFour';

const SECRETS = new Set([
  'sign',
  'otp',
  'email',
  // Where a code has gone.
  'contact_info',
  'expire_date',
  'expire_year',
  'expire_month',
  'cvc',
  'cardcvc',
  'cardbirthday',
  // Whoever opens a vendor's page by its address can link the rider's account.
  'common_url',
  'android_url',
]);
const CARD_NUMBERS = new Set(['card_number', 'cardnumber']);
/** Also the parts of a licence number that is typed into several fields. */
const PAPERS = /^(?:gender|(?:real|first|last|card_?holder)_?name|licen[cs]e_?(?:no|number|area_code)\d?)$/;
const SECRET_HEADERS = new Set(['userid', 'uuid']);

function ruleFor(name: string, source: Source): Rule {
  const key = name.toLowerCase();
  if (CARD_NUMBERS.has(key)) return 'lastFour';
  const isSecret =
    SECRETS.has(key) ||
    key.includes('token') ||
    key.includes('password') ||
    key.endsWith('certify_code') ||
    key.startsWith('birth') ||
    PAPERS.test(key) ||
    (source === 'headers' && SECRET_HEADERS.has(key)) ||
    // In an answer these are the diagnostic code and the names of things, which have to stay readable.
    (source === 'params' && (key === 'code' || key === 'name'));
  return isSecret ? 'hide' : 'keep';
}

const rules: Record<Source, Map<string, Rule>> = { headers: new Map(), params: new Map(), answer: new Map() };

/** Answers hold the same few names many thousand times. */
function knownRule(name: string, source: Source): Rule {
  const known = rules[source];
  let rule = known.get(name);
  if (!rule) {
    rule = ruleFor(name, source);
    if (known.size < 5_000) known.set(name, rule);
  }
  return rule;
}

function hidden(value: unknown, rule: Rule): unknown {
  if (value === undefined || value === null) return value;
  // A failure is masked where it is made and again when it is logged.
  if (typeof value === 'string' && /^\*{4}\d{0,4}$/.test(value)) return value;
  const digits = typeof value === 'string' || typeof value === 'number' ? String(value) : '';
  return rule === 'lastFour' && digits.length > 8 ? MASK + digits.slice(-4) : MASK;
}

/** The value with its secrets masked; what holds none comes back as it is, not as a copy. */
export function masked(value: unknown, source: Source): unknown {
  if (value === null || typeof value !== 'object') return value;
  let copy: Record<string, unknown> | undefined;
  const record = value as Record<string, unknown>;
  for (const key in record) {
    const rule = Array.isArray(value) ? 'keep' : knownRule(key, source);
    const before = record[key];
    const after = rule === 'keep' ? masked(before, source) : hidden(before, rule);
    if (after === before) continue;
    copy ??= (Array.isArray(value) ? [...value] : { ...value }) as Record<string, unknown>;
    copy[key] = after;
  }
  return copy ?? value;
}

/** Like `JSON.stringify`, but masked, and no further than `room` characters: an answer may hold many thousand vehicles. */
function write(value: unknown, source: Source, room: number): string | undefined {
  if (value === null || typeof value !== 'object' || 'toJSON' in value) return JSON.stringify(value);
  const isList = Array.isArray(value);
  const record = value as Record<string | number, unknown>;
  let text = '';
  for (const key of isList ? value.keys() : Object.keys(value)) {
    if (text.length > room) return (isList ? '[' : '{') + text;
    const rule = isList ? 'keep' : knownRule(String(key), source);
    const part = rule === 'keep' ? record[key] : hidden(record[key], rule);
    const written = write(part, source, room - text.length);
    if (written === undefined && !isList) continue;
    text += `${text && ','}${isList ? '' : `${JSON.stringify(key)}:`}${written ?? 'null'}`;
  }
  return isList ? `[${text}]` : `{${text}}`;
}

/** A record as text for the log, as long as the log keeps it; one that cannot be written gives a note in its place. */
export function maskedJson(value: unknown, source: Source): string {
  try {
    return write(value, source, LONGEST_MESSAGE) ?? '{}';
  } catch {
    return '"unwritable"';
  }
}

/** An address whose query values are masked like params. */
export function maskedAddress(address: string): string {
  const mark = address.indexOf('?');
  if (mark < 0) return address;
  const pairs = address
    .slice(mark + 1)
    .split('&')
    .map((pair) => {
      const equals = pair.indexOf('=');
      if (equals < 0) return pair;
      let name = pair.slice(0, equals);
      try {
        name = decodeURIComponent(name);
      } catch {
        // Masked by the name as it stands.
      }
      const rule = knownRule(name, 'params');
      return rule === 'keep' ? pair : `${pair.slice(0, equals)}=${String(hidden(pair.slice(equals + 1), rule))}`;
    });
  return `${address.slice(0, mark)}?${pairs.join('&')}`;
}
