/*
 * Shows a page of fields and switches it between looking and editing. The values live in the
 * `allFields` objects and are changed there in place; the component's own state holds only whether
 * the page is editable. Fields without a type are drawn in the scroll view and those of type
 * "BOTTOM" below it, both through `RenderAllFields`, which gets the page's methods as callbacks.
 * The header button calls `toggleEditable`, which lets the owner take the values before editing
 * ends.
 */
import { createRef, type ReactNode } from 'react';
import { LayoutAnimation, ScrollView, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidFunction, isValidNumber, type AnyRecord } from '../../foundation/values';
import { SetRightButtonFn } from '../../navigation/bindButtons';
import { SetNavigationParam } from '../headerParams';
import { NavigationGoBack } from '../../navigation/registry';
import { RenderTitleButton } from '../../navigation/titleButtons';
import { KeyboardSpacer } from '../../platform/keyboardSpacer';
import { GetKeyValues, SetTextInput, setValue, type AllFields } from './fields';
import { RenderAllFields } from './RenderAllFields';

export const SCROLL_VIEW_HOR_PADDING = ScaleSize(24);
export const SCROLL_VIEW_TOP_PADDING = ScaleSize(18);
export const SCROLL_VIEW_BOTTOM_PADDING = ScaleSize(8);

interface EditorProps {
  allFields?: AllFields;
  navigation?: Navigation;
  params?: AnyRecord;
  editable?: boolean;
  /** The page is so high and does not scroll. */
  height?: number;
  /** Part of another page, whose header it leaves alone. */
  forChild?: boolean;
  closeFn?: (result?: unknown) => unknown;
  /** Gets the values when editing ends; the page shows them fixed once `finishedFn` runs. */
  willChange?: (change: {
    allFieldValues: AnyRecord;
    setFieldValue: (key: string, value: string) => void;
    finishedFn: () => void;
  }) => void;
}

/** A page of fields that are built in code, to look at or to edit. */
export class FormEditorView extends SafeMountComponent<EditorProps, { editable: boolean }> {
  static componentName = 'FormEditorView';

  /**
   * The prop gives only the starting value; `setEditable` changes it from then on.
   */
  state = { editable: this.props.editable === true };
  private readonly list = createRef<ScrollView>();

  /**
   * `setEditable` is the only other place that sets the button, so without this the header would
   * have none before the first switch.
   */
  onDidFocusFn = (): void => this.showButton(this.state.editable);

  private showButton(editable: boolean): void {
    const { forChild, navigation } = this.props;
    if (forChild || !navigation) return;
    const look = editable
      ? { customIconName: 'check', iconColor: APP_COLOR.appGreen, iconSize: ScaleSize(28) }
      : { materialIconName: 'edit', iconSize: ScaleSize(26) };
    // The button finds its method by this text, so `toggleEditable` cannot be renamed alone.
    SetNavigationParam(navigation, 'rightButton', RenderTitleButton({ ...look, functionName: 'toggleEditable' }));
    SetRightButtonFn(this as never);
  }

  /**
   * The button gets the new value as an argument because `this.state` may still hold the old one
   * here.
   */
  setEditable = (editable: boolean): void => {
    this.showButton(editable);
    this.setState({ editable });
  };

  /**
   * Editing starts at once. It ends at once only without `willChange` or fields; otherwise the
   * page stays editable until the owner calls `finishedFn`, so an owner that refuses the values
   * simply does not call it.
   */
  toggleEditable = (): void => {
    const { allFields, willChange } = this.props;
    if (!this.state.editable || !allFields || !isValidFunction(willChange)) {
      this.setEditable(!this.state.editable);
      return;
    }
    willChange({
      allFieldValues: GetKeyValues(allFields),
      // Both steps are needed: the first changes the field, the second the text in the mounted
      // input, which took the value only as its default. Dependent fields are not drawn here; they
      // follow when `finishedFn` draws the page.
      setFieldValue: (key, value) => {
        setValue({ allFields, key, value });
        SetTextInput(allFields, key, value);
      },
      finishedFn: () => this.setEditable(false),
    });
  };

  /**
   * The animation applies to the next layout change, so it has to be configured before the update.
   */
  updateAllFields = (duration = 100): void => {
    LayoutAnimation.configureNext(LayoutAnimation.create(duration, 'easeInEaseOut', 'opacity'));
    this.forceUpdate();
  };

  scrollTo = (y: number, animated = true): void => this.list.current?.scrollTo({ y, animated });
  scrollToEnd = (animated = true): void => this.list.current?.scrollToEnd({ animated });

  /**
   * `closeFn` replaces going back and is awaited; without it the result is dropped.
   */
  close = async (result?: unknown): Promise<void> => {
    const { closeFn } = this.props;
    if (isValidFunction(closeFn)) await ExcuteFunction(closeFn, result);
    else NavigationGoBack({ target: this });
  };

  renderPage(type?: string): ReactNode {
    const { allFields = {}, navigation, params } = this.props;
    return RenderAllFields({
      allFields,
      navigation,
      params,
      type,
      editable: this.state.editable,
      setEditable: this.setEditable,
      // Wrapped so that an argument from a field, such as a press event, does not arrive as the
      // duration.
      updateAllFields: () => this.updateAllFields(),
      scrollToEnd: () => this.scrollToEnd(),
      close: (result) => void this.close(result),
    });
  }

  render(): ReactNode {
    const { height } = this.props;
    const isFixed = isValidNumber(height);
    return (
      <View style={[{ backgroundColor: '#FFFFFF' }, isFixed ? { height } : { flex: 1 }]}>
        <ScrollView
          ref={this.list}
          scrollEnabled={!isFixed}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{
            paddingHorizontal: SCROLL_VIEW_HOR_PADDING,
            paddingTop: SCROLL_VIEW_TOP_PADDING,
            paddingBottom: SCROLL_VIEW_BOTTOM_PADDING,
          }}
        >
          {this.renderPage()}
        </ScrollView>
        {this.renderPage('BOTTOM')}
        <KeyboardSpacer />
      </View>
    );
  }
}
