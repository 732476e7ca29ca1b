import type { TextInput } from 'react-native';
import { parseJson } from '../../../../src/foundation/values';
import type { OvTextInputProps } from '../inputs/OvTextInput';

/** One field of a form. The cell writes the rider's changes back into it. */
export type FormField = {
  type: 'SLTEXT' | 'MLTEXT' | 'IMAGE' | 'SWITCH' | (string & {});
  /** The label. */
  key: string;
  /** A text, a switch's state, or the JSON text of a list of picture paths. */
  value?: string | boolean;
  /** True: required; false: may be left out; absent: only shown. */
  mandatory?: boolean;
  placeholder?: string;
  placeholderTextColor?: string;
  textInputProps?: Partial<OvTextInputProps>;
  /** Written by the cell. */
  ref?: TextInput | null;
  lastImageIndex?: number;
};

/** Writes into the caller's record, which is how it learns what the rider has entered. */
export function writeField(field: FormField, changes: Partial<FormField>): void {
  Object.assign(field, changes);
}

export const MOST_IMAGES = 5;

export function imagesOf({ value }: FormField): string[] {
  const images = parseJson(value);
  return Array.isArray(images) ? images.filter((image) => typeof image === 'string') : [];
}

/** New pictures go right after the one being looked at. */
export function withImages(images: string[], added: string[], shownIndex: number): string[] {
  const place = Math.min(shownIndex + 1, images.length);
  return [...images.slice(0, place), ...added, ...images.slice(place)].slice(0, MOST_IMAGES);
}
