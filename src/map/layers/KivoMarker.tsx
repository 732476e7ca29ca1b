import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountPureComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { OvText } from '../../../OvRNLibrary/src/common/text/OvText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { isValidLocation, isValidObject } from '../../foundation/values';
import { Pin } from '../../platform/map';
import { GetMarkerSource } from '../rules/markerSource';
import type { LocationItem } from '../types';
import type { MarkerState } from './dummyMarkers';

export interface Caption {
  text: string;
  textSize?: number;
  color?: string;
}

interface Props {
  locationItem: LocationItem;
  onPress: (locationItem: LocationItem) => void;
  zIndex?: number;
  /** The number on a cluster. */
  caption?: Caption;
  /** The rider's filter dims it. */
  disabled?: boolean;
}

/** Of a marker that the map itself sets, until it has set it. */
const NOWHERE = { latitude: 0, longitude: 0 };

/**
 * One vehicle, zone or cluster. Selecting or moving it draws only this marker. It keeps the place where it was first
 * drawn: parked vehicles do not move, but their positions tremble from answer to answer.
 */
export class KivoMarker extends SafeMountPureComponent<Props, MarkerState> {
  static componentName = 'KivoMarker';

  state: MarkerState = {
    // Markers are built anew while a vehicle is selected.
    selected: GetLocalCacheValue('SELECTED_KIVO_MARKER_ID') === (this.props.locationItem.id ?? NaN),
    coordinate: this.props.locationItem.location ?? NOWHERE,
    alpha: 1,
  };

  didMount = (): (() => void) | undefined => {
    const { id } = this.props.locationItem;
    if (!isValidObject(id)) return undefined;
    const name = `SetKivoMarkerState_${id}` as const;
    const take = ({ selected, coordinate, alpha }: Partial<MarkerState> = {}) => {
      SetLocalCacheValue(name);
      this.setState((last) => ({
        selected: selected ?? last.selected,
        coordinate: isValidLocation(coordinate) ? coordinate : last.coordinate,
        alpha: alpha ?? last.alpha,
      }));
    };
    const withdraw = registerWhileMounted(name, take);
    const parked = GetLocalCacheValue(name);
    if (parked) take(parked);
    return () => {
      withdraw();
      // The layer is built anew while the map is open, and such a record does not know its own place.
      const isSetByMap = !isValidLocation(this.props.locationItem.location);
      if (isSetByMap && this.state.coordinate !== NOWHERE) SetLocalCacheValue(name, this.state);
    };
  };

  private press = (): void => ButtonPress(this.props.onPress, this.props.locationItem);

  render(): ReactNode {
    const { locationItem, zIndex = 0, caption, disabled } = this.props;
    const { selected, coordinate, alpha } = this.state;
    const { zoneId, scooter_number, region_name, zoneName } = locationItem;
    const source = GetMarkerSource(locationItem, selected, disabled);
    const { image, width = 0, height = 0, anchor, style } = source.marker;
    if (!image || alpha === 0 || coordinate === NOWHERE) return null;
    const place = { at: coordinate, anchor, zIndex: zIndex + source.zIndex, onPress: this.press };
    if (!caption) {
      return (
        <Pin
          {...place}
          image={image}
          size={{ width, height }}
          label={zoneId === undefined ? scooter_number : region_name || zoneName}
        />
      );
    }
    const { text, textSize, color } = caption;
    return (
      <Pin {...place} label={text}>
        <View style={[styles.badge, { width, height, borderRadius: width / 2 }, style]}>
          <OvText style={{ color, fontSize: textSize, fontWeight: '600' }}>{text}</OvText>
        </View>
      </Pin>
    );
  }
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2C9E4B',
    borderWidth: 1,
    borderColor: APP_COLOR.KIVOTER.GREEN[300],
  },
});
