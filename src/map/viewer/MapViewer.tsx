/*
 * Shows the map full-screen and passes its events on to four extensions for service areas, the
 * vehicle card, buttons and markers. The constructor attaches them, and `render` hands their
 * setters to the map, through which they get hold of its layers. A finished camera move goes to
 * the service areas and the marker loader; taps and drags change the selection, the popup and the
 * tracking mode. Mounting, focus and the app state decide whether the rider is traced. In these
 * steps the map store has to be told first, since the tracking asks it whether the map is in
 * front.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { clipped } from '../../../OvRNLibrary/src/common/style/layers';
import { GetWindowSize } from '../../../OvRNLibrary/src/common/style/screen';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { RegisterActionOnAppState } from '../../foundation/appState';
import { cleanUpAll, ExcuteTargetFunction, ExtentClass } from '../../foundation/extension';
import { ScaleSize } from '../../foundation/looks/styles';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import type { Location } from '../../foundation/values';
import type { MapSurfaceProps } from '../../platform/map/types';
import { MapViewer_Buttons } from '../buttons/MapViewer_Buttons';
import { MapViewer_ItemCard } from '../card/MapViewer_ItemCard';
import {
  ChangedCenterLocation,
  GetLocationTrackingMode,
  IsMapFocused,
  IsMapShown,
  IsServiceRegionPopupMode,
  LocationTrackingMode,
  mapClosed,
  MapDraggingReason,
  mapFocused,
  mapOpened,
  SetLocationTrackingMode,
  type DraggingReason,
} from '../mapStore';
import { isMove } from '../rules/camera';
import { EndTraceLocation, TraceForMap } from '../tracking';
import type { CameraRegion, LocationItem, MapViewerHost } from '../types';
import { MapViewer_Markers } from './MapViewer_Markers';
import { MapViewer_ServiceArea } from './MapViewer_ServiceArea';
import { RenderGoogleMap } from './RenderGoogleMap';
import { RidingStatusBanners } from './RidingStatusBanners';

/**
 * `navigation` is not used by the viewer itself; the extensions can reach it through
 * `MapViewerHost`.
 */
interface Props {
  navigation?: Navigation;
  initLocation?: Location;
  style?: StyleProp<ViewStyle>;
}

/**
 * The markers extension listens to the same key and lets its loader look again.
 */
const refreshOperatingCard = () => ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
const closeFilter = () => void app.ShowFilterSelector(false);

/**
 * The full-screen map of vehicles. It turns what happens on the map into calls of its extensions, which do the work. Only
 * one is open at a time.
 */
export class MapViewer extends SafeMountComponent<Props> implements MapViewerHost {
  static componentName = 'MapViewer';
  static IsShow = IsMapShown;
  static IsFocused = IsMapFocused;

  itemCardAnimatedValue = new Animated.Value(0);

  /**
   * Needed to turn a tap's distance from the top into one from the bottom. The window's height
   * serves until the first layout.
   */
  private mapViewHeight = GetWindowSize().height;
  /**
   * The last region that counted as a move, not the last one reported. Short moves are thus
   * measured from the same point and can add up to one that counts.
   */
  private lastCamera: CameraRegion | undefined;
  /**
   * Why the camera is moving. It is reset only by a move that counts.
   */
  private draggingReason: DraggingReason = MapDraggingReason.MapChangedNone;
  /**
   * False from the start of a drag until the camera reports that it has stopped.
   */
  private isAtRest = true;

  // The extensions bring these.
  setServiceAreaRef!: MapViewer_ServiceArea['setServiceAreaRef'];
  setNoParkingZoneRef!: MapViewer_ServiceArea['setNoParkingZoneRef'];
  setGeoFenceAreaRef!: MapViewer_ServiceArea['setGeoFenceAreaRef'];
  updateServiceArea!: MapViewer_ServiceArea['updateServiceArea'];
  updateSelectedRegion!: MapViewer_ServiceArea['updateSelectedRegion'];
  forceUpdateNoParkingZone!: MapViewer_ServiceArea['forceUpdateNoParkingZone'];
  checkServiceArea!: MapViewer_ServiceArea['checkServiceArea'];
  hideServiceAreaPopup!: MapViewer_ServiceArea['hideServiceAreaPopup'];
  renderServiceAreaPopup!: MapViewer_ServiceArea['renderServiceAreaPopup'];
  setMarkerRendererRef!: MapViewer_Markers['setMarkerRendererRef'];
  setTracePathRef!: MapViewer_Markers['setTracePathRef'];
  isInitialized!: MapViewer_Markers['isInitialized'];
  updateAllMarkers!: MapViewer_Markers['updateAllMarkers'];
  loadLocationItems!: MapViewer_Markers['loadLocationItems'];
  forceUpdateMarkers!: MapViewer_Markers['forceUpdateMarkers'];
  updateTracePath!: MapViewer_Markers['updateTracePath'];
  hasSelectedMarker!: MapViewer_Markers['hasSelectedMarker'];
  getSelectedMarker!: MapViewer_Markers['getSelectedMarker'];
  selectMarker!: MapViewer_Markers['selectMarker'];
  unselectMarker!: MapViewer_Markers['unselectMarker'];

