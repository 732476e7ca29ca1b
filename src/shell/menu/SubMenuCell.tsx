/*
 * Decides whether a menu row is to be seen, and draws it. The page asks `isCellShown` first and
 * makes a `SubMenuCell` only for rows that pass. The cell builds its content from the row's
 * header, titles and rider detail, then wraps it in a pressable cell if the row has an action. A
 * press hands the drawn copy of the row to `onSelected`, which does the rest.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type TextStyle, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ShowCustomCell } from '../../../OvRNLibrary/src/common/cells/cellContent';
import { ListCell, type CellProps } from '../../../OvRNLibrary/src/common/lists/ListCell';
import { FieldPresenter } from '../../account/profile/FieldPresenter';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetUserDataStoreFieldComponent, IsValidUserDataStoreField } from '../../foundation/user/store';
import { CloneScript, isPlainRecord, isValidString } from '../../foundation/values';
import { SpokenName } from '../../foundation/words/texts';
import { DEFAULT_MENU_HEIGHT } from '../../script-data/menus/items';
import { RenderComponent } from '../../script/view/render';
import { CheckVisibility } from '../../script/view/visibility';
import type { MenuItem } from './model';

/**
 * `CheckFromUserState` ties the row to the rider's data: it shows while the field it names is
 * valid in the store. Any other value, also a missing one, goes to `CheckVisibility`.
 */
export function isCellShown({ visibility, detailFieldName = '' }: MenuItem): boolean {
  return visibility === 'CheckFromUserState' ? IsValidUserDataStoreField(detailFieldName) : CheckVisibility(visibility);
}

interface Props {
  /**
   * Prefix for the key of a drawn header: `section_0_2` gives `section_0_2_Header`.
   */
  cellKey: string;
  cell: MenuItem;
  /** Without a background of its own. */
  isBare?: boolean;
  navigation?: Navigation;
  /**
   * Gets the copy made for this drawing and not the row of the menu, so it includes whatever was
   * laid over that copy.
   */
  onSelected: (cell: MenuItem) => void;
}

/** What the row says of the rider, drawn anew whenever that changes. */
function drawDetail(cell: MenuItem): (() => ReactNode) | undefined {
  // The returned function holds the same `cell` object that a press hands on, so an action laid
  // over it while the detail is drawn reaches `onSelected`. A row without a field name gets no
  // function at all.
  const { detailFieldName: field, cellStyle } = cell;
  if (!isValidString(field)) return undefined;
  const isBelow = cellStyle?.flexDirection === 'column';
  return () => (
    <View style={isBelow ? styles.below : styles.detail}>
      <FieldPresenter
        itemKey={field}
        presenterName={`SubMenu_CheckFromUserState_${field}`}
        propsRender={() => GetUserDataStoreFieldComponent(cell)}
      />
    </View>
  );
}

/** A control inside a control would be passed over, and only the switch tells whether it is on. */
const SPOKEN_BY_ITS_SWITCH = { role: undefined, accessible: false, focusable: false };

/** One row of a menu page. */
export function SubMenuCell({ cellKey, cell: row, isBare, navigation, onSelected }: Props): ReactNode {
  // The account's drawing may lay an action of its own over the row.
  const cell = { ...row };
  // The copy is shallow: nested values are still those of the menu, which is why the header is
  // cloned before it is rendered.
  const { header, menuTitle, title, detail, cellStyle, cellTitleStyle, cellAccessory } = cell;
  // A `cellStyle` height of 80 becomes a minimum of 80, and without one `DEFAULT_MENU_HEIGHT`
  // applies. `cellStyle` comes later in the list and so wins over it. An empty `menuTitle` falls
  // back to `title`.
  const content = ShowCustomCell({
    header:
      isPlainRecord(header) &&
      RenderComponent({ script: CloneScript(header), defaultKey: `${cellKey}_Header`, navigation }),
    style: [
      // The content grows in the row, which leaves a plain height without effect.
      cell.isVariableCellHeight !== true && { minHeight: (cellStyle?.height as number) ?? DEFAULT_MENU_HEIGHT },
      cellStyle as ViewStyle | undefined,
    ],
    title: (menuTitle || title) as string | undefined,
    titleStyle: [styles.title, { fontSize: ScaleSize(14) }, cellTitleStyle as TextStyle | undefined],
    description: detail,
    descriptionRender: drawDetail(cell),
  });
  // One of the two actions is enough. A row with neither is a plain view that does not react to a
  // press.
  const isPressable = isPlainRecord(cell.navigateAction) || isPlainRecord(cell.appFunction);
  return (
    <View style={!isBare && styles.filled}>
      {isPressable ? (
        <ListCell
          activeOpacity={0.95}
          pressedStyle={styles.pressed}
          {...(cell.detailFieldName?.startsWith('notifications') && SPOKEN_BY_ITS_SWITCH)}
          style={styles.cell}
          accessory={cellAccessory as CellProps['accessory']}
          aria-label={title ? undefined : SpokenName(cell.menuKey)}
          onPress={() => onSelected(cell)}
        >
          {content}
        </ListCell>
      ) : (
        <View style={styles.cell}>{content}</View>
      )}
    </View>
  );
}

/**
 * `detail` fills the space beside the title and pushes its value to the far end, while `below`
 * stretches over the full width of a column.
 */
const styles = StyleSheet.create({
  filled: { backgroundColor: APP_COLOR.cellDefBackground },
  pressed: { backgroundColor: APP_COLOR.KIVOTER.GREY[300] },
  cell: { paddingLeft: 2, paddingRight: 2 },
  title: { flexShrink: 1, fontWeight: '400', color: APP_COLOR.appText },
  below: { alignSelf: 'stretch' },
  detail: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
