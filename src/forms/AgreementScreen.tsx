/*
 * Holds the consent logic that the agreement sheets build on. It copies and fills the script,
 * keeps the checked boxes in an Agreements object and opens an agreement's text with buttons under
 * it. A press on one of those buttons sets the box of that agreement and closes the page.
 * Subclasses draw the sheet and decide where the script comes from, which buttons there are and
 * how the page is shown.
 */
import { createRef, type ReactNode } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { WebPageOptions } from '../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../OvRNLibrary/src/common/base/Touchable';
import type { PageMessageHandler } from '../../OvRNLibrary/src/common/web/bridge';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { CloneScript, isRecord } from '../foundation/values';
import { ParseValueFromData } from '../script/engine/functions';
import { Agreements, type Agreement, type AgreementsScript, type Consent, type PageButton } from './agreements';
import { DetailPageButtons, type KeyedButton } from './DetailPageButtons';

export interface AgreementProps {
  agreementsScript?: AgreementsScript;
  /** Follows the boxes of the same keys. */
  notifications?: Consent;
}

/** What the two sheets share in which riders agree to something: the boxes, and the pages behind them. */
export abstract class AgreementScreen<P extends AgreementProps, S = unknown> extends SafeMountComponent<P, S> {
  /**
   * Must stand before agreements, which is built from it. Both are set while the base class is
   * constructed, before the fields of a subclass exist.
   */
  protected readonly script = this.ownScript();
  protected readonly agreements = new Agreements(this.script, this.props.notifications);

  /**
   * A subclass that overrides this can rely on props but not on its own fields, because it is
   * called during construction.
   */
  protected givenScript(): unknown {
    return this.props.agreementsScript;
  }

  /**
   * The values are filled into a copy, so the script handed over stays as it was. Anything that is
   * not a record counts as an empty script.
   */
  private ownScript(): AgreementsScript {
    const given = this.givenScript();
    const script: AgreementsScript = isRecord(given) ? CloneScript(given) : {};
    ParseValueFromData({ script });
    return script;
  }

  /**
   * The boxes live in the Agreements object and not in the state, hence the forced update. An
   * agreement that was not found is ignored.
   */
  protected set(item: Agreement | undefined, checked: boolean): void {
    if (!item) return;
    this.agreements.set(item, checked);
    this.forceUpdate();
  }

  protected setAll(checked: boolean): void {
    this.agreements.setAll(checked);
    this.forceUpdate();
  }

  protected abstract readonly pageButtonHeight: number;
  protected readonly pageButtonStyle?: ViewStyle;
  protected abstract pageButtons(item: Agreement): KeyedButton[];
  /** Gives what closes the page again. */
  protected abstract showPage(page: WebPageOptions): (() => void) | undefined;

  private openPage(item: Agreement): void {
    const { title, url } = item.detail_page ?? {};
    const buttons = createRef<DetailPageButtons>();
    // Messages that arrive before the buttons are mounted are dropped, as the ref is still null
    // then.
    const onMessage: PageMessageHandler = (_navigation, message) => buttons.current?.receive(message);
    // A value other than true unchecks the box, so a button without a value counts as a refusal.
    // The constant close is set further down, which works because a press can come only after the
    // page is shown.
    const press = ({ value }: PageButton) => {
      this.set(item, value === true);
      close?.();
    };
    const child = (
      <DetailPageButtons
        ref={buttons}
        buttons={this.pageButtons(item)}
        height={this.pageButtonHeight}
        style={this.pageButtonStyle}
        onPress={press}
      />
    );
    // A page without a title of its own takes that of the agreement.
    const close = this.showPage({ title: title ?? item.title, url, onMessage, child });
  }

  protected drawLink(item: Agreement, text: string): ReactNode {
    return (
      <Touchable role="link" hitSlop={12} onPress={() => ButtonPress(() => this.openPage(item))}>
        <StyledText style={styles.link}>{text}</StyledText>
      </Touchable>
    );
  }
}

const styles = StyleSheet.create({ link: { color: '#9E9E9E', textDecorationLine: 'underline' } });
