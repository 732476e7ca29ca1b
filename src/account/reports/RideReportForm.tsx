/*
 * Adds to the report form the choice of a vehicle, by scan or from a past ride, and the wish for a
 * refund. Both ways end in the same two fields, scooter_number and selectedRiding, from which
 * subject builds what a request needs. A scan knows the vehicle but no ride, so asking for a
 * refund then opens the ride list a second time, limited to that vehicle. Handlers set the fields
 * first and change or redraw the sections afterwards, because the sections read the fields while
 * drawing.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { emptyListText } from '../../api/failureText';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { NavigationGoBack } from '../../navigation/registry';
import { RenderCancelButton } from '../../navigation/titleButtons';
import { ShowTitlePopupViewer } from '../../navigation/viewers';
import { GetMyRidingList } from '../../riding/commands';
import { RidingItemCard } from '../../riding/history/RidingItemCard';
import type { PastRide } from '../../riding/history/types';
import { FindDynamicComponent } from '../../script/engine/components';
import { RenderCheckBox } from '../../script/view/controls';
import { vehicleSerial } from '../../script/view/vehicleSerial';
import { Choice, Choices } from './controls';
import { getTitle, isValidForKey } from './fields';
import { ReportForm, type ReportProps } from './ReportForm';
import type { Subject } from './requests';

/**
 * Each of these strings is both the name of the title text and the key under which the section's
 * value is read and changed, so the two uses must stay in step.
 */
const VEHICLE = 'SELECT_ORDER_OR_VIHICLE';
const REFUND = 'CHECK_REFUND';

const button = (name: string) => APP_TEXT('CS', 'BUTTON', name);

/** The sections of every report on a vehicle that the rider wants to ride or has ridden. */
export const rideFields = (fromVehicle: boolean) => ({
  vehicle: {
    title: APP_TEXT('CS', 'MESSAGE', VEHICLE),
    value: fromVehicle ? 'fromVehicle' : undefined,
    isValid: isValidString,
  },
  refund: { title: APP_TEXT('CS', 'MESSAGE', REFUND), value: false, isValid: () => true },
});

interface Wish {
  /** Only rides with this vehicle. */
  scooter_number?: string;
  /**
   * Runs after selectedRiding and scooter_number are set, so it may draw from them.
   */
  onPicked: () => void;
  /**
   * Runs when the list closes without a choice, and also when there were no rides to offer.
   */
  onCancelled?: () => void;
}

/** A report on a vehicle that is scanned or taken from a ride, and for which the rider may want money back. */
export abstract class RideReportForm<P extends ReportProps = ReportProps> extends ReportForm<P> {
  /**
   * Plain fields, not React state: setting them redraws nothing by itself.
   */
  protected scooter_number?: string;
  protected selectedRiding?: PastRide;

  /**
   * Without a ride order_id is undefined, which the request builders turn into -1.
   */
  protected get subject(): Subject {
    return {
      scooter_number: this.scooter_number,
      order_id: this.selectedRiding?.id,
      refund_request: this.valueOf(REFUND) === true,
    };
  }

  /**
   * A new scan drops the earlier ride, which may belong to another vehicle, and the refund that
   * rested on it. REFUND is named again in the last call because its checkbox only works once
   * VEHICLE is valid.
   */
  private foundVehicle = (vehicle: AnyRecord): void => {
    this.scooter_number = vehicle?.scooter_number;
    this.selectedRiding = undefined;
    this.change(REFUND, false);
    this.change(VEHICLE, 'fromVehicle', REFUND);
  };

  private scan = (): void =>
    void app.ShowQRScanView({
      checkUserCredit: false,
      properties: { foundVehicleFn: this.foundVehicle },
    });

  private pickRide(wish: Wish): void {
    this.wait();
    GetMyRidingList({
      onFinished: (data: AnyRecord) => {
        this.settle();
        this.offerRides(data, wish);
      },
    });
  }