  constructor(props: Props) {
    super(props);
    // Field initialisers run right after `super`, so `itemCardAnimatedValue` already exists when
    // the extensions are attached.
    for (const extension of [MapViewer_ServiceArea, MapViewer_ItemCard, MapViewer_Buttons, MapViewer_Markers]) {
      ExtentClass(this, extension);
    }
    // The cache outlives the viewer, so what an earlier map left about its selection is cleared
    // here.
    SetLocalCacheValue('HasSelectedMarker', false);
    SetLocalCacheValue('SELECTED_KIVO_MARKER_ID');
    SetLocalCacheValue('MAP_VIEW_SESSION_KEY', Date.now());
  }

  commands() {
    return {
      UpdateServiceRegionPopupMode: this.updateServiceRegionPopupMode,
      LoadLocationItems: this.loadLocationItems,
      UnselectMarker: this.unselectMarker,
      GetSelectedMarker: this.getSelectedMarker,
      CloseMapViewer: () => ExcuteTargetFunction(this, 'closeMapViwer'),
      // Read at the time of the call; undefined until a first move has counted.
      GetLastCenterLocation: () => this.lastCamera,
    };
  }

  didMount = (): (() => void) => {
    // Has to come before `comeBack` can run, because `TraceForMap` begins nothing for a map that
    // is not shown.
    mapOpened();
    RegisterActionOnAppState({ name: 'GoMyLocation', appState: 'active', action: this.comeBack });
    RegisterActionOnAppState({
      name: 'EndTraceLocation',
      appState: 'background',
      // `force` skips the question whether the map is in front. During a ride only the compass
      // rests, and the position is followed further.
      action: () => EndTraceLocation({ force: true }),
    });
    const withdraw = answerWhileMounted(this.commands());
    refreshOperatingCard();
    return cleanUpAll([withdraw, this.close]);
  };

  private close = (): void => {
    // Has to precede `EndTraceLocation`, which returns at once while the map counts as being in
    // front and would leave the watches running.
    mapClosed();
    SetLocalCacheValue('HasSelectedMarker', false);
    // The same names as in `didMount`, now without an action, so that a closed map no longer
    // reacts to the app state.
    RegisterActionOnAppState({ name: 'GoMyLocation' });
    RegisterActionOnAppState({ name: 'EndTraceLocation' });
    SetLocationTrackingMode({ trackingMode: LocationTrackingMode.LocationTrackingPosition });
    EndTraceLocation();
    refreshOperatingCard();
  };

  /** At the start, and when the rider returns to the app: vehicles may stand elsewhere by now. */
  private comeBack = (): void => {
    TraceForMap();
    SetLocalCacheValue('MAP_VIEW_SESSION_KEY', Date.now());
    this.loadLocationItems();
    this.followRider();
  };

  /** A selected vehicle is what the rider looks at. */
  private followRider(): void {
    if (!this.hasSelectedMarker()) app.GoMyLocation({ trackingMode: GetLocationTrackingMode() });
  }

  onDidFocusFn = (): void => {
    // Asked before the store is told, or the answer would be yes each time. So the camera goes to
    // the rider only on a return from another page, not on a repeated focus.
    if (!IsMapFocused()) this.followRider();
    mapFocused(true);
    TraceForMap();
  };

  onDidBlurFn = (): void => {
    // Told first, so that the map no longer counts as in front and the tracing can end: wholly
    // without a ride, only the compass during one.
    mapFocused(false);
    EndTraceLocation();
  };

