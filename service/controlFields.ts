/*
 * Describes what a control's body may hold and rejects one that does not fit. Each Field pairs a
 * test with words for what would pass it, so one description both checks a value and explains a
 * Mistake. Larger fields are built from smaller ones, and check applies them to a body.
 */
import { isRecord } from '../src/foundation/values';

/** A control refuses what it was told; the sentence goes back to the tester. */
export class Mistake extends Error {}

type Body = Record<string, unknown>;

/** One member of a control's body: whether a value fits, and what would. */
type Field = { fits: (value: unknown) => boolean; wants: string };

export type Fields = Record<string, Field>;

export const text: Field = { fits: (value) => typeof value === 'string', wants: 'a text' };
/**
 * Number.isFinite converts nothing, so "5", NaN and Infinity do not fit.
 */
export const number: Field = { fits: Number.isFinite, wants: 'a number' };
export const flag: Field = { fits: (value) => typeof value === 'boolean', wants: 'true or false' };
export const record: Field = { fits: isRecord, wants: 'a record' };
export const anything: Field = { fits: () => true, wants: '' };

/**
 * Three texts become "a, b or c"; a single one stays as it is.
 */
const anyOf = (texts: string[]) =>
  texts.length > 1 ? `${texts.slice(0, -1).join(', ')} or ${texts.at(-1)}` : texts.join();
const quoted = (names: string[]) => anyOf(names.map((name) => `"${name}"`));

export const oneOf = (...names: string[]): Field => ({
  fits: (value) => typeof value === 'string' && names.includes(value),
  wants: quoted(names),
});

export const either = (...fields: Field[]): Field => ({
  fits: (value) => fields.some((field) => field.fits(value)),
  wants: anyOf(fields.map((field) => field.wants)),
});

/**
 * Unknown members fail but missing ones pass, so an empty record fits. Object.hasOwn keeps
 * inherited names such as toString from being taken for fields.
 */
export const recordOf = (fields: Fields): Field => ({
  fits: (value) =>
    isRecord(value) &&
    Object.entries(value).every(([key, part]) => Object.hasOwn(fields, key) && fields[key].fits(part)),
  wants: `a record of ${anyOf(Object.entries(fields).map(([key, { wants }]) => `${key} (${wants})`))}`,
});

export function knowsOnly(body: Body, names: string[]): void {
  const unknown = Object.keys(body).find((key) => !names.includes(key));
  if (unknown === undefined) return;
  throw new Mistake(`"${unknown}" is not known here; ${names.length ? `known: ${names.join(', ')}` : 'send {}'}`);
}

/**
 * Unknown names must be ruled out first, as the loop reads fields[key] without a check. Only the
 * first problem is reported, and each needed name must also be in fields.
 */
export function check(body: Body, fields: Fields, needed: string[] = []): void {
  knowsOnly(body, Object.keys(fields));
  for (const [key, value] of Object.entries(body)) {
    if (!fields[key].fits(value)) throw new Mistake(`"${key}" must be ${fields[key].wants}`);
  }
  const missing = needed.find((key) => !(key in body));
  if (missing) throw new Mistake(`"${missing}" is missing: ${fields[missing].wants}`);
}
