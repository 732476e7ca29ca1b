/*
 * Shows a product's web page with a consent area below it that folds and unfolds. Folded, the area
 * has just the row for all; unfolded, it lists the single agreements while the web page is dimmed.
 * The boxes and the opening of texts come from AgreementScreen, and this class adds the folding,
 * the title buttons and the script lookup. Each way out goes through closePopup, with a result
 * only when the rider agreed.
 */
import type { ReactNode } from 'react';
import { Animated, LayoutAnimation, Pressable, StyleSheet, View } from 'react-native';
import type { WebPageOptions } from '../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { moveValues, NATIVE_DRIVER } from '../../OvRNLibrary/src/common/overlays/animate';
import { TouchZone } from '../../OvRNLibrary/src/common/overlays/TouchZone';
import { lightAllBorder } from '../../OvRNLibrary/src/common/style/constants';
import { ShowIPhoneXBottomBar } from '../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../OvRNLibrary/src/common/text/icons';
import { WebViewer } from '../../OvRNLibrary/src/common/web/WebViewer';
import { ExcuteFunction } from '../foundation/extension';
import { APP_COLOR } from '../foundation/looks/colors';
import { systemWeights } from '../foundation/looks/styles';
import { GetScriptData } from '../foundation/scriptDocument';
import { APP_TEXT } from '../foundation/words/texts';
import { isRecord, isValidString } from '../foundation/values';
import { SetLeftButtonFn, SetRightButtonFn } from '../navigation/bindButtons';
import { ShowWebpageViewer } from '../navigation/viewers';
import { RenderCheckBox } from '../script/view/controls';
import { AgreementScreen, type AgreementProps } from './AgreementScreen';
import type { Agreement } from './agreements';
import type { KeyedButton } from './DetailPageButtons';

type ContainerProps = AgreementProps & {
  /** Names the script among the popups of the script data, when none is handed over. */
  popupKey?: string;
  /**
   * Gets no result when the sheet is left by a title button, which tells leaving from agreeing.
   */
  closeFn?: (result?: Record<string, boolean>) => void;
};

/**
 * Milliseconds for the dimming; the rows fold in the shorter time below.
 */
const DIM_TIME = 200;
const FOLD_TIME = 150;

/** A product that needs the rider's consent: its page, and below it what to agree to. */
export class CommonAgreementContainer extends AgreementScreen<ContainerProps, { isExpanded: boolean }> {
  static componentName = 'CommonAgreementContainer';

  state = { isExpanded: false };
  /**
   * Runs from 0, clear, to 1, dimmed. It is kept out of the state so that the fade needs no render
   * for each step.
   */
  private readonly dim = new Animated.Value(0);
  protected readonly pageButtonHeight = 56;

  didMount = (): void => this.bindButtons();
  onDidFocusFn = (): void => this.bindButtons();

  /**
   * Runs at mount and again whenever onDidFocusFn is called, so binding has to bear repetition.
   * The whole component is handed over, with its leftButtonFn and rightButtonFn.
   */
  private bindButtons(): void {
    SetRightButtonFn(this as never);
    SetLeftButtonFn(this as never);
  }

  closePopup = (result?: Record<string, boolean>): void => ExcuteFunction(this.props.closeFn, result);
  leftButtonFn = (): void => this.closePopup();
  rightButtonFn = (): void => this.closePopup();

  /**
   * Called while the base class is constructed, so it may read props only. A script handed over
   * wins over popupKey. With neither, the base class makes an empty script, and the sheet has no
   * web page, no row for all and no button.
   */
  protected givenScript(): unknown {
    const { agreementsScript, popupKey } = this.props;
    return agreementsScript ?? (isValidString(popupKey) ? GetScriptData('POPUP_VIEWS', popupKey) : undefined);
  }

  /** They sleep until the page has been read. */
  protected pageButtons(): KeyedButton[] {
    const { detail_page_buttons: buttons } = this.script;
    // The false is spread last and overrides the script: { text: 'OK', enable: true } still starts
    // disabled. A message from the page enables it later through DetailPageButtons. A button
    // missing from the script is left out.
    return (['deny', 'agree'] as const).flatMap((key) =>
      buttons?.[key] ? [{ ...buttons[key], key, enable: false }] : [],
    );
  }

  protected showPage({ child, ...page }: WebPageOptions): (() => void) | undefined {
    // The bar goes under the buttons here, so pageButtonStyle stays unset; having both would leave
    // the space twice.
    const withBar = (
      <>
        {child}
        {ShowIPhoneXBottomBar()}
      </>
    );
    return ShowWebpageViewer({ ...page, target: this, child: withBar });
  }

  /**
   * Fades the dim layer and folds the rows together. The layout animation applies to the next
   * layout change, so it must be configured before setState.
   */
  private expand(isExpanded: boolean): void {
    moveValues([{ value: this.dim, to: isExpanded ? 1 : 0 }], DIM_TIME, undefined, NATIVE_DRIVER);
    LayoutAnimation.configureNext(LayoutAnimation.create(FOLD_TIME, 'easeInEaseOut', 'opacity'));
    this.setState({ isExpanded });
  }

