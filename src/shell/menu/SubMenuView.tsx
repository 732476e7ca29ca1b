/*
 * Draws one page of the menu from a list of sections, which comes as a prop or is looked up by key
 * in the app's menu. The list is fixed when the page is made, but the visibility of sections and
 * rows is asked at every drawing. That is why a plain redraw, after a refresh of the rider's data
 * or when a page above goes away, is enough to show or hide rows. A chosen row goes to the
 * `onMenuSelected` prop or, without one, to the menu's own `OnMenuSelected`.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { DrawingGuard } from '../../../OvRNLibrary/src/common/base/DrawingGuard';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { TableSection } from '../../../OvRNLibrary/src/common/cells/TableSection';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { cleanUpAll } from '../../foundation/extension';
import { Logout } from '../../account/accountFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { isPlainRecord, isValidFunction, isValidString } from '../../foundation/values';
import { FindDynamicComponent } from '../../script/engine/components';
import { StartAnimation } from '../../script/view/controls';
import { CheckVisibility } from '../../script/view/visibility';
import { pullToRefresh } from '../home/pullToRefresh';
import { GetSubMenus, OnMenuSelected, type MenuItem, type Section, type SubMenu } from './model';
import { isCellShown, SubMenuCell } from './SubMenuCell';

interface Props {
  navigation?: Navigation;
  /**
   * Wins over `subMenuKey`. It is read only once, when the page is made, so passing another list
   * later changes nothing.
   */
  subMenus?: SubMenu;
  /** Names the list when none is given. */
  subMenuKey?: string;
  /** Refreshes of this item key redraw the page; "UserDataStore" puts the rider's card on top as well. */
  forceUpdateKey?: string;
  /**
   * Has an effect only together with `reloadFunction` and on a page that scrolls.
   */
  reloadable?: boolean;
  reloadFunction?: (done: (result?: unknown) => void, showIndicator: boolean) => void;
  /**
   * Only an explicit false turns scrolling off, and pulling to refresh goes with it.
   */
  enableScroll?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * Replaces the default wholly: the row's own actions then run only if this function sees to it.
   */
  onMenuSelected?: (cell: MenuItem) => void;
}

/** A page of the menu. */
export class SubMenuView extends SafeMountComponent<Props, { refreshing: boolean }> {
  static componentName = 'SubMenuView';

  state = { refreshing: false };
  /** An open page keeps its rows when a new document comes. */
  private readonly sections = this.props.subMenus ?? GetSubMenus(this.props.subMenuKey ?? '') ?? [];
  /**
   * True from a blur until the next focus, so the first focus of a newly opened page causes no
   * second drawing.
   */
  private wasCovered = false;

  didMount = (): (() => void) => {
    // Most rows say something of the rider, and some are there for a debt or a credit only.
    const keys = new Set(['UserDataStore', this.props.forceUpdateKey].filter(isValidString));
    // The set keeps a `forceUpdateKey` of "UserDataStore" from being registered twice, and an
    // unset key has been filtered out. Any other key gives two registrations, each with a name of
    // its own.
    return cleanUpAll(
      Array.from(keys, (itemKey) =>
        RegisterItemPresenter({ reference: this, itemKey, componentName: `SubMenuView_${itemKey}` }),
      ),
    );
  };

  onDidBlurFn = (): void => {
    this.wasCovered = true;
  };

  /** The page above may have changed what a row depends on, such as an unpaid amount. */
  onWillFocusFn = (): void => {
    if (this.wasCovered) this.forceUpdate();
    this.wasCovered = false;
  };

  /**
   * The spinner stays until the loader calls `done`, so a `reloadFunction` has to call it after a
   * failure too. The false asks for no indicator besides that spinner.
   */
  private reload = (): void => {
    this.setState({ refreshing: true });
    const done = () => {
      this.setState({ refreshing: false });
      StartAnimation();
    };
    this.props.reloadFunction?.(done, false);
  };

