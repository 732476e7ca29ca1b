/*
 * Opens and draws a menu that slides up from the lower edge of its page. The blocks are sorted
 * into pages and a plain list once, when the component is created, and PagedMenu draws them. The
 * first layout supplies the height and starts the upward move; closing runs the same animated
 * value back to 0 and leaves the page. The rows, the tap beside them and the back key all share
 * closeFn.
 */
import type { ReactNode } from 'react';
import { Animated, Keyboard, StyleSheet, View } from 'react-native';
import { isValidArray } from '../../../../src/foundation/values';
import { toolkitHost, type Navigation } from '../base/host';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues, NATIVE_DRIVER } from '../overlays/animate';
import { TouchZone } from '../overlays/TouchZone';
import { COMMON_COLOR } from '../style/palette';
import { GetScreenSize } from '../style/screen';
import { GetIPhoneXBottomSpace } from '../style/spacing';
import { menuPages, type PopupMenuBlock } from './menuPages';
import { PagedMenu } from './PagedMenu';

export type PopupMenuProps = {
  navigation?: Navigation;
  popupMenuItemBlocks?: PopupMenuBlock[];
  pageIndex?: number;
};

/**
 * Opens a list of choices on the route "PopupMenu". It closes by its rows or by a tap beside them: without rows there would
 * be no way out.
 */
export function ShowPopupMenu({
  navigation = toolkitHost.currentNavigation(),
  popupMenuItemBlocks,
}: PopupMenuProps = {}): void {
  if (isValidArray(popupMenuItemBlocks)) navigation?.navigate('PopupMenu', { popupMenuItemBlocks });
}

type State = { height: number; width: number };

export class PopupMenu extends SafeMountComponent<PopupMenuProps, State> {
  static componentName = 'PopupMenu';

  /**
   * A height of 0 means the menu has not been measured yet.
   */
  state: State = { height: 0, width: 0 };

  private readonly shown = new Animated.Value(0);
  /** Read when the menu opens: rows must not change under the finger. */
  private readonly blocks = menuPages(this.props.popupMenuItemBlocks);
  private isClosing = false;

  didMount = (): void => Keyboard.dismiss();

  onBackPress = (): boolean => {
    this.closeFn();
    return true;
  };

  /**
   * Starts the downward move and leaves the page without waiting for its 100 ms. The flag keeps a
   * second tap from going back twice.
   */
  closeFn = (): void => {
    if (this.isClosing) return;
    this.isClosing = true;
    moveValues([{ value: this.shown, to: 0 }], 100, undefined, NATIVE_DRIVER);
    toolkitHost.goBack({ target: this, navigation: this.props.navigation });
  };

  /**
   * Only the first layout with a real height counts; later ones neither change the stored size nor
   * restart the move.
   */
  private show(height: number, width: number): void {
    if (this.state.height > 0 || height <= 0) return;
    // The move waits for the state to be applied, so that it starts from the measured height.
    this.setState({ height, width }, () => {
      moveValues([{ value: this.shown, to: 1 }], 100, undefined, NATIVE_DRIVER);
    });
  }

  render(): ReactNode {
    if (!isValidArray(this.props.popupMenuItemBlocks)) return null;
    const { height, width } = this.state;
    const { pages, plain } = this.blocks;
    // Until it is measured the menu is pushed down by a full screen height and stays out of sight.
    // With a height of 300, a value of 0 shifts it by 300, 0.5 by 150 and 1 not at all.
    const translateY = this.shown.interpolate({
      inputRange: [0, 1],
      outputRange: [height || GetScreenSize().height, 0],
    });
    return (
      <View style={[styles.page, { backgroundColor: COMMON_COLOR.popupBackground }]}>
        <TouchZone style={styles.grow} onPress={this.closeFn} />
        <Animated.View
          onLayout={({ nativeEvent: { layout } }) => this.show(layout.height, layout.width)}
          style={[styles.menu, { marginBottom: GetIPhoneXBottomSpace() + 8, transform: [{ translateY }] }]}
        >
          <PagedMenu pages={pages} plain={plain} width={width} close={this.closeFn} pageIndex={this.props.pageIndex} />
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  // However long the menu is, there stays a place beside it to tap.
  grow: { flexGrow: 1, minHeight: 80 },
  menu: { flexShrink: 1 },
});
