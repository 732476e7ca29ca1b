import { FocusInto } from '../../OvRNLibrary/src/common/base/focus';

/** On phones the library itself keeps what is covered out of reach. */
export function keepCoveredPagesOutOfReach(_view: unknown): () => void {
  return () => {};
}

export const enterPage = FocusInto;
