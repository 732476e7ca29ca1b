/*
 * Hosts a screen that the opener passes in as a component, inside a popup, a stacked page or a
 * title popup. The shared base hands the screen its properties together with a `closeFn`; calling
 * that gives the result to the opener and then goes back. Mounting and unmounting drive the hooks
 * with which the subclasses report their level or reset shared state. A hosted screen that fails
 * to draw closes its page unless a back button is left to the user.
 */
import { createElement, type ComponentType, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { DrawingGuard } from '../../OvRNLibrary/src/common/base/DrawingGuard';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { TouchZone } from '../../OvRNLibrary/src/common/overlays/TouchZone';
import { attempt } from '../../OvRNLibrary/src/common/base/attempt';
import { COMMON_COLOR } from '../../OvRNLibrary/src/common/style/palette';
import type { AnyRecord } from '../foundation/values';
import { KeyboardSpacer } from '../platform/keyboardSpacer';
import { ResetTitlePopupViewStack } from './lastTitlePopup';
import { openViewers } from './openPages';
import { NavigationGoBack } from './registry';

type ViewerProps = {
  navigation: Navigation;
  Screen?: ComponentType<any>;
  properties?: AnyRecord;
  /** Gets the screen's result when it closes itself. */
  closeFn?: (...results: any[]) => unknown;
  onClosed?: () => void;
  /** The back key does nothing. */
  modal?: boolean;
  backButton?: boolean;
  hideHeader?: boolean;
};

/** Shows a screen that has no page type of its own. */
abstract class Viewer<P extends ViewerProps> extends SafeMountComponent<P> {
  /**
   * Never set back: one viewer runs its closing at most once.
   */
  private isClosing = false;

  /**
   * The returned cleanup runs `onGone` before `onClosed`, so a title popup has reset its record by
   * the time the opener hears of it.
   */
  didMount = (): (() => void) => {
    this.onOpened();
    return () => {
      this.onGone();
      this.props.onClosed?.();
    };
  };

  protected onOpened(): void {}
  protected onGone(): void {}

  closeFn = async (...results: unknown[]): Promise<void> => {
    // The screen's own button and a tap beside it may both ask before the page has gone.
    if (this.isClosing) return;
    // Set before the `await` below, or a second call during the wait would hand over another
    // result.
    this.isClosing = true;
    Keyboard.dismiss();
    const handedOver = attempt('Viewer closeFn', () => this.props.closeFn?.(...results));
    // Without the wait, going back follows in the same call, even if the opener returned a
    // promise.
    if (this.waitsForOpener) await handedOver;
    NavigationGoBack({ target: this });
  };

  protected readonly waitsForOpener: boolean = false;

  protected hasBackButton(): boolean {
    return this.props.backButton === true && this.props.hideHeader !== true;
  }

  /** An empty page with a back button can be left; any other would only take every touch. */
  private leaveEmptyPage = (): void => {
    // `PopupViewer` reports no back button, so there a failed screen closes the page in every
    // case.
    if (!this.hasBackButton()) void this.closeFn();
  };

  /**
   * `closeFn` and `navigation` come after the spread, so properties of the same name cannot
   * replace them.
   */
  protected renderHosted(Hosted: ComponentType<any> | undefined): ReactNode {
    const { properties, navigation } = this.props;
    if (!Hosted) return null;
    return (
      <DrawingGuard onFailed={this.leaveEmptyPage}>
        {createElement(Hosted, { ...properties, closeFn: this.closeFn, navigation })}
      </DrawingGuard>
    );
  }

  render(): ReactNode {
    return this.renderHosted(this.props.Screen);
  }
}

type PopupViewerProps = ViewerProps & {
  /** Drawn in the middle of a dimmed layer, when there is no `Screen`. */
  Element?: ComponentType<any>;
  style?: StyleProp<ViewStyle>;
};

export class PopupViewer extends Viewer<PopupViewerProps> {
  static componentName = 'PopupViewer';

  protected readonly waitsForOpener = true;

  onBackPress = (): boolean => this.props.modal === true;

  protected hasBackButton(): boolean {
    return false;
  }

  /**
   * `Screen` wins when both are given. The touch zone stands before the element and so lies
   * beneath it: only taps beside the element close the popup. The arrow function keeps the press
   * event from being handed over as a result.
   */
  render(): ReactNode {
    const { Screen, Element, modal, style } = this.props;
    if (Screen || !Element) return this.renderHosted(Screen);
    return (
      <View style={styles.page}>
        <View style={[styles.dimmed, { backgroundColor: COMMON_COLOR.popupBackground }, style]}>
          {modal ? null : <TouchZone style={StyleSheet.absoluteFill} onPress={() => this.closeFn()} />}
          {this.renderHosted(Element)}
        </View>
        <KeyboardSpacer style={{ backgroundColor: COMMON_COLOR.popupBackground }} />
      </View>
    );
  }
}

export class StackViewer extends Viewer<ViewerProps & { onStacked?: (level: number) => void }> {
  static componentName = 'StackViewer';

  onBackPress = (): boolean => this.props.modal === true;

  protected onOpened(): void {
    const keys = openViewers('StackViewer').map(({ key }) => key);
    // Levels count from 1: the second open stacked page reports 2. A key that is not found gives
    // -1 + 1 = 0.
    this.props.onStacked?.(keys.indexOf(this.props.navigation.state?.key ?? '') + 1);
  }
}

export class TitlePopupViewer extends Viewer<ViewerProps> {
  static componentName = 'TitlePopupViewer';

  protected onGone(): void {
    ResetTitlePopupViewStack();
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  dimmed: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
