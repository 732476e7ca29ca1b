import {
  createContext,
  Fragment,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import { Platform } from 'react-native';
import { appState } from '../../appState';

type Feature = {
  drawn: ReactNode;
  /** The same without anything to see. What Android's map has lost count of stays on it for good. */
  blank?: ReactNode;
};

const TIME_TO_FADE = 500;

/**
 * What lies on the map, in the order in which it came. Android's map keeps such a list too, and puts a feature that comes
 * between others in the place of one of them, which then never leaves the map. So new ones always come last, wherever they
 * stand among the map's children.
 */
export class Features {
  private readonly shown = new Map<string, Feature>();
  /** The same map loses count of what comes while anything lies over the app, even a question of the system. */
  private readonly waiting = new Map<string, Feature>();
  private isHeld = true;
  private list: [string, ReactNode][] = [];
  private isTelling = false;
  private tell = () => {};

  put(key: string, feature: Feature): void {
    (this.isHeld && !this.shown.has(key) ? this.waiting : this.shown).set(key, feature);
    this.changed();
  }

  remove(key: string): void {
    this.waiting.delete(key);
    const blank = this.shown.get(key)?.blank;
    if (blank) {
      const last = { drawn: blank };
      this.shown.set(key, last);
      setTimeout(() => this.shown.get(key) === last && this.remove(key), TIME_TO_FADE);
    } else {
      this.shown.delete(key);
    }
    this.changed();
  }

  hold(isHeld: boolean): void {
    this.isHeld = isHeld;
    if (isHeld) return;
    for (const [key, feature] of this.waiting) this.shown.set(key, feature);
    this.waiting.clear();
    this.changed();
  }

  readonly current = () => this.list;

  readonly follow = (tell: () => void) => {
    this.tell = tell;
    return () => {
      this.tell = () => {};
    };
  };

  /** Once for all that change in a turn. */
  private changed(): void {
    if (this.isTelling) return;
    this.isTelling = true;
    queueMicrotask(() => {
      this.isTelling = false;
      this.list = Array.from(this.shown, ([key, { drawn }]) => [key, drawn]);
      this.tell();
    });
  }
}

export const FeaturesContext = createContext(new Features());

/** Draws on the map what the children of a surface put there. */
export function FeatureLayer({ features }: { features: Features }) {
  const list = useSyncExternalStore(features.follow, features.current);
  useEffect(() => {
    const holdWhileCovered = () => features.hold(Platform.OS === 'android' && appState.current() !== 'active');
    holdWhileCovered();
    return appState.onChange(holdWhileCovered);
  }, [features]);
  return list.map(([key, drawn]) => <Fragment key={key}>{drawn}</Fragment>);
}

/** Keeps a feature on the map while the component lives. Under a new key it is made anew. */
export function useFeature(key: string, feature: Feature | null): void {
  const features = useContext(FeaturesContext);
  useLayoutEffect(() => {
    if (feature) features.put(key, feature);
    else features.remove(key);
  });
  useLayoutEffect(() => () => features.remove(key), [features, key]);
}
