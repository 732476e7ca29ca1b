import type { ReactNode } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { GetCurOperatingOption } from '../../api/operatingOptions';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ApplyStyleSize, RIDING_BOTTOM_BUTTON_HEIGHT } from '../../foundation/looks/styles';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetLocalCacheValue, GetLocalStorageValue, SetLocalCacheValue } from '../../foundation/stored/records';
import type { AnyRecord } from '../../foundation/values';
import { RingScooter } from '../../script/commands/ringScooter';
import { SafeCloneObject } from '../../script/engine/copy';
import type { FunctionPropsHook } from '../../script/engine/functions';
import { GetScript } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { LocationItem } from '../types';
import { GetLocationItemAllTag } from '../rules/tags';
import { KeepOperatingItemState, SetOperationTime, SetRemainBattery } from './operatingState';
import { GetItemCardButtonTopPadding } from './spacing';

export interface ItemCardProps {
  locationItem: LocationItem;
  /** Needed for the parking photo alone. */
  navigation?: Navigation;
  style?: StyleProp<ViewStyle>;
}

/** Their commands are about the vehicle of the card, whatever the script says. */
const ABOUT_THE_ITEM = new Set(['RingScooter', 'ReportLocationItem', 'ShowDiscountArea']);

/** One vehicle: before a ride as it stands on the map, during the ride with its figures. */
export class ItemCard extends SafeMountComponent<ItemCardProps> {
  static componentName = 'ItemCard';

  /** The marker and the ride go on writing into theirs. */
  private readonly item: LocationItem = SafeCloneObject(this.props.locationItem, { dataOnly: true });
  /** What the service has told about the vehicle since the card was opened. */
  private details: AnyRecord = {};

  constructor(props: ItemCardProps) {
    super(props);
    // The panels inside read it in their first drawing.
    if (IsCurrentRiding()) this.item.battery = KeepOperatingItemState(this.item).remainBattery;
  }

  commands(isRiding: boolean) {
    return {
      ...(isRiding
        ? { SetOperationTime, SetRemainBattery }
        : { ShowParkingPhoto: this.showParkingPhoto, RingCurKIVO: this.ring }),
      SetLocationDetail: this.setLocationDetail,
    };
  }

  didMount = (): (() => void) => {
    const isRiding = IsCurrentRiding();
    SetLocalCacheValue('OperationItemSerialNumber', isRiding ? this.item.scooter_number : undefined);
    if (!isRiding) SetLocalCacheValue('OperatingItemState');
    return cleanUpAll([
      RegisterItemPresenter({ reference: this, itemKey: 'ItemCard' }),
      answerWhileMounted(this.commands(isRiding)),
      this.forgetRide,
    ]);
  };

  /** Only the card of the rented vehicle: a card of the map may close after the ride has begun. */
  private forgetRide = (): void => {
    if (GetLocalCacheValue('OperationItemSerialNumber') !== this.item.scooter_number) return;
    SetLocalCacheValue('OperationItemSerialNumber');
    if (!IsCurrentRiding()) SetLocalCacheValue('OperatingItemState');
  };

  private setLocationDetail = ({
    locationItem,
    detailProps,
  }: {
    locationItem: LocationItem;
    detailProps: AnyRecord;
  }) => {
    app.SetItemAllTags({ allTags: GetLocationItemAllTag({ locationItem }) });
    this.details = detailProps;
  };

  private ring = (): void => RingScooter({ locationItem: this.item });

  private showParkingPhoto = (): void => {
    const { item: locationItem } = this;
    const scan = () => void app.ShowQRScanView({ properties: { locationItem } });
    this.props.navigation?.push?.('ParkingPhotoViewer', {
      withoutGesture: true,
      locationItem,
      bottomButtonStyle: { onButtonPress: () => void app.CloseParkingPhotoViewer(scan) },
    });
  };

  private propsOfNode = ({ key, props }: { key: string; props: AnyRecord }): AnyRecord => {
    if (key === 'riding_speed_mode') {
      // It starts in the mode that is in force, not in the one that the ride began with.
      const selected_id = GetCurOperatingOption(key)?.id ?? props.selector?.selected_id;
      return { ...props, selector: { ...props.selector, selected_id } };
    }
    if (key === 'available_coupon') return { ...props, selector: {}, initialValue: GetCurOperatingOption(key) };
    return { ...props, locationItem: this.item };
  };

  private propsOfCommand: FunctionPropsHook = ({ key, props }) =>
    ABOUT_THE_ITEM.has(key) ? { locationItem: { ...this.item, ...this.details } } : props;

  render(): ReactNode {
    const isRiding = IsCurrentRiding();
    if (isRiding) this.item.riding_selector ??= GetLocalStorageValue('CurRidingSelectors');
    const frame = {
      backgroundColor: APP_COLOR.KIVOTER.WHITE,
      paddingHorizontal: 22,
      paddingTop: 20,
      paddingBottom: isRiding ? 16 : RIDING_BOTTOM_BUTTON_HEIGHT + GetItemCardButtonTopPadding(),
    };
    return (
      <DynamicComponentView
        scripts={GetScript('ItemCard', isRiding ? 'RidingItemCard' : 'DefaultItemCard')}
        defaultKey="ItemCard"
        datas={{}}
        locationItem={this.item}
        navigation={this.props.navigation}
        style={[ApplyStyleSize({ style: frame }), this.props.style]}
        getPropsForKey={this.propsOfNode}
        getFunctionPropsForKey={this.propsOfCommand}
      />
    );
  }
}
