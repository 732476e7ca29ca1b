/*
 * Opens, fills and closes the bottom sheet that holds the card of a vehicle on the map.
 * showItemCard puts the card up at once from the record at hand and asks for the details; when
 * they arrive, showDetails passes them on as a trace path and as card details. The field shown
 * ties the two together: it is set before the request and cleared on closing, so a late answer can
 * be told from a current one. Nothing opens until renderItemCard has been mounted and has handed
 * over the sheet.
 */
import type { ReactNode } from 'react';
import type { Animated } from 'react-native';
import { BottomSheet } from '../../../OvRNLibrary/src/common/overlays/BottomSheet';
import { RegisterBottomSheetRef } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { GET_MARKER_DETAILS } from '../../api/ridingRequests';
import { app } from '../../foundation/appFunctions';
import { ClassExtention } from '../../foundation/extension';
import { usableLocations } from '../../foundation/values';
import type { LocationItem, MapViewerHost } from '../types';
import { ItemCard } from './ItemCard';

const SHEET_KEY = 'ItemCardBottomSheet';

/** The sheet over the lower part of the map, with the card of the selected vehicle. */
export class MapViewer_ItemCard extends ClassExtention<MapViewerHost> {
  private sheet: BottomSheet | null = null;
  /** The vehicle whose card shows. */
  private shown: LocationItem | undefined;

  /**
   * Kept as one function for the life of the extension, since React would detach and attach a ref
   * that is new on each render. On unmounting it gets null, which clears both the field and the
   * registration.
   */
  private readonly takeSheet = (sheet: BottomSheet | null): void => {
    this.sheet = sheet;
    RegisterBottomSheetRef(SHEET_KEY, sheet);
  };

  renderItemCard = (itemCardAnimatedValue: Animated.Value): ReactNode => (
    <BottomSheet
      ref={this.takeSheet}
      bottomSheetKey={SHEET_KEY}
      animatedValue={itemCardAnimatedValue}
      paddingTop={0}
      style={{ borderRadius: 16, shadowSize: 8, paddingBottom: GetIPhoneXBottomSpace() }}
    />
  );

  isVisibleBottomSheet = (): boolean => this.sheet?.getModalState() === true;

  showItemCard = (locationItem?: LocationItem): void => {
    if (!this.sheet) return;
    // Being called without a vehicle means that the selection is gone.
    if (!locationItem) {
      this.closeBottomSheet();
      return;
    }
    this.shown = locationItem;
    const { navigation } = this.target.props;
    // The card is keyed by scooter_number, so another vehicle gets a newly built card instead of
    // the state of the last one. The map buttons are moved once the height of its contents is
    // known.
    this.sheet.showBottomSheet({
      config: {
        force: true,
        animationDuration: 100,
        child: <ItemCard key={locationItem.scooter_number} navigation={navigation} locationItem={locationItem} />,
        onContentsHeight: (itemCardHeight) => app.UpdateMapButtons({ locationItem, itemCardHeight }),
      },
    });
    void GET_MARKER_DETAILS({
      scooter_number: locationItem.scooter_number,
      successed: (details) => this.showDetails(locationItem, details ?? {}),
    });
  };

  /** The rider may look at another vehicle by now, or at none. */
  private showDetails(item: LocationItem, details: LocationItem): void {
    // Compared by identity, not by number: if the same vehicle is shown again from a new record,
    // the answer to the earlier request is dropped.
    if (item !== this.shown) return;
    // Details win over the record where both have a key. The merge makes a new object, so the one
    // held in shown stays the same for later comparisons.
    const locationItem = { ...item, ...details };
    app.UpdateTracePath({ locationItem, tracePath: usableLocations(details.last_iot_coordinates) });
    app.SetLocationDetail({ locationItem, detailProps: details });
  }

  closeBottomSheet = (locationItem?: LocationItem): void => {
    if (!this.sheet) return;
    // From here on no outstanding answer matches, even while the sheet is still sliding away.
    this.shown = undefined;
    app.UpdateMapButtons({ locationItem });
    this.sheet.closeBottomSheet({ animationDuration: 75 });
  };
}