  /**
   * Checking all unfolds the list, so the rider sees what was just agreed to. Unchecking leaves
   * the list as it is, and an open list is not animated again.
   */
  protected setAll(checked: boolean): void {
    super.setAll(checked);
    if (checked && !this.state.isExpanded) this.expand(true);
  }

  render(): ReactNode {
    const { agree_all: all, agree_button: button, content_url: url } = this.script;
    const { isExpanded } = this.state;
    // The order matters: the dim layer covers the web page, while the consent area and the button
    // come after it and stay bright and usable. While folded, the dim layer lets touches through
    // to the web page; while unfolded, a press on it folds the list.
    return (
      <View style={styles.page}>
        <View style={styles.content}>{isValidString(url) && <WebViewer url={url} shareExts={['pdf']} />}</View>
        <Animated.View
          style={[StyleSheet.absoluteFill, { opacity: this.dim, pointerEvents: isExpanded ? 'auto' : 'none' }]}
        >
          <TouchZone style={styles.dim} onPress={() => this.expand(false)} />
        </Animated.View>
        <View style={styles.area}>
          <View style={[lightAllBorder, styles.rows]}>
            {isRecord(all) && this.drawRow(all, this.agreements.isAllChecked, true)}
            {isExpanded && this.agreements.items.map((item) => this.drawRow(item, item.checked === true))}
          </View>
        </View>
        {isRecord(button) &&
          ShowColorButton({
            enable: this.agreements.isEnough,
            text: button.text,
            buttonHeight: 56,
            buttonColor: button.buttonColor ?? APP_COLOR.buttonOK,
            buttonStyle: { borderRadius: 0 },
            textStyle: systemWeights.bold,
            // Reads the result at the press, so it holds the latest boxes.
            onButtonPress: () => this.closePopup(this.agreements.result),
          })}
        {ShowIPhoneXBottomBar()}
      </View>
    );
  }

  /**
   * Used for the row for all, which is always there if the script has it, and for the single rows,
   * which exist only while the list is unfolded. The page's type decides what stands at the end:
   * html gives a link to the text, expand the arrow.
   */
  private drawRow(item: Agreement, checked: boolean, isAll = false): ReactNode {
    // An unchecked box keeps a pale tick on white; a checked one has a white tick on green.
    const look = checked
      ? { borderColor: '#19B467', backgroundColor: '#19B467' }
      : { borderColor: '#D3D3D2', backgroundColor: '#ffffff' };
    // Being strong takes both, so a checked single row keeps the regular weight and grey text.
    const isStrong = isAll && checked;
    return (
      <View key={isAll ? 'agree_all' : item.valueKey} style={styles.row}>
        {RenderCheckBox({
          selected: checked,
          text: item.title,
          style: styles.box,
          boxStyle: { marginLeft: 0, marginRight: 10, ...look },
          checkStyle: { borderBottomWidth: 1.2, borderLeftWidth: 1.2 },
          checkColor: checked ? '#ffffff' : '#E0E0E0',
          textStyle: {
            fontSize: 15,
            lineHeight: 22,
            color: isStrong ? '#000000' : '#616161',
            ...(isStrong ? systemWeights.semibold : systemWeights.regular),
            ...item.titleStyle,
          },
          // Through setAll the row for all may also unfold the list, which a single row never
          // does.
          onValueChangeFn: (next) => (isAll ? this.setAll(next) : this.set(item, next)),
        })}
        {item.detail_page?.type === 'html' && this.drawLink(item, '보기')}
        {item.detail_page?.type === 'expand' && this.drawArrow()}
      </View>
    );
  }

  /**
   * On the row for all, this unfolds the list without checking anything. On a single row it could
   * only fold, since such a row is gone once the list is folded.
   */
  private drawArrow(): ReactNode {
    const { isExpanded } = this.state;
    return (
      <Pressable
        role="button"
        aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'MORE')}
        aria-expanded={isExpanded}
        hitSlop={8}
        onPress={() => ButtonPress(() => this.expand(!isExpanded))}
      >
        {RenderVectorIcon({
          vectorIconNames: { customIconName: isExpanded ? 'arrow_close' : 'arrow_spread' },
          iconSize: 20,
          iconStyle: { color: '#9E9E9E' },
        })}
      </Pressable>
    );
  }
}

/**
 * The content takes the height that the consent area and the button leave, so the web page shrinks
 * as the list unfolds.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'stretch', backgroundColor: '#FFFFFF' },
  content: { flex: 1 },
  dim: { flex: 1, backgroundColor: '#00000066' },
  area: { padding: 16, backgroundColor: '#FFFFFF' },
  rows: { padding: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
    paddingVertical: 8,
    paddingHorizontal: 4,
    backgroundColor: '#FFFFFF',
  },
  box: { flex: 1, width: 'auto', justifyContent: 'flex-start' },
});
