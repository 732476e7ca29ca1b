/**
 * Screens and widgets that scripts name. The table is empty until the app's entries are added at start, so that no screen
 * is needed to read or bind a script.
 */
export const DynamicComponents: Record<string, any> = Object.create(null);

export function AddDynamicComponents(components: Record<string, unknown>): void {
  Object.assign(DynamicComponents, components);
}

export function FindDynamicComponent(name: unknown): any {
  return typeof name === 'string' ? DynamicComponents[name] : undefined;
}
