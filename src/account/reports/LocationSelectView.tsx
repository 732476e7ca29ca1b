/*
 * Lets the rider choose a place by moving a map under a fixed pin. Each move of the map stores its
 * centre in `curCenterLocation`; a gesture lifts the pin, and the end of the move lowers it.
 * Confirming takes the stored centre, asks for its address and passes both to `closeFn`, while
 * going back calls `closeFn` with nothing. The working values are plain fields and an animated
 * value, so moving the map does not draw the view again.
 */
import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { moveValues, NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { GetAddressName } from '../../api/addressService';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { DEFAULT_LOCATION } from '../../foundation/place/geo';
import { GetCurrentLocation } from '../../foundation/place/location';
import type { Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { MapOrWords } from '../../map/MapOrWords';
import { Pin } from '../../platform/map';
import type { MapHandle, Move } from '../../platform/map/types';
import { addressText } from './addressText';

/**
 * `closeFn` without a location means that nothing was chosen.
 */
type Props = { curLocation?: Location; closeFn?: (location?: Location, address?: string) => void };

/**
 * In degrees, for both directions. A degree of latitude is about 111 km, so the map opens on
 * roughly 500 m from north to south.
 */
const EXTENT = 0.0045;
/**
 * The height also serves as the pin's bottom margin, which puts its tip on the centre of the map.
 */
const PIN = { width: 38, height: 46 };

/** The rider moves the map until the pin in its middle stands where the vehicle does. */
export class LocationSelectView extends SafeMountComponent<Props> {
  static componentName = 'LocationSelectView';

  /**
   * The given place comes first, then the rider's own, then the default, so there is a centre to
   * confirm even before the map has moved. It must be declared before `initialRegion`, which
   * copies it.
   */
  private curCenterLocation: Location = this.props.curLocation ?? GetCurrentLocation() ?? DEFAULT_LOCATION;
  /**
   * Made once and kept, so a redraw hands the map the same region and not the centre of the
   * moment.
   */
  private readonly initialRegion = { ...this.curCenterLocation, latitudeDelta: EXTENT, longitudeDelta: EXTENT };
  /**
   * 0 while the pin stands, 1 while it is lifted; `render` derives the size and the height from
   * it.
   */
  private readonly lift = new Animated.Value(0);
  private isLifted = false;
  private isAsking = false;
  private map: MapHandle | null = null;

  private setLifted(isLifted: boolean): void {
    // Moves arrive many times during one gesture; without this check each would start the
    // animation anew.
    if (isLifted === this.isLifted) return;
    this.isLifted = isLifted;
    moveValues([{ value: this.lift, to: isLifted ? 1 : 0 }], 100, undefined, NATIVE_DRIVER);
  }

  /** Also under way: whoever confirms while the map still glides means what he sees. */
  private hold({ region }: Move): void {
    // Takes just the two coordinates and leaves out the extent. A new object is made each time, so
    // a location already taken by `confirm` does not change with later moves.
    this.curCenterLocation = { latitude: region.latitude, longitude: region.longitude };
  }

  private move = (move: Move): void => {
    this.hold(move);
    // The camera's own glide, as after `goHome`, is no gesture and leaves the pin standing.
    if (move.isGesture) this.setLifted(true);
  };

  /**
   * Lowers the pin after any kind of move; if it was not lifted, `setLifted` does nothing.
   */
  private rest = (move: Move): void => {
    this.hold(move);
    this.setLifted(false);
  };

  private confirm = (): void => {
    const { closeFn } = this.props;
    // While the address is being asked for, a second press is ignored, so `closeFn` is not called
    // twice. The flag is not set back, as the answer ends the view's work.
    if (!closeFn || this.isAsking) return;
    this.isAsking = true;
    // Taken before the request: the address and the place passed on belong together even if the
    // map moves meanwhile.
    const location = this.curCenterLocation;
    const endBusy = showBusy();
    // Ends the busy display first and in any case, also when the view is gone by then.
    const close = (address: string) => {
      endBusy();
      // The rider may have gone back meanwhile, and then chose nothing.
      if (this.isMounted()) closeFn(location, address);
    };
    GetAddressName({
      location,
      successed: (found) => close(addressText(location, found)),
      // A failed lookup still completes the choice, with a text made from the location alone.
      failed: () => close(addressText(location)),
    });
  };

  private goHome = (): void => {
    const center = GetCurrentLocation();
    // Does nothing without a known position, or before the map has been attached. The resulting
    // move reports the new centre, so it need not be stored here.
    if (center) this.map?.animateCamera({ center }, 150);
  };

  render(): ReactNode {
    const rider = GetCurrentLocation();
    const bottom = Math.max(GetIPhoneXBottomSpace() + 12, 20);
    // Halfway up, at 0.5, the pin is drawn at 1.075 times its size and, by the next line, 1
    // higher. `clamp` holds both within their ranges.
    const scale = this.lift.interpolate({ inputRange: [0, 1], outputRange: [1, 1.15], extrapolate: 'clamp' });
    const translateY = this.lift.interpolate({ inputRange: [0, 1], outputRange: [0, -2], extrapolate: 'clamp' });
    return (
      <View style={styles.page}>
        <MapOrWords
          initialRegion={this.initialRegion}
          minZoom={12}
          maxZoom={18}
          canRotate={false}
          onAttach={(map) => (this.map = map)}
          onMove={this.move}
          onMoveEnd={this.rest}
          style={StyleSheet.absoluteFill}
        >
          {rider && (
            <Pin at={rider}>
              <View style={styles.rider} />
            </Pin>
          )}
        </MapOrWords>
        <View style={styles.middle}>
          <Animated.View style={[styles.pin, { transform: [{ translateY }, { scale }] }]}>
            <Image source={APP_IMAGES.MAP_MARKER_SEL as ImageSourcePropType} style={PIN} />
          </Animated.View>
        </View>
        <View style={[styles.back, { top: GetStatusBarHeight() + 12 }]}>
          {ShowColorButton({
            ionIconName: 'arrow-back',
            accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN'),
            iconStyle: { color: APP_COLOR.appText, fontSize: 24 },
            buttonColor: APP_COLOR.appWhite,
            buttonHeight: 44,
            viewStyle: { width: 44 },
            buttonStyle: { borderRadius: 22 },
            // Wrapped so that `closeFn` gets no arguments, since the first would be taken for a
            // chosen location.
            onButtonPress: () => this.props.closeFn?.(),
          })}
        </View>
        <View style={[styles.buttons, { bottom }]}>
          {ShowColorButton({
            text: APP_TEXT('CS', 'BUTTON', 'SELECT_CURRENT_LOCATION'),
            buttonColor: APP_COLOR.blackButton,
            buttonHeight: 54,
            viewStyle: styles.confirm,
            buttonStyle: { borderRadius: 27 },
            textStyle: { color: APP_COLOR.appWhite, fontSize: ScaleSize(17), ...systemWeights.bold },
            onButtonPress: this.confirm,
          })}
          {ShowColorButton({
            materialIconName: 'my-location',
            accessibilityLabel: APP_TEXT('PICTURE', 'MY_LOCATION'),
            iconStyle: { color: APP_COLOR.appText, fontSize: 28 },
            buttonColor: APP_COLOR.appWhite,
            buttonHeight: 54,
            viewStyle: { width: 54 },
            buttonStyle: { borderRadius: 27 },
            onButtonPress: this.goHome,
          })}
        </View>
      </View>
    );
  }
}

/**
 * The pin's margin equals its height: 46 of picture and 46 of margin are centred as one block of
 * 92, so the picture fills the upper half and its tip touches the middle. Growing from the bottom
 * edge keeps the tip there. `middle` covers the whole map and therefore must let touches through.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appLGBackground },
  rider: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 3,
    borderColor: APP_COLOR.appWhite,
    backgroundColor: APP_COLOR.appBlue,
  },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  // The tip of the pin marks the place, not its middle.
  pin: { marginBottom: PIN.height, transformOrigin: 'bottom' },
  back: { position: 'absolute', left: 16 },
  buttons: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 32,
  },
  confirm: { flexShrink: 1, minWidth: 200 },
});