  private offerRides = (data: AnyRecord, { scooter_number, onPicked, onCancelled }: Wish): void => {
    // The rides may arrive after the form has gone. Neither callback runs then.
    if (!this.isMounted()) return;
    if (!isValidArray(data?.data)) {
      // Empty for whoever reads already that his login has ended.
      const message = emptyListText(APP_TEXT('CS', 'MESSAGE', 'NO_RIDING_ITEM'), data);
      if (message) Toast.show({ duration: 2000, mode: 'WARNING', message, touchable: false });
      onCancelled?.();
      return;
    }
    // Tells onClosed whether closeFn brought a ride, since closing by itself does not mean
    // cancelling. This relies on closeFn running before onClosed.
    let picked = false;
    ShowTitlePopupViewer({
      navigation: this.props.navigation,
      Screen: FindDynamicComponent('MyRidingList'),
      title: APP_TEXT('CS', 'TITLE', 'SELECT_RIDING_ITEM'),
      withoutGesture: true,
      properties: {
        data,
        scooter_number,
        showDetailButton: false,
        rightButton: RenderCancelButton({ pressFn: () => NavigationGoBack() }),
        // No page about the ride is wanted: the list then closes with it.
        onSelectItemAndShowDetailItem: () => false,
      },
      closeFn: (ride?: PastRide) => {
        if (!ride) return;
        picked = true;
        this.selectedRiding = ride;
        this.scooter_number = ride.scooter_number;
        onPicked();
      },
      onClosed: () => {
        if (!picked) onCancelled?.();
      },
    });
  };

  protected renderVehicle(): ReactNode {
    const draw = () => {
      const source = this.valueOf<string>(VEHICLE);
      const isScanned = source === 'fromVehicle';
      return (
        <Choices>
          <Choice
            role="button"
            text={button('SELECT_FROM_RIDING_ITEM')}
            isChosen={source === 'fromRiding'}
            onPress={() => this.pickRide({ onPicked: () => this.change(VEHICLE, 'fromRiding', REFUND) })}
          />
          <Choice
            role="button"
            text={button(isScanned ? 'RESCAN_FROM_QR_CODE' : 'SCAN_FROM_QR_CODE')}
            isChosen={isScanned}
            onPress={this.scan}
          />
        </Choices>
      );
    };
    return this.titled(VEHICLE, draw, () =>
      isValidString(this.scooter_number) ? vehicleSerial(this.scooter_number) : null,
    );
  }

  /** The ride of a scanned vehicle is not known yet, and only a ride can be refunded. */
  private checkRefund = (wanted: boolean): void => {
    const isScanned = this.valueOf(VEHICLE) === 'fromVehicle';
    // Taking back the refund on a scanned vehicle also forgets the ride, which was picked for the
    // refund alone. A ride chosen under 'fromRiding' stays, as it is the subject of the report.
    if (!wanted && isScanned) this.selectedRiding = undefined;
    // The box is ticked before the ride is known. For scanned vehicle '123456' the list opens with
    // its rides: picking ride 7 makes subject carry order_id 7 and refund_request true, while
    // cancelling unticks the box.
    this.change(REFUND, wanted);
    if (!wanted || !isScanned) return;
    this.pickRide({
      scooter_number: this.scooter_number,
      // REFUND is already true here, so only a forced redraw makes the card show the picked ride.
      onPicked: () => this.redraw(REFUND),
      onCancelled: () => this.change(REFUND, false),
    });
  };

  protected renderRefund(): ReactNode {
    const { allFields } = this;
    return this.section(REFUND, () => {
      const isWanted = this.valueOf(REFUND) === true;
      return (
        <>
          {RenderCheckBox({
            selected: isWanted,
            text: getTitle({ allFields, key: REFUND }),
            style: { width: undefined, alignSelf: 'flex-start', paddingRight: 4 },
            onValueChangeFn: isValidForKey({ allFields, key: VEHICLE }) ? this.checkRefund : undefined,
          })}
          {isWanted && <RidingItemCard item={this.selectedRiding} style={styles.ride} />}
        </>
      );
    });
  }
}

const styles = StyleSheet.create({
  ride: { marginHorizontal: 0, borderWidth: 1, borderColor: APP_COLOR.KIVOTER.GREY[500] },
});
