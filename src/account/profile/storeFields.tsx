import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { ClassExtention } from '../../foundation/extension';
import { CurrentUserDataStore, SetUserDataStoreExtension, type UserDataStore } from '../../foundation/user/store';
import type { AnyRecord } from '../../foundation/values';
import { boosterAction, fieldComponent } from './fields';
import { LevelPanel } from './LevelPanel';

/** Redraws the panel. It outlives the record that it was drawn with: an answer of the service replaces that one. */
let redrawPanel: (() => void) | undefined;

/** Gives every account record the drawing of its fields and of the level panel. */
export class UserDataStore_OLD_Render extends ClassExtention<UserDataStore> {
  private readonly bar = new Animated.Value(0);

  private animate(toValue: number, duration: number, finished?: () => void): void {
    Animated.timing(this.bar, { toValue, duration, useNativeDriver: false }).start(finished);
  }

  updateLevelAnimation = (): void => {
    this.animate(this.target.current_percent_next_level, 200);
  };

  /** After new points: with a callback the level went up, and the bar fills before it runs. */
  animateLevel = ({ duration, animationFinished }: { duration: number; animationFinished?: () => void }): void => {
    if (animationFinished) this.animate(100, 500, animationFinished);
    else this.animate(this.target.current_percent_next_level, duration);
    redrawPanel?.();
  };

  getFieldComponent = (props: AnyRecord = {}): ReactNode => {
    const { detailFieldName = '' } = props;
    if (detailFieldName === 'my_booster' && Object.isExtensible(props)) {
      // Read whenever the row is drawn or pressed: written down once, it would outlive a purchase or a logout.
      Object.defineProperty(props, 'navigateAction', {
        get: () => boosterAction(CurrentUserDataStore(this.target)),
        enumerable: true,
        configurable: true,
      });
    }
    return fieldComponent(this.target, detailFieldName, props.menuTitle || props.title);
  };

  renderMyLevel = (redraw?: () => void): ReactNode => {
    redrawPanel = redraw;
    return <LevelPanel store={this.target} bar={this.bar} />;
  };
}

/** Call it once at start, before the first account record is made. */
export function StartAccountFields(): void {
  SetUserDataStoreExtension(UserDataStore_OLD_Render);
}
