import { createElement, type ComponentType } from 'react';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { ExcuteFunction } from '../../foundation/extension';
import type { AnyRecord } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { FindDynamicComponent } from '../../script/engine/components';

type Closer = () => void;

type Options = {
  navigation?: Navigation;
  locationItem?: AnyRecord;
  startRiding?: (vehicle: AnyRecord) => void;
  cancelRiding?: () => void;
  onClosed?: () => void;
  others?: AnyRecord['others'];
  componentDidMountFn?: () => void;
};

const held: { close?: Closer } = {};

/** The ride options in a sheet of their own. A call without a vehicle closes the sheet that was opened last. */
export function ShowOptionSelectorPopup({ navigation = GetCurNavigation(), ...options }: Options = {}): Closer {
  const { locationItem, startRiding, cancelRiding, onClosed, others, componentDidMountFn } = options;
  if (!navigation) return () => {};
  if (!locationItem) {
    ExcuteFunction(held.close);
    held.close = undefined;
    return () => {};
  }
  const OptionSelector = FindDynamicComponent('OptionSelector') as ComponentType<AnyRecord>;
  const closePopup = () => ExcuteFunction(held.close);
  held.close = ShowActionSheet({
    navigation,
    modal: true,
    closeFn: onClosed,
    others,
    componentDidMountFn,
    child: createElement(OptionSelector, { locationItem, startRiding, cancelRiding, closePopup }),
  });
  return held.close;
}

/** Stands for a vehicle where the sheet is only looked at: it offers every option. */
const Sample_locationItem = {
  id: 1,
  scooter_number: '123456',
  battery: 80,
  model_info: { id: 10 },
  riding_selector: {
    riding_speed_mode: {
      selected_id: 'high',
      data: [
        { id: 'high', title: 'Safe\nmode', safe_mode: false },
        { id: 'low', title: 'Safe\nmode', safe_mode: true },
      ],
    },
    insurance_plan: {
      selected_id: 1,
      data: [
        { id: 1, title: 'Lite', price: '₩0', icon_key: 'riding_plan_lite' },
        { id: 2, title: 'Standard', price: '₩300', icon_key: 'riding_plan_standard' },
      ],
    },
    riding_fee_type: {
      selected_id: 1,
      data: [
        { id: 1, title: 'Time', price: '₩150', icon_key: 'riding_fare_time' },
        { id: 2, title: 'Distance', price: '₩200', icon_key: 'riding_fare_odometer' },
      ],
    },
    available_coupon: { selected_id: 0, data: [{ id: 7, title: 'Welcome', display_value: '20%' }] },
  },
};

export const PreviewOptionSelector = (): Closer =>
  ShowOptionSelectorPopup({ locationItem: Sample_locationItem, startRiding: () => HideIndicator() });
