import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { showSheetBusy } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { isFailure } from '../../api/errors';
import { tellFailure } from '../../api/failureText';
import { COUPON_SELECTOR_KEY, GetCurOperatingOption } from '../../api/operatingOptions';
import { answerWhileMounted, app, SetAppFunction } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { IsCurrentRiding, IsVehicleClosed, IsVehiclePaused } from '../../foundation/rideStore';
import { IsLoggedIn } from '../../foundation/user/store';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ItemCard } from '../../map/card/ItemCard';
import { GetItemCardButtonTopPadding } from '../../map/card/spacing';
import { GetLocationTrackingMode, IsMapShown } from '../../map/mapStore';
import type { LocationItem } from '../../map/types';
import { GetScript } from '../../script/engine/scripts';
import { StartAnimation } from '../../script/view/controls';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { pressPause, pressResume } from '../commands';
import { ResetBleConnectionInfo } from '../bluetooth/credentials';
import { couponChoices } from '../options/coupons';
import { chooseForRide } from '../standing/rideMemory';
import { couponPicture } from './couponPicture';
import { PauseOverlay } from './PauseOverlay';
import { WillChangeSpeedMode } from './speedMode';

type Props = { locationItem: LocationItem; popupLeftButton?: { title?: string } };
type State = { isPaused: boolean; coupons?: AnyRecord };

const SHEET_RESTS = 250;

const { GREY, WHITE } = APP_COLOR.KIVOTER;

/** What the riding sheet shows: the vehicle with its figures, and the buttons of the ride. */
export class OperatingCard extends SafeMountComponent<Props, State> {
  static componentName = 'OperatingCard';

  state: State = { isPaused: IsVehiclePaused() };
  private readonly buttonHeight = 60 + GetItemCardButtonTopPadding();

  commands() {
    return { ChangeCurCoupon: this.loadCoupons, OperactionCard_SetPauseMode: this.setPaused };
  }

  didMount = (): (() => void) => {
    SetAppFunction('WillChangeSpeedMode', WillChangeSpeedMode);
    return cleanUpAll([
      RegisterItemPresenter({ reference: this, itemKey: 'OperationCard' }),
      // New texts and buttons come during a ride as well.
      RegisterItemPresenter({ reference: this, itemKey: 'INIT_SCRIPT_DATA' }),
      answerWhileMounted(this.commands()),
      ResetBleConnectionInfo,
    ]);
  };

  /** From the coupons back to the buttons of the ride, without another choice. */
  onBackPress = (): boolean => {
    if (!this.state.coupons) return false;
    StartAnimation();
    this.setState({ coupons: undefined });
    return true;
  };

  private setPaused = (paused: boolean): void => {
    const isPaused = paused === true;
    const hasChanged = isPaused !== this.state.isPaused;
    // Also unchanged: the phone may have left the vehicle locked, or the service have opened it.
    this.setState({ isPaused });
    if (hasChanged) app.UpdatePausedLocationMarker();
  };

  private loadCoupons = (): void => {
    const endBusy = showSheetBusy();
    app.GetCouponList({
      page: -1,
      type: 'available',
      include_others: 0,
      onFinished: (answer: AnyRecord) => {
        endBusy();
        // On an iPhone only a choice leads back from the list, and the coupon that he has chosen would be missing there.
        if (isFailure(answer)) {
          tellFailure(answer);
          return;
        }
        const selected_id = GetCurOperatingOption(COUPON_SELECTOR_KEY)?.id;
        StartAnimation();
        this.setState({ coupons: { key: COUPON_SELECTOR_KEY, selected_id, data: couponChoices(answer) } });
      },
    });
  };

  private chooseCoupon = (coupon: AnyRecord): void => {
    chooseForRide(COUPON_SELECTOR_KEY, coupon);
    StartAnimation();
    this.setState({ coupons: undefined });
    if (!IsCurrentRiding()) return;
    // The sheet has another height now.
    const follow = () => app.GoMyLocation({ trackingMode: GetLocationTrackingMode() });
    setTimeout(follow, SHEET_RESTS);
  };

  private pauseButton(props: AnyRecord): AnyRecord {
    const isLocked = this.state.isPaused || IsVehicleClosed();
    const { title } = this.props.popupLeftButton ?? {};
    return {
      ...props,
      ...(isValidString(title) && { text: title }),
      customIconName: isLocked ? 'unlock' : 'lock',
      iconStyle: { ...props.iconStyle, fontSize: 24, color: isLocked ? WHITE : GREY[900] },
      buttonStyle: { ...props.buttonStyle, backgroundColor: isLocked ? GREY[1000] : WHITE },
      accessibilityLabel: APP_TEXT('RIDING', 'BUTTON', isLocked ? 'RESUME_RIDING' : 'PAUSE_RIDING'),
      onButtonPress: isLocked ? pressResume : pressPause,
    };
  }

  private propsOfNode = ({ key, props, datas }: { key: string; props: AnyRecord; datas?: any }): AnyRecord => {
    const isCurrent = datas?.id !== undefined && datas.id === GetCurOperatingOption(COUPON_SELECTOR_KEY)?.id;
    switch (key) {
      case 'operation_pause_button':
        return this.pauseButton(props);
      case 'CouponItem':
        return { ...props, initialHighlight: isCurrent, onButtonPress: () => this.chooseCoupon(datas) };
      case 'CouponItem_Radio':
        return isCurrent ? { ...props, source: APP_IMAGES.RADIO_SEL } : props;
      case 'coupon_image':
        return props.source ? props : { ...props, source: APP_IMAGES[couponPicture(datas?.code)] };
      default:
        return props;
    }
  };

  private renderCoupons(): ReactNode {
    return (
      <DynamicComponentView
        scripts={GetScript('CouponSelector')}
        datas={this.state.coupons}
        getPropsForKey={this.propsOfNode}
        setDynamicValue={() => {}}
        style={{ paddingTop: 12, paddingBottom: GetIPhoneXBottomSpace() > 0 ? 0 : 16 }}
      />
    );
  }

  render(): ReactNode {
    const { isPaused, coupons } = this.state;
    if (coupons) return this.renderCoupons();
    const { locationItem } = this.props;
    const buttons: AnyRecord = GetScript('OperatingButtons');
    return (
      <View>
        <View style={{ opacity: isPaused ? 0.5 : 1, paddingBottom: this.buttonHeight }}>
          <ItemCard key={locationItem.scooter_number} locationItem={locationItem} />
          {!IsLoggedIn() && (
            <Touchable
              style={StyleSheet.absoluteFill}
              accessibilityLabel={APP_TEXT('RIDING', 'MESSAGE', 'RIDE_NEEDS_LOGIN')}
              onPress={() => app.CheckLoginUser()}
            />
          )}
        </View>
        {isPaused && <PauseOverlay bottom={this.buttonHeight} />}
        <DynamicComponentView
          scripts={IsMapShown() ? buttons.mapViewerIsShow : buttons.mapViewerIsHidden}
          getPropsForKey={this.propsOfNode}
          style={[styles.buttons, { height: this.buttonHeight }, buttons.style]}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  buttons: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', paddingHorizontal: 20 },
});
