import { IsInitialize } from '../../foundation/points';
import { RegisterItemPresenter } from '../../foundation/refresh';

let count = 0;

/**
 * True once the point is set, false when the time has run out. It does not take the one place that each point has for a
 * waiter, so nobody can push the start-up out of it.
 */
export function whenSet(key: string, ms: number): Promise<boolean> {
  if (IsInitialize(key)) return Promise.resolve(true);
  return new Promise((resolve) => {
    const end = (isSet: boolean) => {
      clearTimeout(timer);
      stop();
      resolve(isSet);
    };
    const timer = setTimeout(() => end(false), ms);
    const reference = { forceUpdate: () => IsInitialize(key) && end(true) };
    const stop = RegisterItemPresenter({ reference, itemKey: key, componentName: `StartUp_${++count}` });
  });
}
