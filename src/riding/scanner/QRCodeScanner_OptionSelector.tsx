import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { BottomSheet } from '../../../OvRNLibrary/src/common/overlays/BottomSheet';
import { RegisterBottomSheetRef } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { app } from '../../foundation/appFunctions';
import { ClassExtention } from '../../foundation/extension';
import { onSet, SetInitializePoint } from '../../foundation/points';
import type { LocationItem } from '../../map/types';
import { controlsAtRest } from '../guides/controlsAtRest';
import { guideSettings, isGuideDue } from '../guides/ridingGuideRules';
import { CheckDriverLicense } from '../licence';
import { OptionSelector } from '../options/OptionSelector';

export interface OptionSheetHost {
  props: { navigation?: Navigation };
  state: { viewHeight: number };
}

type Choice = {
  locationItem?: LocationItem;
  animationDuration?: number;
  startRiding?: (vehicle: LocationItem) => void;
  cancelRiding?: () => void;
  onClosed?: () => void;
};

const SHEET_KEY = 'OptionSelectorBottomSheet';
const CLOSING = 75;
/** The sheet has come to rest by then, so that its controls can be measured. */
const AT_REST = 500;
/** Stays free above the sheet for what explains its first row: the tooltip and the guide's words. */
const HELP_HEIGHT = 56;

/** The sheet over the scanner on which the rider chooses how to ride. */
export class QRCodeScanner_OptionSelector extends ClassExtention<OptionSheetHost> {
  private readonly optionSelectorAnimatedValue = new Animated.Value(0);
  private bottomSheetRef: BottomSheet | null = null;
  private stopWaiting = (): void => {};

  private readonly takeSheet = (sheet: BottomSheet | null): void => {
    this.bottomSheetRef = sheet;
    RegisterBottomSheetRef(SHEET_KEY, sheet);
  };

  renderOptionSelector = (): ReactNode => (
    <BottomSheet
      ref={this.takeSheet}
      bottomSheetKey={SHEET_KEY}
      animatedValue={this.optionSelectorAnimatedValue}
      paddingTop={0}
      style={{ borderRadius: 16, shadowSize: 8 }}
    />
  );

  isVisibleBottomSheet = (): boolean => this.bottomSheetRef?.getModalState() === true;

  closeBottomSheet = (): void => this.bottomSheetRef?.closeBottomSheet({ animationDuration: CLOSING });

  showOptionSelector = ({
    locationItem,
    animationDuration = 100,
    startRiding,
    cancelRiding,
    onClosed,
  }: Choice = {}): void => {
    if (!locationItem) {
      this.closeBottomSheet();
      return;
    }
    const closePopup = () => {
      this.closeBottomSheet();
      app.SetQRScanMessage();
    };
    this.bottomSheetRef?.showBottomSheet({
      config: {
        force: true,
        animationDuration,
        onClose: onClosed,
        child: (
          <OptionSelector
            key={locationItem.scooter_number}
            locationItem={locationItem}
            startRiding={startRiding}
            cancelRiding={cancelRiding}
            closePopup={closePopup}
            maxHeight={this.target.state.viewHeight - HELP_HEIGHT}
          />
        ),
        onContentsHeight: (itemCardHeight) => app.UpdateMapButtons({ itemCardHeight }),
      },
    });
  };

  /** The options open once the rider may ride this vehicle; without that the scanner goes on reading. */
  checkLicenseAndChoose = ({
    vehicle,
    onAllowed,
    ...choice
  }: Omit<Choice, 'locationItem'> & { vehicle: LocationItem; onAllowed: () => void }): void => {
    const action = () => {
      onAllowed();
      const key = 'OPTION_SELECTOR_MOUNTED';
      SetInitializePoint({ key, set: false });
      this.showOptionSelector({ locationItem: vehicle, ...choice });
      const settings = guideSettings();
      const showHelp = isGuideDue(vehicle, settings)
        ? () => void app.ShowRidingGuide(settings)
        : () => void controlsAtRest(['Tooltip_SafeMode']).then(() => app.CheckSafeModeTooltip());
      this.stopWaiting();
      this.stopWaiting = onSet(key, () => void setTimeout(showHelp, AT_REST));
    };
    CheckDriverLicense({ vehicle, action, onRefused: choice.cancelRiding });
  };
}
