import { createRef, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { FocusInto, LeaveFocus } from '../../../OvRNLibrary/src/common/base/focus';
import { whenScrolled } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import {
  HideIndicator,
  RenderIndicator,
  ShowIndicator,
  type IndicatorHost,
} from '../../../OvRNLibrary/src/common/overlays/indicator';
import { HideTooltip, ShowTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltip';
import { clipped } from '../../../OvRNLibrary/src/common/style/layers';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { COUPON_SELECTOR_KEY, SetCurOperatingOption } from '../../api/operatingOptions';
import { FormFieldScriptView } from '../../forms/FormFieldScriptView';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { ScaleSize } from '../../foundation/looks/styles';
import { SetInitializePoint } from '../../foundation/points';
import { GetScriptData } from '../../foundation/scriptDocument';
import { RIDING_FUNCTION_TIMEOUT } from '../../foundation/timing';
import { isRecord, isValidArray, isValidObject, recordsOf, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import type { LocationItem } from '../../map/types';
import { SafeCloneObject } from '../../script/engine/copy';
import { couponChoices, nameCoupons, NO_COUPON_RIDING, withNoCoupon } from './coupons';
import { MoreBelow } from './MoreBelow';

export type OptionSelectorProps = {
  locationItem?: LocationItem;
  startRiding?: (vehicle: LocationItem) => void;
  cancelRiding?: () => void;
  closePopup?: () => void;
  style?: StyleProp<ViewStyle>;
  /** On a low screen the options scroll above the buttons. */
  maxHeight?: number;
};

type SheetButton = { action?: string; buttonProps?: AnyRecord };

const TOOLTIP = 'Tooltip_SafeMode';
/** The list of coupons uses the layer of the tooltips and leaves it after this time. */
const TOOLTIP_PAUSE = 500;
/** So little can be scrolled away that the switch is still under its tooltip, and the last row still in sight. */
const AT_EDGE = 4;

const choicesOf = (selector: AnyRecord | undefined): AnyRecord[] => recordsOf(selector?.data ?? selector?.datas);

const chosenIn = (selector: AnyRecord | undefined) =>
  choicesOf(selector).find(({ id }) => id === selector?.selected_id);

/** How this one ride is to be: safe mode, insurance, fare and coupon. The choices travel on the vehicle's record. */
export class OptionSelector
  extends SafeMountComponent<OptionSelectorProps, { hasMoreBelow: boolean }>
  implements IndicatorHost
{
  static componentName = 'OptionSelector';

  state = { hasMoreBelow: false };
  showIndicator?: boolean;
  private readonly popup: AnyRecord = GetScriptData('POPUP_VIEWS', 'kivoter_riding_fee_popup') ?? {};
  private readonly formData = this.presetOptions();
  private readonly sheet = createRef<View>();
  private form: FormFieldScriptView | null = null;
  private isScrolled = false;

  /** What is preselected counts, also for a rider who changes nothing. */
  private presetOptions(): AnyRecord {
    const { locationItem } = this.props;
    if (!locationItem) return {};
    const selectors = (locationItem.riding_selector ?? {}) as AnyRecord;
    const keys = Object.keys(selectors);
    for (const key of keys) SetCurOperatingOption(key, chosenIn(selectors[key]), key === keys.at(-1));
    const coupons = selectors[COUPON_SELECTOR_KEY];
    nameCoupons(coupons?.data);
    // A coupon that was chosen and then given up must not be spent by this ride.
    if (!chosenIn(coupons)) SetCurOperatingOption(COUPON_SELECTOR_KEY, NO_COUPON_RIDING());
    const copy: AnyRecord = SafeCloneObject(locationItem, { dataOnly: true });
    const available_coupon = { selected_id: coupons?.selected_id, data: withNoCoupon(choicesOf(coupons)) };
    return { locationItem: { ...copy, riding_selector: { ...copy.riding_selector, available_coupon } } };
  }

  commands() {
    return {
      HideOptionSelectorIndicator: () => HideIndicator(this),
      IsShowOptionSelectorIndicator: () => this.showIndicator === true,
      GetAvaliableCoupon: this.getCoupons,
      OnSelectCoupon: this.selectCoupon,
      CheckSafeModeTooltip: () => this.checkTooltip(),
      GetRidingOption: this.getOptions,
    };
  }

  didMount = (): (() => void) => {
    const leave = answerWhileMounted(this.commands());
    LeaveFocus();
    FocusInto(this.sheet.current);
    SetInitializePoint({ key: 'OPTION_SELECTOR_MOUNTED' });
    return () => {
      HideTooltip();
      leave();
    };
  };

  private getOptions = (): AnyRecord => this.form?.getAllValuesForKeys() ?? {};

  private getCoupons = (): Promise<AnyRecord[]> =>
    new Promise((resolve) => {
      app.GetCouponList({
        page: 1,
        type: 'available',
        include_others: 0,
        onFinished: (answer: AnyRecord) => resolve(couponChoices(answer)),
      });
    });

  private selectCoupon = ({ data }: { data?: unknown } = {}): void => {
    if (isValidObject(data)) SetCurOperatingOption(COUPON_SELECTOR_KEY, data);
    setTimeout(() => this.checkTooltip(), TOOLTIP_PAUSE);
  };

  private checkTooltip(mode: unknown = this.getOptions().riding_speed_mode): void {
    if (!isRecord(mode)) return;
    if (mode.safe_mode === true || this.isScrolled) HideTooltip();
    else ShowTooltip({ key: TOOLTIP, timer: 0 });
  }

  private readonly scrollProps = whenScrolled(({ top, bottom, contentHeight }) => {
    const hasMoreBelow = contentHeight - bottom > AT_EDGE;
    this.setState((now) => (now.hasMoreBelow === hasMoreBelow ? null : { hasMoreBelow }));
    // The tooltip would stay where the switch was.
    const isScrolled = top > AT_EDGE;
    if (isScrolled === this.isScrolled) return;
    this.isScrolled = isScrolled;
    this.checkTooltip();
  });

  private changed = ({ changedFieldKey: key, allValuesForKeys: values }: AnyRecord): void => {
    if (key === 'riding_speed_mode') this.checkTooltip(values[key]);
  };

  private start(): void {
    const { locationItem, startRiding } = this.props;
    if (!locationItem || !startRiding) return;
    const options = this.getOptions();
    const selectors = (locationItem.riding_selector ?? {}) as AnyRecord;
    for (const key of Object.keys(selectors)) {
      if (options[key] !== undefined && isRecord(selectors[key])) selectors[key].selected_id = options[key].id;
    }
    HideTooltip();
    ShowIndicator(this, { timer: RIDING_FUNCTION_TIMEOUT });
    startRiding(locationItem);
  }

  private press({ action, buttonProps }: SheetButton): void {
    void SetAnalyticsActionEvent({ eventName: buttonProps?.analyticsKey });
    if (action === 'START_RIDING') this.start();
    if (action !== 'CANCEL_RIDING') return;
    this.props.cancelRiding?.();
    this.props.closePopup?.();
  }

  private renderButtons(): ReactNode {
    const buttons = this.popup.main_page?.buttons;
    if (!isValidArray<SheetButton>(buttons)) return null;
    const buttonHeight = ScaleSize(this.popup.page_setting?.bottom_button_height ?? 56);
    return (
      <View style={styles.buttons}>
        {buttons.map((one, index) => (
          <View key={`bottom_button_${index}`} style={styles.button}>
            {ShowColorButton({
              ...one.buttonProps,
              ...(one.action === 'START_RIDING' && { text: APP_TEXT('RIDING', 'VEHICLE_CARD', 'START_RIDING') }),
              buttonHeight,
              onButtonPress: () => this.press(one),
            })}
          </View>
        ))}
      </View>
    );
  }

  render(): ReactNode {
    const paddingBottom = Math.max(GetIPhoneXBottomSpace(), 20) + BELOW_EDGE;
    const { maxHeight } = this.props;
    return (
      <View
        ref={this.sheet}
        style={[
          styles.sheet,
          maxHeight !== undefined && { maxHeight: maxHeight + BELOW_EDGE },
          this.props.style,
          { ...this.popup.style, paddingBottom },
        ]}
      >
        <FormFieldScriptView
          ref={(form: FormFieldScriptView | null) => {
            this.form = form;
          }}
          style={styles.options}
          scriptKey="RidingFeeSelectView"
          formData={this.formData}
          onChanged={this.changed}
          scrollProps={this.scrollProps}
        />
        {this.state.hasMoreBelow && <MoreBelow />}
        {this.renderButtons()}
        {RenderIndicator(this)}
      </View>
    );
  }
}

/** The sheet hangs that far below the screen, so that no gap shows while it moves. */
const BELOW_EDGE = 100;

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: '#FFFFFF',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    padding: 20,
    marginBottom: -BELOW_EDGE,
  },
  options: clipped,
  buttons: { flexDirection: 'row', marginTop: 12 },
  button: { flex: 1 },
});
