import type { ComponentType } from 'react';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';

/** What the commands use of features that lie above them. */
interface Features {
  /** A ride is being started, paused, resumed or ended. */
  isProcessingOperation: () => boolean;
  ShowInsuranceGuidePopup: (options: { navigation?: Navigation; onClose: () => void }) => void;

  MapScreen: ComponentType<any> | undefined;
  MapViewer: ComponentType<any> | undefined;
  isMapShown: () => boolean;
  setMapFocused: (isFocused: boolean) => void;
  FindServiceAreaRegionBound: (regionId: number) => unknown;
  SetServiceRegionPopupMode: (isOn: boolean) => void;
  DiscountAreaPopup: ComponentType<any> | undefined;

  isScannerShown: () => boolean;
  OperatingCard: ComponentType<any> | undefined;
}

/** Each feature hands in its part at start; what is missing does nothing. */
export const features: Features = {
  isProcessingOperation: () => false,
  ShowInsuranceGuidePopup: ({ onClose }) => onClose(),
  MapScreen: undefined,
  MapViewer: undefined,
  isMapShown: () => false,
  setMapFocused: () => {},
  FindServiceAreaRegionBound: () => undefined,
  SetServiceRegionPopupMode: () => {},
  DiscountAreaPopup: undefined,
  isScannerShown: () => false,
  OperatingCard: undefined,
};

export function UseFeatures(entries: Partial<Features>): void {
  Object.assign(features, entries);
}
