import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { clipped } from '../../OvRNLibrary/src/common/style/layers';
import { app } from '../foundation/appFunctions';
import { GetCurrentLocation } from '../foundation/place/location';
import type { Location } from '../foundation/values';
import { MapScreenLoadingView } from './MapScreenLoadingView';
import { IsMapShown } from './mapStore';
import type { LocationItem } from './types';
import { MapViewer } from './viewer/MapViewer';

interface Props {
  navigation?: Navigation;
  initLocation?: Location;
}

/** The map as a page of its own, with a cover until its first vehicles and areas are there. */
export class MapScreen extends SafeMountComponent<Props, { showMapViewer: boolean }> {
  static componentName = 'MapScreen';

  /** The photo of the selected vehicle, for a transition that carries it to the next page. */
  static async sharedElements() {
    const item: LocationItem | undefined = app.GetSelectedMarker();
    const look = { animation: 'fade', resize: 'resize', align: 'center' };
    return item ? [{ id: `itemPhoto.${item.scooter_number}`, ...look }] : [];
  }

  state = { showMapViewer: false };

  didMount = (): (() => void) => {
    // A message may lead here from the map of a ride, and there is one at a time.
    if (IsMapShown()) app.CloseMapViewer();
    // The page itself is drawn first: the map takes a moment.
    const timer = setTimeout(() => this.setState({ showMapViewer: true }), 0);
    return () => clearTimeout(timer);
  };

  render(): ReactNode {
    return (
      <View style={styles.screen}>
        {this.state.showMapViewer && (
          <MapViewer initLocation={GetCurrentLocation()} {...this.props} style={StyleSheet.absoluteFill} />
        )}
        <MapScreenLoadingView />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, ...clipped } });
