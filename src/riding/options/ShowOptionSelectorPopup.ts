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

const choice = (id: number, title: string, price: string) => ({ id, title, price });

/** Stands for a vehicle where the sheet is only looked at. */
const SAMPLE = {
  scooter_number: '123456',
  battery: 80,
  riding_selector: {
    insurance_plan: { selected_id: 1, data: [choice(1, 'Lite', '₩0'), choice(2, 'Standard', '₩300')] },
  },
};

export const PreviewOptionSelector = (): Closer =>
  ShowOptionSelectorPopup({ locationItem: SAMPLE, startRiding: () => HideIndicator() });
