/*
 * Reports a vehicle that is parked in the way: the rider scans its QR code, adds photos and may
 * pick the place on a map and give a reason. The scanner, the photo strip and the map hand their
 * results to change, which stores them in allFields and redraws the section and the submit button.
 * The place is held twice, as an address in allFields for display and as a position in
 * selectedLocation. On submit the base form finds the rider's own location, and send passes on
 * both positions.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { HideIndicator, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { GET_REPORT_PARKING_RESULT_LIST, REPORT_ILLEGAL_PARKING } from '../../api/noticeRequests';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetCurrentLocation } from '../../foundation/place/location';
import { isValidArray, isValidLocation, isValidString, type AnyRecord, type Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowPopupViewer } from '../../navigation/viewers';
import { vehicleSerial } from '../../script/view/vehicleSerial';
import { Choice, Choices, PhotoStrip } from './controls';
import { LocationSelectView } from './LocationSelectView';
import { ReportForm } from './ReportForm';
import { illegalParkingRequest } from './requests';

/**
 * Each key names a field, the text of its title and the entry in the values given to
 * illegalParkingRequest. The spelling, VIHICLE included, has to agree in all of these.
 */
const VEHICLE = 'SELECT_VIHICLE';
const PHOTOS = 'SELECT_ILLEGAL_PARK_PHOTO';
const PLACE = 'SELECT_ILLEGAL_PARK_LOCATION';
const REASON = 'TYPE_ILLEGAL_PARK_REASON';

const message = (name: string) => APP_TEXT('CS', 'MESSAGE', name);
const always = () => true;

/** A vehicle that stands in the way. */
export class ReportIllegalParkView extends ReportForm {
  static componentName = 'ReportIllegalParkView';

  /**
   * Stays undefined until a place is confirmed on the map. It is separate from the location given
   * to send, which the base form looks up when the rider submits.
   */
  private selectedLocation?: Location;
  protected readonly finished = {
    text: 'FINISHED_REPORT_ILLEGAL_PARK',
    menuKey: 'CS_ReportParkingResult',
    list: GET_REPORT_PARKING_RESULT_LIST,
  };

  protected readonly allFields = {
    [VEHICLE]: { title: message(VEHICLE), isValid: isValidString },
    [PHOTOS]: { title: message(PHOTOS), value: [], isValid: isValidArray },
    [PLACE]: { title: message(PLACE), isValid: always },
    [REASON]: { title: message(REASON), value: '', isValid: always },
    SUBMIT_BUTTON: {
      title: APP_TEXT('APP_COMMON', 'BUTTON', 'SUBMIT'),
      value: false,
      // A scanned number and photos are enough, the place and the reason are optional. Typing a
      // reason does not redraw the button, so a rule for REASON would not show its effect while
      // the rider types.
      isValid: () => this.isValid(VEHICLE, PHOTOS),
    },
  };

  protected send(location: Location | undefined, callbacks: AnyRecord): Promise<unknown> {
    // The values hold only the address of the chosen place, so its position has to be handed over
    // separately.
    const request = illegalParkingRequest(this.values, this.selectedLocation, location);
    return REPORT_ILLEGAL_PARKING({ ...request, ...callbacks });
  }

  /**
   * The result replaces the earlier number even when the scanned vehicle has none: undefined is
   * stored then, and the field counts as empty again.
   */
  private scan = (): void =>
    void app.ShowQRScanView({
      checkUserCredit: false,
      properties: { foundVehicleFn: (vehicle: AnyRecord) => this.change(VEHICLE, vehicle?.scooter_number) },
    });

  private renderVehicle = (): ReactNode => {
    const isScanned = isValidString(this.valueOf(VEHICLE));
    return (
      <Choices>
        <Choice
          role="button"
          text={APP_TEXT('CS', 'BUTTON', isScanned ? 'RESCAN_FROM_QR_CODE' : 'SCAN_FROM_QR_CODE')}
          isChosen={isScanned}
          onPress={this.scan}
        />
      </Choices>
    );
  };