  render(): ReactNode {
    const { enableScroll = true, style, reloadable, reloadFunction } = this.props;
    // `style` stands last, so a caller can override the paddings.
    const content = [
      styles.content,
      { paddingHorizontal: ScaleSize(16), paddingBottom: GetIPhoneXBottomSpace() },
      style,
    ];
    if (enableScroll === false) return <View style={[styles.unscrolled, content]}>{this.drawContent()}</View>;
    // Without both the flag and a function this stays undefined, and spreading it below then adds
    // no props to the scroll view.
    const refresh =
      reloadable === true && isValidFunction(reloadFunction)
        ? pullToRefresh({ onRefresh: this.reload, refreshing: this.state.refreshing, offset: 0 })
        : undefined;
    return (
      <View style={styles.page}>
        <ScrollView {...refresh?.scrollProps} contentContainerStyle={content}>
          {this.drawContent()}
        </ScrollView>
        {refresh?.spinner}
      </View>
    );
  }

  private drawContent(): ReactNode {
    // The card is found by its registered name. If nothing is registered under it, the page starts
    // with its sections.
    const Profile = this.props.forceUpdateKey === 'UserDataStore' && FindDynamicComponent('Profile');
    return (
      <>
        {Profile && <Profile navigation={this.props.navigation} />}
        {this.sections.map((section, index) => this.drawSection(section, `section_${index}`))}
      </>
    );
  }

  /**
   * The order of the checks matters. The holder is a string and has to be caught before everything
   * that is no record is dropped, and visibility comes before the logout button so that a hidden
   * section shows none. Rows are numbered before hidden ones are left out: if row 1 of three is
   * hidden, the last keeps the key ending in `_2` and is not mounted anew when row 1 appears.
   */
  private drawSection(section: Section | string, key: string): ReactNode {
    if (section === 'EMPTY_HOLDER') return <View key={key} style={styles.holder} />;
    if (!isPlainRecord(section) || !CheckVisibility(section.visibility)) return null;
    const { logoutMenu, hideSeparator, sectionHeader, menus } = section as Section;
    if (logoutMenu === true) return <LogoutButton key={key} />;
    // The default is called with the row alone, so its other parameters keep their defaults.
    const { onMenuSelected = OnMenuSelected } = this.props;
    const hasHeader = isValidString(sectionHeader);
    return (
      <TableSection
        key={key}
        hideSeparator={hideSeparator}
        header={hasHeader && <Header text={sectionHeader} />}
        style={hasHeader && styles.titled}
      >
        {(Array.isArray(menus) ? menus : []).map((cell, index) =>
          isPlainRecord(cell) && isCellShown(cell) ? (
            // The rows of a document have no identity beyond their place.
            <DrawingGuard key={`${key}_${index}`}>
              <SubMenuCell
                cellKey={`${key}_${index}`}
                cell={cell}
                isBare={hideSeparator === true}
                navigation={this.props.navigation}
                onSelected={(selected) => onMenuSelected(selected)}
              />
            </DrawingGuard>
          ) : null,
        )}
      </TableSection>
    );
  }
}

/**
 * The line is the border of the wrapper and not of the text, so it runs across the full width, 8
 * below the words.
 */
function Header({ text }: { text: string }) {
  return (
    <View style={{ borderBottomWidth: ScaleSize(3), borderColor: APP_COLOR.blackButton, paddingBottom: 8 }}>
      <StyledText style={[styles.header, { fontSize: ScaleSize(16) }]}>{text}</StyledText>
    </View>
  );
}

/**
 * Stands in for a whole section: a header or rows beside `logoutMenu` are not drawn.
 */
function LogoutButton() {
  return (
    <View style={{ marginTop: ScaleSize(40), marginBottom: 12 }}>
      {ShowColorButton({
        text: APP_TEXT('ACCOUNT', 'TITLE', 'LOGOUT'),
        buttonColor: APP_COLOR.buttonDefault,
        buttonHeight: ScaleSize(55),
        buttonStyle: { borderRadius: 6 },
        // `void` drops the result, so the button does not wait for the logout to finish.
        onButtonPress: () => void Logout(),
      })}
    </View>
  );
}

/**
 * `content` grows to at least the height of the scroll view, which gives a `holder` room to push
 * what follows it to the bottom. On a page longer than the screen the holder shrinks to nothing.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  unscrolled: { flex: 1, backgroundColor: '#FF000033' },
  holder: { flexGrow: 1 },
  titled: { paddingTop: 15 },
  header: { fontWeight: 'bold', color: APP_COLOR.appText },
});
