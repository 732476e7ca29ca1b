import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type ViewProps } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { holdsEntries } from '../../../OvRNLibrary/src/common/base/halfFilled';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { showBusy, type EndBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import type { Report } from '../../api/answers';
import { change, LOST, UNCLEAR } from '../../api/certain';
import { askCount, entryCount } from '../../api/entryCount';
import { isUnanswered } from '../../api/errors';
import { tellChange } from '../../api/failureText';
import { askAnew } from '../../api/findOut';
import type { GET_REPORT_PROBLEM_RESULT_LIST } from '../../api/noticeRequests';
import { outcomeOf, type Answering, type Outcome } from '../../api/outcome';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import type { AnyRecord, Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation, NavigationGoBack } from '../../navigation/registry';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { GetSubmitButtonStyle } from '../../script/view/controls';
import { ShowResultMessageBox } from '../../script/view/messageBoxes';
import { Reason } from './controls';
import {
  getTitle,
  getValue,
  isValidForKey,
  renderSectionTitle,
  setReference,
  setValue,
  updateReference,
  type AllFields,
} from './fields';
import { whereabouts } from './whereabouts';

export type ReportProps = { navigation?: Navigation };

const KEYBOARD_SHOWS = 100;

/** A report to the customer centre. What the rider enters lives only as long as the open form. */
export abstract class ReportForm<P extends ReportProps = ReportProps> extends SafeMountComponent<P> {
  protected abstract readonly allFields: AllFields;
  /** Name of its last texts, and the list in which the rider finds the report again. */
  protected abstract readonly finished: { text: string; menuKey: string; list: typeof GET_REPORT_PROBLEM_RESULT_LIST };
  protected abstract renderSections(): ReactNode;
  protected abstract send(location: Location | undefined, callbacks: Answering<unknown>): Promise<unknown>;

  private readonly scrollView = createRef<ScrollView>();
  private reasonTop = 0;
  /** Nobody knows yet whether the report has arrived, so no other is sent. */
  private isUnclear = false;
  private endBusy: EndBusy = () => {};
  private isHalfFilled = false;

  didMount = (): (() => void) =>
    cleanUpAll([
      holdsEntries(() => this.isHalfFilled),
      // Photos may take a minute. They go on their way while the rider does something else.
      () => this.endBusy(),
    ]);

  protected wait(): void {
    this.endBusy = showBusy();
  }

  protected settle(): void {
    this.endBusy();
  }

  protected valueOf<T = any>(key: string): T | undefined {
    return getValue<T>({ allFields: this.allFields, key });
  }

  protected get values(): AnyRecord {
    return Object.fromEntries(Object.entries(this.allFields).map(([key, { value }]) => [key, value]));
  }

  protected isValid(...keys: string[]): boolean {
    return keys.every((key) => isValidForKey({ allFields: this.allFields, key }));
  }

  /** Draws again the section and what depends on it. */
  protected change(key: string, value: unknown, ...dependent: string[]): void {
    setValue({ allFields: this.allFields, key, value, forceUpdate: true });
    this.isHalfFilled = true;
    this.redraw(...dependent, 'SUBMIT_BUTTON');
  }

  protected redraw(...keys: string[]): void {
    for (const key of keys) updateReference({ allFields: this.allFields, key });
  }

  /** A section redraws alone: a keystroke must not draw twenty photos anew. */
  protected section(key: string, draw: () => ReactNode, onLayout?: ViewProps['onLayout']): ReactNode {
    const { allFields } = this;
    return (
      <ForceUpdateComponent
        key={key}
        ref={(reference) => setReference({ allFields, key, reference })}
        propsRender={() => {
          const content = draw();
          return (
            content && (
              <View style={styles.section} onLayout={onLayout}>
                {content}
              </View>
            )
          );
        }}
      />
    );
  }

  protected titled(
    key: string,
    draw: () => ReactNode,
    accessory?: () => ReactNode,
    onLayout?: ViewProps['onLayout'],
  ): ReactNode {
    const title = getTitle({ allFields: this.allFields, key });
    const drawAll = () => {
      const content = draw();
      return (
        content && (
          <>
            {renderSectionTitle(title, accessory?.())}
            {content}
          </>
        )
      );
    };
    return this.section(key, drawAll, onLayout);
  }

  protected renderReason(key: string, placeholder: () => string): ReactNode {
    const draw = () => (
      <Reason
        title={getTitle({ allFields: this.allFields, key })}
        text={this.valueOf<string>(key) ?? ''}
        placeholder={placeholder()}
        onChangeText={(value) => void setValue({ allFields: this.allFields, key, value })}
        onFocus={this.showEnd}
      />
    );
    return this.titled(key, draw, undefined, ({ nativeEvent }) => (this.reasonTop = nativeEvent.layout.y));
  }

  /** As far as the reason stays in sight: above the keyboard a low screen has no room for all that follows it. */
  private showEnd = (): void => {
    setTimeout(() => this.scrollView.current?.scrollTo({ y: this.reasonTop, animated: true }), KEYBOARD_SHOWS);
  };

  private async sendOnce(): Promise<Outcome<unknown>> {
    const { list } = this.finished;
    const [location, before] = await Promise.all([whereabouts(), askAnew(() => entryCount<Report>(list))]);
    const send = (answering: Answering<unknown>) => this.send(location, answering);
    if (before.kind === 'done') {
      const question = { ask: () => askCount<Report>(list), isDone: (now: number) => now > before.answer };
      return change(send, question, this.show);
    }
    // Without a line to ask on there is none for photos.
    if (before.kind === 'unclear' || isUnanswered(before.failure)) return { kind: 'refused', failure: LOST };
    const outcome = await outcomeOf(send);
    // No list will tell whether it has arrived, and a report that comes twice does less harm than none.
    return outcome.kind === 'unclear' ? { ...outcome, kind: 'refused' } : outcome;
  }

  private submit = async (): Promise<void> => {
    if (this.isUnclear) {
      tellChange('REPORT', UNCLEAR);
      return;
    }
    this.wait();
    this.show(await this.sendOnce());
  };

  private show = (outcome: Outcome<unknown>): void => {
    const wasUnclear = this.isUnclear;
    this.isUnclear = outcome.kind === 'unclear';
    if (outcome.kind === 'done') {
      if (this.isMounted()) NavigationGoBack({ target: this, onFinished: this.showFinished });
      // Whoever has left the form does something else by now. Told that it was unclear, he wants to know all the same.
      else if (wasUnclear) ShowToast({ message: APP_TEXT('CS', 'TITLE', this.finished.text) });
      return;
    }
    this.settle();
    tellChange('REPORT', outcome);
  };

  private showFinished = (): void => {
    const { text, menuKey } = this.finished;
    this.endBusy();
    ShowResultMessageBox(GetCurNavigation(), {
      modal: true,
      title: APP_TEXT('CS', 'TITLE', text),
      message: APP_TEXT('CS', 'MESSAGE', text),
      leftButtonText: APP_TEXT('CS', 'BUTTON', 'SHOW_LIST'),
      leftAction: { action: 'NONE', menuKey },
      rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    });
  };

  render(): ReactNode {
    const { allFields } = this;
    const key = 'SUBMIT_BUTTON';
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.scrollView}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingBottom: Math.max(GetIPhoneXBottomSpace(), 16) }]}
        >
          {this.renderSections()}
          <ForceUpdateComponent
            ref={(reference) => setReference({ allFields, key, reference })}
            propsRender={() =>
              ShowColorButton({
                ...GetSubmitButtonStyle({ enable: this.isValid(key) }),
                text: getTitle({ allFields, key }),
                onButtonPress: () => void this.submit(),
              })
            }
          />
        </ScrollView>
        {/* A browser's keyboard comes later than the focus, and what was the end is behind it then. */}
        <KeyboardSpacer onToggle={(shown) => shown && this.showEnd()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appWhite },
  content: { padding: 16 },
  section: { marginBottom: 40 },
});