  /**
   * Drawn beside the title as part of the same section, so a scan updates the number and the
   * button text together. Before the first scan there is nothing to show.
   */
  private renderNumber = (): ReactNode => {
    const number = this.valueOf<string>(VEHICLE);
    return isValidString(number) ? vehicleSerial(number) : null;
  };

  private renderPhotos = (): ReactNode => {
    const paths = this.valueOf<string[]>(PHOTOS) ?? [];
    // onChanged brings no new list. The array handed to the strip is the one stored again, so
    // additions and removals have to happen inside it.
    return <PhotoStrip paths={paths} onChanged={() => this.change(PHOTOS, paths)} />;
  };

  /**
   * The position may take its time. A second press meanwhile would open a second map. A question to the rider, such as the
   * one about a made-up position, takes this cover off.
   */
  private choosePlace = (): void => {
    ShowIndicator();
    // Both outcomes of the permission check end here. The indicator goes first, even if the rider
    // has left the form meanwhile, as it would otherwise stay over the next screen.
    const show = (location?: Location) => {
      HideIndicator();
      if (this.isMounted()) this.showMap(location);
    };
    app.CheckLocationPermission({
      failedFn: () => show(),
      // A detected position that is not valid gives way to the one GetCurrentLocation returns. If
      // that is missing too, showMap shows a toast and opens no map.
      locationDetectFn: (found?: Location) => show(isValidLocation(found) ? found : GetCurrentLocation()),
    });
  };

  private showMap(curLocation?: Location): void {
    if (!curLocation) {
      ShowToast({ message: APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_LOCATION') });
      return;
    }
    ShowPopupViewer({
      navigation: this.props.navigation,
      Screen: LocationSelectView,
      withoutGesture: true,
      properties: { curLocation },
      // Closing the map without a valid position and address leaves the earlier choice as it was.
      // The two are replaced together, so the address on display belongs to the position that is
      // sent.
      closeFn: (location?: Location, address?: string) => {
        if (!isValidLocation(location) || !isValidString(address)) return;
        this.selectedLocation = location;
        this.change(PLACE, address);
      },
    });
  }

  private renderPlace = (): ReactNode => {
    const address = this.valueOf<string>(PLACE);
    // The hint's text name is built from the key: SELECT_ILLEGAL_PARK_LOCATION_PLACEHOLDER. It
    // stands in for the address, in the placeholder colour, until one is chosen.
    const hint = message(`${PLACE}_PLACEHOLDER`);
    const color = address ? APP_COLOR.appBlue : APP_COLOR.appPlaceholderText;
    return (
      <View style={styles.place}>
        <StyledText numberOfLines={1} style={[styles.address, { color, fontSize: ScaleSize(18) }]}>
          {address ?? hint}
        </StyledText>
        <Touchable
          role="button"
          aria-label={message(PLACE)}
          onPress={() => ButtonPress(this.choosePlace)}
          style={styles.pin}
        >
          {RenderVectorIcon({
            vectorIconNames: { materialIconName: 'place' },
            iconSize: 24,
            iconStyle: { color: APP_COLOR.appWhite },
          })}
        </Touchable>
      </View>
    );
  };

  protected renderSections(): ReactNode {
    return (
      <>
        {this.titled(VEHICLE, this.renderVehicle, this.renderNumber)}
        {this.titled(PHOTOS, this.renderPhotos)}
        {this.titled(PLACE, this.renderPlace)}
        {this.renderReason(REASON, () => message(`${REASON}_PLACEHOLDER`))}
      </>
    );
  }
}

/**
 * The address takes what the pin and the gap leave: in a row 358 wide that is 358 - 40 - 12 = 306.
 * Longer text is cut to one line.
 */
const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  address: { flex: 1, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: APP_COLOR.normalBorder },
  pin: {
    width: 40,
    height: 40,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: APP_COLOR.KIVOTER.GREEN[300],
  },
});
