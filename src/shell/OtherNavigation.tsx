/** The second navigator: any flow can lay it over the whole app, and hiding it forgets all of its pages. */
import { Component, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { NATIVE_DRIVER } from '../../OvRNLibrary/src/common/overlays/animate';
import { CoversLayersBelow } from '../../OvRNLibrary/src/common/overlays/AppLayer';
import { answerWhileMounted } from '../foundation/appFunctions';
import { ClassExtention } from '../foundation/extension';
import { onSet, SetInitializePoint } from '../foundation/points';
import { isRecord, isValidFunction } from '../foundation/values';
import { CreateOtherNavigation, type PageType } from '../navigation/AppNavigator';
import { SetCurNavigation } from '../navigation/registry';
import { TRANSITIONS } from '../navigation/transitions';
import { GetDynamicFunction } from '../script/engine/functions';
import { DynamicModalViewer } from '../script/view/DynamicModalViewer';
import { hideOtherNavigation } from '../script/view/otherNavigation';

let otherNavigation: Navigation | undefined;

/** While it is set, everything that names no navigation of its own opens there. */
export function SetOtherNavigation(navigation?: Navigation): void {
  otherNavigation = navigation;
  SetCurNavigation(navigation);
}

export const GetOtherNavigation = (): Navigation | undefined => otherNavigation;

function setGone(): void {
  SetOtherNavigation(undefined);
  SetInitializePoint({ key: 'SHOW_OTHER_NAVIGATION', set: false });
  SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION' });
}

/** The first page: nothing to see, and no touch reaches what lies below. */
export class OtherNavagatoinView extends SafeMountComponent<{ navigation: Navigation }> {
  static componentName = 'OtherNavagatoinView';

  private isCovered = false;

  onWillBlurFn = (): void => {
    this.isCovered = true;
  };

  /** The last page over it has closed, and an empty navigator would only take every touch. */
  onDidFocusFn = (): void => {
    if (this.isCovered) hideOtherNavigation();
  };

  didMount = (): (() => void) => {
    const { navigation } = this.props;
    SetOtherNavigation(navigation);
    SetInitializePoint({ key: 'HIDE_OTHER_NAVIGATION', set: false });
    SetInitializePoint({ key: 'SHOW_OTHER_NAVIGATION' });
    return () => {
      // A later navigator may have taken the place already.
      if (GetOtherNavigation() === navigation) setGone();
    };
  };

  render(): ReactNode {
    return <View style={styles.page} />;
  }
}

const SCREENS: Record<string, PageType> = {
  DynamicModalViewer: { Screen: DynamicModalViewer, transition: TRANSITIONS.fromRight, isTransparent: true },
};

/** A popup hides the navigator when it goes. One that goes with its navigator must not hide the next one. */
let isClosing = false;

export class OtherNavigation extends Component<{ onBackFromFirst: () => boolean }> {
  componentWillUnmount(): void {
    // Runs before the same of everything inside.
    isClosing = true;
    queueMicrotask(() => {
      isClosing = false;
    });
  }

  render(): ReactNode {
    return <CreateOtherNavigation Screen={OtherNavagatoinView} screens={SCREENS} {...this.props} />;
  }
}

/** Until a page that opens below it has come up, and then for its own way out. */
const STAY = { delay: 300, duration: 200 };

export class OtherNavigationLayer extends SafeMountComponent {
  static componentName = 'OtherNavigationLayer';

  private isShown = false;
  /** Hidden for everybody but the rider's eyes. */
  private isFading = false;
  private readonly opacity = new Animated.Value(1);
  /** Shown again in the moment in which it hides, it begins with no page of before. */
  private generation = 0;
  /** Several may ask for the navigator before it is there. */
  private waiting: ((shown: { navigation?: Navigation }) => void)[] = [];

  commands() {
    return { ShowOtherNavigation: (target: unknown) => this.show(target) };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  private show(target: unknown): void {
    const open = GetDynamicFunction({ scriptBlock: target });
    if (!isValidFunction(open)) {
      this.hide(isRecord(target) && target.fades === true);
      return;
    }
    if (!this.isShown) {
      this.isShown = true;
      this.isFading = false;
      this.opacity.setValue(1);
      this.generation += 1;
      // On an iPhone the one of the last screen may still be there. What opened in it would go with it.
      SetInitializePoint({ key: 'SHOW_OTHER_NAVIGATION', set: false });
      this.forceUpdate();
    }
    this.waiting.push(open);
    onSet('SHOW_OTHER_NAVIGATION', this.answer);
  }

  private answer = (): void => {
    const { waiting } = this;
    this.waiting = [];
    for (const open of waiting) open({ navigation: GetOtherNavigation() });
  };

  private fade(): void {
    this.isFading = true;
    Animated.timing(this.opacity, { toValue: 0, ...STAY, useNativeDriver: NATIVE_DRIVER }).start(({ finished }) => {
      if (!finished) return;
      this.isFading = false;
      this.forceUpdate();
    });
  }

  private hide = (fades = false): boolean => {
    if (this.isShown && !isClosing) {
      this.isShown = false;
      if (fades) this.fade();
      this.forceUpdate();
      // It leaves the screen a moment later, but nothing may open there any more.
      setGone();
      // It hides before it was there: whoever waits for it has to go on without.
      this.answer();
    }
    return true;
  };

  private back = (): boolean => this.hide();

  render(): ReactNode {
    const { isShown } = this;
    if (!isShown && !this.isFading) return null;
    const look = { opacity: this.opacity, pointerEvents: isShown ? 'auto' : 'none' } as const;
    return (
      <Animated.View key={this.generation} aria-hidden={!isShown} style={[StyleSheet.absoluteFill, look]}>
        {isShown && <CoversLayersBelow layer="secondNavigator" />}
        <OtherNavigation onBackFromFirst={this.back} />
      </Animated.View>
    );
  }
}

export class App_OtherNavigation extends ClassExtention {
  renderOtherNavigation = (): ReactNode => <OtherNavigationLayer />;
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'visible' } });