  /**
   * True when the press was used up by unselecting a vehicle. With another page in front, or
   * nothing selected, it is left to others.
   */
  onBackPress = (): boolean => IsMapFocused() && this.unselectMarker();

  /** The discount area has come or gone; with an id the region shows that it is about. */
  updateServiceRegionPopupMode = (regionId?: unknown): void => {
    this.updateSelectedRegion(regionId);
    this.forceUpdateMarkers();
    this.forceUpdateNoParkingZone();
    // Without an argument the path is emptied.
    this.updateTracePath();
  };

  completeCameraChange = (region: CameraRegion): void => {
    this.isAtRest = true;
    ChangedCenterLocation({ latitude: region.latitude, longitude: region.longitude });
    // A move too short to count still updates the centre above, but loads nothing and keeps
    // `draggingReason`.
    if (!isMove(this.lastCamera, region)) return;
    this.lastCamera = region;
    // Also after a move that began unnoticed, since the one before it was too short to count.
    this.hideServiceAreaPopup();
    const isReported = this.draggingReason !== MapDraggingReason.MapChangedNone;
    this.draggingReason = MapDraggingReason.MapChangedNone;
    // The first region is passed on even without a known reason, as the loader has no view yet.
    // This is asked before `updateAllMarkers` hands the region over.
    if (isReported || !this.isInitialized()) void this.updateServiceArea(region);
    this.updateAllMarkers(region);
  };

  private startDragging = (reason: DraggingReason): void => {
    // May be called repeatedly during one drag; only the first call does the work. After a drag
    // too short to count, the next gesture brings the same reason, but `isAtRest` is true again,
    // so it is still treated as new.
    const isGesture = reason === MapDraggingReason.MapChangedByGesture;
    // The reason of a drag that was too short to count is still there at the next one.
    const isNewDrag = isGesture && this.isAtRest;
    this.isAtRest = false;
    if (reason === this.draggingReason && !isNewDrag) return;
    this.draggingReason = reason;
    // Whoever moves the map by hand no longer wants it to follow him. While the discount area is
    // shown, the mode is left as it is.
    if (isGesture && !IsServiceRegionPopupMode()) {
      SetLocationTrackingMode({ trackingMode: LocationTrackingMode.LocationTrackingNone });
    }
    this.hideServiceAreaPopup();
    closeFilter();
  };

  private tapMap: NonNullable<MapSurfaceProps['onPress']> = ({ position, point }) => {
    closeFilter();
    // With a vehicle selected, the first tap only unselects it; the next one asks for the service
    // area.
    if (this.unselectMarker()) return;
    // Counted from the bottom edge: on a map 800 high, a tap at 300 gives 500 plus the small
    // offset.
    const y = this.mapViewHeight - point.y + ScaleSize(2);
    this.checkServiceArea({ location: position, position: { x: point.x - ScaleSize(1), y } });
  };

  private tapMarker = (locationItem: LocationItem): void => {
    this.selectMarker(locationItem);
    this.hideServiceAreaPopup();
    closeFilter();
  };

  private layOut = ({ nativeEvent }: LayoutChangeEvent): void => {
    // A height of 0 would misplace the popup, so the window's height is used then.
    this.mapViewHeight = nativeEvent.layout.height || GetWindowSize().height;
  };

  render(): ReactNode {
    const { initLocation, style } = this.props;
    return (
      <View style={[styles.viewer, style]}>
        <RenderGoogleMap
          initLocation={initLocation}
          onLayout={this.layOut}
          onCameraChange={this.completeCameraChange}
          onMapClick={this.tapMap}
          onDragMap={this.startDragging}
          onSelectMarker={this.tapMarker}
          SetServiceAreaRef={this.setServiceAreaRef}
          SetNoParkingZoneRef={this.setNoParkingZoneRef}
          SetGeoFenceAreaRef={this.setGeoFenceAreaRef}
          SetTracePathRef={this.setTracePathRef}
          SetAllMarkersRef={this.setMarkerRendererRef}
        />
        {this.renderServiceAreaPopup()}
        {ExcuteTargetFunction(this, 'renderItemCard', this.itemCardAnimatedValue)}
        {ExcuteTargetFunction(this, 'renderButtons', { itemCardAnimatedValue: this.itemCardAnimatedValue })}
        <RidingStatusBanners />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  viewer: { flex: 1, width: '100%', alignItems: 'center', backgroundColor: 'white', ...clipped },
});
