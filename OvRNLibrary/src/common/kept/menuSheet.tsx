/*
 * Slides a paged menu up over a dimmed layer and slides it out again. `BottomSheet` is first laid
 * out out of sight; the height reported by that layout starts the movement, and one animated value
 * drives both the dimming and the position. `RenderBottomSheet` keeps such a sheet in the tree and
 * registers two app functions, which redraw its holder with or without menu blocks. Closing runs
 * the movement backwards first and calls `onClose` afterwards.
 */
import type { ReactNode } from 'react';
import { Animated, Keyboard, StyleSheet, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { SetAppFunction } from '../../../../src/foundation/appFunctions';
import { isValidArray, isValidNumber } from '../../../../src/foundation/values';
import { ForceUpdateComponent } from '../base/ForceUpdateComponent';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { currentValue, moveValues } from '../overlays/animate';
import { TouchZone } from '../overlays/TouchZone';
import { GetScreenSize } from '../style/screen';
import { GetIPhoneXBottomSpace } from '../style/spacing';
import { menuPages, type PopupMenuBlock } from '../popups/menuPages';
import { PagedMenu } from '../popups/PagedMenu';

/**
 * Without menu blocks the sheet draws nothing, even when a header or footer is given.
 */
type ShowProps = {
  header?: ReactNode;
  popupMenuItemBlocks?: PopupMenuBlock[];
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /**
   * Called when the sheet has slid out, not at the touch that closes it.
   */
  onClose?: () => void;
};

/**
 * A menu that lies in the screen itself instead of on a page of its own. The app functions "Show" and "Hide" with its
 * name drive it.
 */
export function RenderBottomSheet({
  functionName = 'BottomSheet',
  style = {},
}: { functionName?: string; style?: StyleProp<ViewStyle> } = {}): ReactNode {
  const register = (sheet: ForceUpdateComponent<ShowProps> | null) => {
    // React also calls a ref with null when it lets go of the view; there is nothing to register
    // then.
    if (!sheet) return;
    const hide = () => sheet.forceUpdate();
    // `onClose` stands after the spread, so `hide` takes the place of one given by the caller. It
    // empties the holder once the sheet has slid out.
    SetAppFunction(`Show${functionName}`, (props: ShowProps = {}) => sheet.forceUpdate({ ...props, onClose: hide }));
    SetAppFunction(`Hide${functionName}`, hide);
  };
  return (
    <ForceUpdateComponent<ShowProps>
      ref={register}
      propsRender={(props = {}) => (
        <BottomSheet
          dimColor="#000000AA"
          header={props.header}
          popupMenuItemBlocks={props.popupMenuItemBlocks}
          footer={props.footer}
          onClose={props.onClose}
          style={[styles.plainSheet, props.style ?? style]}
        />
      )}
    />
  );
}

export type MenuSheetProps = ShowProps & {
  dimColor?: ColorValue;
  pageIndex?: number;
  indicatorSize?: number;
  activeDotRatio?: number;
  indicatorStyle?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
};

type State = { height: number; width: number };

export class BottomSheet extends SafeMountComponent<MenuSheetProps, State> {
  static componentName = 'BottomSheet';

  state: State = { height: 0, width: 0 };
  /**
   * 0 is hidden and 1 fully shown; the opacity of the layer and the sheet's `bottom` both follow
   * it.
   */
  private readonly shown = new Animated.Value(0);

  didMount = (): void => Keyboard.dismiss();

  closeFn = (): void => {
    moveValues([{ value: this.shown, to: 0 }], 100, () => {
      // Only now may the height go back to 0: that puts the unmeasured sheet out of sight and lets
      // `show` run again. Done earlier, it would make the sheet jump away instead of sliding.
      this.setState({ height: 0 });
      this.props.onClose?.();
    });
  };

  private show(height: number, width: number): void {
    // Layouts are reported repeatedly, for instance after the width reaches the pages. Only the
    // first positive height starts the movement; later ones are ignored until closing resets it.
    if (this.state.height > 0 || height <= 0) return;
    this.setState({ height, width });
    if (currentValue(this.shown) < 1) moveValues([{ value: this.shown, to: 1 }], 100);
  }

  render(): ReactNode {
    const { popupMenuItemBlocks, dimColor = '#00000099', header, footer, pageIndex, style } = this.props;
    if (!isValidArray(popupMenuItemBlocks)) return null;
    const { height, width } = this.state;
    // The horizontal padding goes to the pages and blocks instead of the sheet, so pages can span
    // its full width. With `padding` 12 and `paddingHorizontal` 20, the side is 20 and the
    // vertical padding 12.
    const { paddingHorizontal, padding, ...sheetStyle } = StyleSheet.flatten(style) ?? {};
    const side = [paddingHorizontal, padding].find(isValidNumber) ?? 0;
    const bottomSpace = GetIPhoneXBottomSpace();
    // The margin lifts the sheet by the bottom space, so that is added to the way down. A height
    // of 300 and a space of 34 give -334 to 0.
    const bottom = height
      ? this.shown.interpolate({ inputRange: [0, 1], outputRange: [-(height + bottomSpace), 0] })
      : -GetScreenSize().height;
    const { indicatorSize = 8, activeDotRatio = 2, indicatorStyle, dotStyle } = this.props;
    return (
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.layer, { backgroundColor: dimColor, opacity: this.shown }]}
      >
        <TouchZone style={styles.grow} onPress={this.closeFn} />
        <Animated.View
          onLayout={({ nativeEvent: { layout } }) => this.show(layout.height, layout.width)}
          style={[styles.sheet, { marginBottom: bottomSpace }, sheetStyle, { paddingVertical: padding, bottom }]}
        >
          {header}
          <PagedMenu
            {...menuPages(popupMenuItemBlocks)}
            width={width}
            close={this.closeFn}
            pageIndex={pageIndex}
            pageStyle={{ paddingHorizontal: side }}
            blockStyle={{ marginHorizontal: 0 }}
            plainStyle={{ marginHorizontal: side }}
            dots={{
              size: indicatorSize,
              activeRatio: activeDotRatio,
              style: [{ marginVertical: 8 }, indicatorStyle],
              dotStyle,
            }}
          />
          {footer}
        </Animated.View>
      </Animated.View>
    );
  }
}

/**
 * The touch zone keeps a height of at least 80, so a tall sheet shrinks and leaves room to close
 * it. The layer clips what lies below its edge.
 */
const styles = StyleSheet.create({
  layer: { overflow: 'hidden' },
  grow: { flexGrow: 1, minHeight: 80 },
  sheet: { overflow: 'hidden', flexShrink: 1 },
  plainSheet: { backgroundColor: '#444444', borderRadius: 16 },
});
