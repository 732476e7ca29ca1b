import * as press from '../../../OvRNLibrary/src/common/base/press';

/** Every module whose functions and components stand in `window.toolkit`. */
const MODULES: object[] = [press];

/** All exports by name. They are read when asked for, since some of them change, such as the palette. */
export function exportedByName(): Record<string, unknown> {
  const all = {};
  for (const module of MODULES) {
    for (const name of Object.keys(module)) {
      Object.defineProperty(all, name, {
        enumerable: true,
        configurable: true,
        get: () => (module as Record<string, unknown>)[name],
      });
    }
  }
  return all;
}
