import { Component, createRef, startTransition, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DrawingGuard } from '../../../OvRNLibrary/src/common/base/DrawingGuard';
import { FocusInto } from '../../../OvRNLibrary/src/common/base/focus';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { clipped } from '../../../OvRNLibrary/src/common/style/layers';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { onRefresh, RegisterItemPresenter } from '../../foundation/refresh';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { ShallowEqual } from '../../foundation/values';
import { MainView } from './MainView';
import { MenuView } from '../menu/MenuView';

/** Each of them changes what the home or the menu shows. */
const FOLLOWED = ['INIT_SCRIPT_DATA', 'isTestServerUser', 'ServerTypeIndicator', 'UseTestScript'];

const openMenu = () => app.ShowMenu(true);

/** What the menu lies over is out of reach for the Tab key and screen readers. */
class BelowMenu extends Component<{ children: ReactNode }, { isCovered: boolean }> {
  state = { isCovered: false };
  private readonly view = createRef<View>();

  cover = (isCovered: boolean, isOnTop: boolean): void =>
    this.setState({ isCovered }, () => {
      // What has opened above keeps the focus.
      if (!isCovered && isOnTop) FocusInto(this.view.current);
    });

  render(): ReactNode {
    return (
      <View ref={this.view} collapsable={false} aria-hidden={this.state.isCovered} style={styles.screen}>
        {this.props.children}
      </View>
    );
  }
}

export const menuCommands = (menu: MenuView) => ({ ShowMenu: (show: unknown) => menu.toggleMenu(show) });

type Props = { navigation: Navigation };

/** The first page of the app: the main view with the side menu. */
export class MainScreen extends SafeMountComponent<Props> {
  static componentName = 'MainScreen';

  private removeMenu: (() => void) | undefined;
  private readonly main = createRef<BelowMenu>();

  didMount = (): (() => void) =>
    cleanUpAll([
      ...FOLLOWED.map((itemKey) => RegisterItemPresenter({ reference: this, itemKey })),
      onRefresh('IsCurrentRiding', this.followRide),
    ]);

  /** A page that opens above hands over the same props again, and should not have to wait for the home. */
  shouldComponentUpdate(next: Props): boolean {
    return !ShallowEqual(next, this.props);
  }

  /** A ride shows at once. At its end the camera comes up above, and the home is drawn in the pauses that it leaves. */
  private followRide = (): void => {
    if (IsCurrentRiding()) this.forceUpdate();
    else startTransition(() => this.forceUpdate());
  };

  private takeMenu = (menu: MenuView | null): void => {
    this.removeMenu?.();
    this.removeMenu = menu ? answerWhileMounted(menuCommands(menu)) : undefined;
  };

  render(): ReactNode {
    const isCurrentRiding = IsCurrentRiding();
    return (
      <View style={styles.screen}>
        <BelowMenu ref={this.main}>
          <MainView key="MainView" {...this.props} isCurrentRiding={isCurrentRiding} showMenuFn={openMenu} />
        </BelowMenu>
        <DrawingGuard>
          <MenuView
            key="MenuView"
            ref={this.takeMenu}
            {...this.props}
            menuWidth={260}
            isCurrentRiding={isCurrentRiding}
            onCovering={(covers, isOnTop) => this.main.current?.cover(covers, isOnTop)}
          />
        </DrawingGuard>
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, ...clipped } });
