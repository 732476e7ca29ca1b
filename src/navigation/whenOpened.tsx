import { useEffect, useState, useSyncExternalStore, type ComponentProps, type ComponentType } from 'react';
import { ActivityIndicator } from 'react-native';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { untilLoaded } from '../platform/untilLoaded';
import { catchUpOnFocus } from './focusEvents';

/** What comes sooner shows itself instead of a sign that it is coming. */
const SIGN_AFTER = 150;

const fetches: (() => Promise<unknown>)[] = [];

type Screen = ComponentType<any>;

/**
 * A screen whose module, which exports it by its name, the browser fetches when it is first opened, so that the app's first
 * load stays small. On a broken line it is asked for again until it comes.
 */
export function whenOpened<Name extends string, Module extends Record<Name, Screen>>(
  componentName: Name,
  load: () => Promise<Module>,
): ComponentType<ComponentProps<Module[Name]>> {
  type P = ComponentProps<Module[Name]>;
  let Loaded: ComponentType<P> | undefined;
  const fetch = async () => (Loaded ??= (await load())[componentName]);
  fetches.push(fetch);

  const whenHere = (redraw: () => void) => {
    let isGone = false;
    void untilLoaded(fetch, () => isGone).then(() => isGone || redraw());
    return () => {
      isGone = true;
    };
  };

  function WhenOpened(props: P) {
    // Looks once more after the first drawing: the code may come right then.
    const isHere = useSyncExternalStore(whenHere, () => Loaded !== undefined);
    const [isAwaited] = useState(!isHere);
    const [isLate, setLate] = useState(false);
    useEffect(() => {
      if (isHere) return undefined;
      const sign = setTimeout(setLate, SIGN_AFTER, true);
      return () => clearTimeout(sign);
    }, [isHere]);
    const page = (props as { navigation?: Navigation }).navigation?.state?.key;
    useEffect(() => {
      if (isAwaited && isHere && page) catchUpOnFocus(page);
    }, [isAwaited, isHere, page]);
    if (Loaded) return <Loaded {...props} />;
    return isLate ? <ActivityIndicator style={{ flexGrow: 1, margin: 16 }} color={COMMON_COLOR.lightIcon} /> : null;
  }
  return Object.assign(WhenOpened, { componentName });
}

/** Fetches the code of all such screens, one after the other, while the rider still looks at the home. */
export async function FetchScreensAhead(): Promise<void> {
  for (const fetch of fetches) await fetch().catch(() => {});
}
