import { isRecord, isValidFunction, isValidObject } from '../../foundation/values';

/**
 * Screens and widgets that scripts name. The table is empty until the app's entries are added at start, so that no screen
 * is needed to read or bind a script.
 */
export const DynamicComponents: Record<string, any> = Object.create(null);

/** Whole screens once had a table of their own. */
export const OldDynamicComponents = DynamicComponents;

export function AddDynamicComponents(components: Record<string, unknown>): void {
  Object.assign(DynamicComponents, components);
}

export function FindDynamicComponent(name: unknown): any {
  return typeof name === 'string' ? DynamicComponents[name] : undefined;
}

const isComponent = (value: unknown) => isValidFunction(value) || (isRecord(value) && '$$typeof' in value);

/** A component stands for itself, a name for its entry. */
export const ScreenOf = (Screen: unknown): any => (isComponent(Screen) ? Screen : FindDynamicComponent(Screen));

/** Whether a screen is asked for that the app does not have. */
export const isUnknownScreen = (Screen: unknown): boolean => isValidObject(Screen) && !ScreenOf(Screen);
