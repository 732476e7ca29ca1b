/*
 * Draws a menu description as a column of rows that can be pressed. The description is script
 * data, so its shape and visibility are tested at render, and height and font are scaled once for
 * all rows. drawRow makes the button for one row, and a press hands that row's data to
 * OnMenuSelected.
 */
import { Fragment, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { APP_COLOR, TRANSPARENT } from '../../foundation/looks/colors';
import { ApplyStyleSize, ScaleSize } from '../../foundation/looks/styles';
import { isPlainRecord, isValidNumber } from '../../foundation/values';
import { DEFAULT_MENU_FONT_STYLE, DEFAULT_MENU_HEIGHT } from '../../script-data/menus/items';
import { CheckVisibility } from '../../script/view/visibility';
import { OnMenuSelected, type AppMenu, type MenuItem } from './model';

/**
 * Rounded up, so the space under the last row is a whole number and not less than the scaled 16.
 */
export const MENU_RENDERER_BOTTOM_OFFSET = Math.ceil(ScaleSize(16));

const LINE = Platform.OS === 'ios' ? StyleSheet.hairlineWidth : 0.5;

/** The rows of the side menu. */
export class MenuRenderer extends SafeMountComponent<{ menuScripts?: AppMenu }> {
  static componentName = 'MenuRenderer';

  render(): ReactNode {
    const { menuScripts: menu } = this.props;
    if (!isPlainRecord(menu) || !CheckVisibility(menu.visibility)) return null;
    // The font default stands in only for undefined. A height that is no valid number gives way to
    // the default before scaling.
    const { menuName, menuHeight, fontStyle = DEFAULT_MENU_FONT_STYLE, ViewStyle, menuScript } = menu as AppMenu;
    const height = ScaleSize(isValidNumber(menuHeight) ? menuHeight : DEFAULT_MENU_HEIGHT);
    const font = ApplyStyleSize({ style: fontStyle });
    const lines = {
      borderColor: APP_COLOR.lightBorder,
      borderTopWidth: ViewStyle?.showTopBorder === true ? LINE : 0,
      borderBottomWidth: ViewStyle?.showBottomBorder === true ? LINE : 0,
    };
    // Without a list of rows the frame is still drawn, with its borders and bottom padding.
    const rows = Array.isArray(menuScript) ? menuScript : [];
    return (
      <View style={[styles.list, lines]}>
        {rows.map((row, index) => {
          // Counted over the whole script, hidden rows included, so showing or hiding row 1 does
          // not change the key of row 2.
          const key = `${menuName}_${index}`;
          // An entry that is no record, such as null, serves as a gap one row high.
          if (!isPlainRecord(row)) return <View key={key} style={{ height }} />;
          return CheckVisibility(row.visibility) ? (
            <Fragment key={key}>{drawRow(key, row, height, font)}</Fragment>
          ) : null;
        })}
      </View>
    );
  }
}

/**
 * Styles from the row come after the common ones, so a row can replace the white of its icon or
 * the full width. The title is only cast, not checked.
 */
function drawRow(key: string, row: MenuItem, height: number, font: object): ReactNode {
  return ShowColorButton({
    key,
    simpleLineIconName: row.simpleLineIcon,
    customIconName: row.customIcon,
    iconStyle: [font, { color: APP_COLOR.appWhite }, row.iconStyle],
    text: row.title as string | undefined,
    textStyle: [styles.text, font],
    buttonHeight: height,
    buttonColor: TRANSPARENT,
    buttonStyle: styles.row,
    viewStyle: [styles.fullWidth, row.style],
    onButtonPress: () => OnMenuSelected(row),
  });
}

const styles = StyleSheet.create({
  list: { flexShrink: 1, alignItems: 'flex-start', paddingBottom: MENU_RENDERER_BOTTOM_OFFSET },
  fullWidth: { width: '100%' },
  row: { justifyContent: 'flex-start' },
  text: { flex: 1, textAlign: 'left', marginHorizontal: 8 },
});
