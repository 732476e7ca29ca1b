/*
 * Draws the sheet of terms as a list of checkboxes with a submit button below. The boxes and the
 * opening of a text come from AgreementScreen; this class supplies the rows, the buttons and the
 * viewer for the texts. While it is mounted, the app function SetAgree can also set a box.
 * Submitting hands the result to closeFn.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation, WebPageOptions } from '../../OvRNLibrary/src/common/base/host';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace, ShowIPhoneXBottomBar } from '../../OvRNLibrary/src/common/style/spacing';
import { WebViewer } from '../../OvRNLibrary/src/common/web/WebViewer';
import { registerWhileMounted } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { APP_COLOR } from '../foundation/looks/colors';
import { systemWeights } from '../foundation/looks/styles';
import { APP_TEXT } from '../foundation/words/texts';
import { isRecord } from '../foundation/values';
import { RenderCancelButton } from '../navigation/titleButtons';
import { ShowTitlePopupViewer } from '../navigation/viewers';
import { GetSubmitButtonStyle, RenderCheckBox } from '../script/view/controls';
import { AgreementScreen, type AgreementProps } from './AgreementScreen';
import type { Agreement } from './agreements';
import type { KeyedButton } from './DetailPageButtons';

/**
 * The script and the starting consent come from AgreementProps; these two are what this sheet
 * adds.
 */
type AgreementViewProps = AgreementProps & {
  /** Gets what was agreed to, by the agreements' keys. */
  closeFn?: (result: Record<string, boolean>) => void;
  /** Where the texts of the agreements open. */
  navigation?: Navigation;
};

type SetAgree = { agreementKey?: string; agree?: boolean };

/** The terms that a new rider agrees to. */
export class AgreementView extends AgreementScreen<AgreementViewProps> {
  static componentName = 'AgreementView';

  protected readonly pageButtonHeight = 60;
  /**
   * Keeps the buttons clear of the bottom edge, as showPage here adds no bar under them.
   */
  protected readonly pageButtonStyle = { marginBottom: GetIPhoneXBottomSpace() };

  /**
   * Returns what ends the registration, for the unmount. A call without arguments is allowed, and
   * an agree other than true unchecks the box.
   */
  didMount = (): (() => void) =>
    registerWhileMounted('SetAgree', ({ agreementKey, agree }: SetAgree = {}) =>
      this.set(this.agreements.find(agreementKey), agree === true),
    );

  /** Only those that the agreement asks for. */
  protected pageButtons({ detail_page: page }: Agreement): KeyedButton[] {
    // A button needs both an entry in the script and one in the agreement's page; otherwise it is
    // left out. The page's entry wins: a usual { text: 'Yes', value: true } with an own { text:
    // 'OK' } gives { text: 'OK', value: true, key: 'agree' }. Deny comes first and so stands on
    // the left.
    return (['deny', 'agree'] as const).flatMap((key) => {
      const [usual, own] = [this.script.detail_page_buttons?.[key], page?.buttons?.[key]];
      return usual && own ? [{ ...usual, ...own, key }] : [];
    });
  }

  /**
   * The title goes to the viewer's header, while the rest, such as the url, the message handler
   * and the buttons, goes to the WebViewer.
   */
  protected showPage({ title, ...page }: WebPageOptions): () => void {
    // The cancel button refers to close before it has a value, which is fine because it is read at
    // the press. Cancelling leaves the box as it was.
    const close = ShowTitlePopupViewer({
      navigation: this.props.navigation,
      Screen: WebViewer,
      title,
      withoutGesture: true,
      properties: {
        ...page,
        // Some agreements are those of the carriers, on pages of their own.
        props: { incognito: true, originWhitelist: ['https://*'] },
        rightButton: RenderCancelButton({ pressFn: () => close() }),
      },
    });
    return close;
  }

  render(): ReactNode {
    const { agree_all: all, agree_button: button } = this.script;
    // The row for all and the submit button appear only if the script has them. The button's look
    // follows isEnough, so each change of a box has to render the sheet again, which set and
    // setAll do.
    return (
      <View style={styles.sheet}>
        <View style={styles.rows}>
          {isRecord(all) && this.drawRow(all, this.agreements.isAllChecked, true)}
          {this.agreements.items.map((item) => this.drawRow(item, item.checked === true))}
        </View>
        {isRecord(button) &&
          ShowColorButton({
            ...GetSubmitButtonStyle({ enable: this.agreements.isEnough }),
            text: button.text,
            buttonStyle: { borderRadius: 0 },
            viewStyle: { flexGrow: 0 },
            // The result is read at the press and not while rendering, so it holds the latest
            // boxes.
            onButtonPress: () => ExcuteFunction(this.props.closeFn, this.agreements.result),
          })}
        {ShowIPhoneXBottomBar()}
      </View>
    );
  }

  /**
   * Draws both kinds of row. The one for all has a fixed key and takes its tick from isAllChecked
   * instead of a field of its own. A link to the text is added when the page's type is html.
   */
  private drawRow(item: Agreement, checked: boolean, isAll = false): ReactNode {
    // Only the row for all gets the strong look, and only while checked. Its black is spread after
    // titleStyle, so a script's title colour of #616161 shows while unchecked and gives way to
    // #000000 once checked.
    const isStrong = isAll && checked;
    return (
      <View key={isAll ? 'agree_all' : item.valueKey} style={[styles.row, item.viewStyle]}>
        {RenderCheckBox({
          selected: checked,
          text: item.title,
          style: styles.box,
          boxStyle: { marginLeft: 0, marginRight: 10, marginTop: 2, marginBottom: 2, ...item.boxStyle },
          textStyle: {
            fontSize: 15,
            // Keeps a text of two lines away from its neighbours.
            paddingVertical: 4,
            color: APP_COLOR.KIVOTER.GREY[900],
            ...(isStrong ? systemWeights.semibold : systemWeights.regular),
            ...item.titleStyle,
            ...(isStrong && { color: '#000000' }),
          },
          // The row for all sets every box at once; any other sets its own.
          onValueChangeFn: (next) => (isAll ? this.setAll(next) : this.set(item, next)),
        })}
        {item.detail_page?.type === 'html' && this.drawLink(item, APP_TEXT('APP_COMMON', 'BUTTON', 'SHOW'))}
      </View>
    );
  }
}

/**
 * The rounded top corners show only because the sheet hides what overflows; the rows have a white
 * background of their own.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden', backgroundColor: '#FFFFFF' },
  rows: { padding: 20, backgroundColor: '#FFFFFF' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
    paddingHorizontal: 4,
    backgroundColor: '#FFFFFF',
  },
  box: { flex: 1, width: 'auto', justifyContent: 'flex-start' },
});
