/*
 * Manages the markers of the map viewer and the selected vehicle. The loader is given each camera
 * region and answers with lists or, zoomed out, asks for the clusters of the service areas; both
 * ways end in `forceUpdateMarker`, which adds the selected vehicle before the layer draws. A tap
 * goes through `selectMarker`, which zooms in on a cluster, opens a popup for a zone or the card
 * for a vehicle. `selected` is shared by drawing and selecting, and the cached `HasSelectedMarker`
 * tells other modules of a selection.
 */
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { ClassExtention, cleanUpAll, ExcuteTargetFunction } from '../../foundation/extension';
import { MAP_DEFAULT_ZOOM_RATIO } from '../../foundation/place/geo';
import { onRefresh } from '../../foundation/refresh';
import { IsProcessingOperation } from '../../foundation/rideStore';
import { GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { isValidLocation, isValidNumber, type Location } from '../../foundation/values';
import { SCOOTER_MODEL_IDS, UNTOUCHABLE_MARKER_ID, ZONE_IDS } from '../../script-data/mapInfo';
import { GetScript } from '../../script/engine/scripts';
import { ShowScriptMessagePopup } from '../../script/view/messagePopups';
import type { TracePathProps } from '../layers/areas';
import { UpdateDummyMarker } from '../layers/dummyMarkers';
import { fetchPictures, type MarkersProps } from '../layers/markers';
import type { Layer } from '../layers/useLayer';
import { IsMapFocused, IsServiceRegionPopupMode, SelectLocation } from '../mapStore';
import { MarkerLoader, type MarkerLists } from '../markerLoader';
import { ShowZonePopup } from '../popups';
import type { ServiceAreaRecord } from '../rules/zones';
import type { CameraRegion, LocationItem, MapViewerHost } from '../types';
import { GetFilteredItemAlpha, GetFilterType } from '../vehicleFilter';

interface TracePath {
  locationItem?: LocationItem;
  tracePath?: Location[];
}

/**
 * Markers with an id above the limit are only to be looked at. A missing id does not count as
 * untouchable.
 */
const isUntouchable = (id: unknown) => isValidNumber(id) && id > UNTOUCHABLE_MARKER_ID;

/** Which markers stand on the map, which vehicle is selected, and what a tap on one does. */
export class MapViewer_Markers extends ClassExtention<MapViewerHost> {
  /**
   * Null until the map hands over its layer, and again when it withdraws it; drawing is skipped
   * then.
   */
  private markers: Layer<MarkersProps> | null = null;
  private tracePath: Layer<TracePathProps> | null = null;
  private selected: LocationItem | undefined;
  /** One cluster for each service area in view. */
  private areaMarkers: LocationItem[] = [];
  private readonly loader = new MarkerLoader({
    // Wrapped in a function because `forceUpdateMarker` is a field assigned further down and is
    // still undefined when the loader is made.
    draw: (lists) => this.forceUpdateMarker(lists),
    fetchPictures,
    drawFromAfar: () => this.drawFromAfar(),
    isAway: IsServiceRegionPopupMode,
    // Under another page the map may follow the rider for a whole ride.
    isBusy: () => IsProcessingOperation() || !IsMapFocused(),
  });

  commands() {
    return {
      UpdatePausedLocationMarker: this.updatePausedLocationMarker,
      UpdateTracePath: this.updateTracePath,
      ResetTracePath: () => this.updateTracePath(),
      UpdateServiceAreaDummyMarker: this.updateServiceAreaDummyMarker,
      GetFilterType,
      SetFilterType: this.setFilterType,
      GetFilteredItemAlpha,
    };
  }

  extentionDidMount = (): (() => void) => {
    // The place is kept in the device's storage, so a vehicle locked before the map was opened
    // gets its marker at once.
    this.updatePausedLocationMarker();
    return cleanUpAll([
      () => this.loader.close(),
      answerWhileMounted(this.commands()),
      // Also refreshed when a ride has been started, paused or ended.
      onRefresh('OperationCard', () => this.loader.lookAgain()),
      // The vehicles go at once, also when the request that follows fails.
      onRefresh('IsCurrentRiding', () => this.forceUpdateMarkers()),
    ]);
  };

  onDidFocusFn = (): void => this.loader.lookAgain();

  setMarkerRendererRef = (layer: typeof this.markers): void => {
    this.markers = layer;
  };
  setTracePathRef = (layer: typeof this.tracePath): void => {
    this.tracePath = layer;
  };

  // Loading

  isInitialized = (): boolean => this.loader.hasView;
  updateAllMarkers = (region: CameraRegion): void => this.loader.look(region);
  loadLocationItems = (): void => this.loader.load();

  /**
   * The selected vehicle stays, also where the answer lacks it or the map is zoomed out. While one region stands alone the
   * layer keeps the lists and draws them afterwards.
   */
  forceUpdateMarker = ({ scooterLocations, zoneLocations }: MarkerLists): void => {
    const kept = this.selected;
    // The record already selected replaces the one just loaded, so no vehicle is drawn twice: with
    // 7 selected, an answer of 5, 7, 9 is drawn as 7, 5, 9.
    const others = kept ? scooterLocations.filter(({ id }) => id !== kept.id) : scooterLocations;
    this.markers?.forceUpdate({ scooterLocations: kept ? [kept, ...others] : others, zoneLocations });
  };

  forceUpdateMarkers = (): void => {
    // Called without lists, the layer draws those it has; the selected vehicle is then marked
    // again.
    this.markers?.forceUpdate();
    if (this.selected) SelectLocation(this.selected, true);
  };

  private setFilterType = ({ filterType, reload = true }: { filterType?: string; reload?: boolean } = {}): void => {
    // An empty or unchanged type would only cause a needless redraw and request.
    if (!filterType || filterType === GetFilterType()) return;
    // Stored before the redraw, because the dimming of a marker is worked out from the stored
    // type.
    void SetLocalStorageValue('curFilterType', filterType);
    this.forceUpdateMarkers();
    if (reload) this.loader.load();
  };

  private updateServiceAreaDummyMarker = ({ serviceAreas = [] }: { serviceAreas?: ServiceAreaRecord[] } = {}): void => {
    const model_info = { id: SCOOTER_MODEL_IDS.CLUSTERED, name: '클러스터 마커' };
    this.areaMarkers = serviceAreas.map(({ bounds }, index) => {
      // The cluster stands in the middle of the area's bounds: latitudes 37.4 and 37.6 give 37.5.
      const lat = (bounds.max_lat + bounds.min_lat) / 2;
      const lng = (bounds.max_lng + bounds.min_lng) / 2;
      const location = { latitude: lat, longitude: lng };
      // The count is a fixed text, not a number of vehicles. The index keeps the ids of the
      // clusters apart.
      return { id: `serviceAreaDummyMarker_${index}`, model_info, lat, lng, location, count: '+99' };
    });
    // Closer in, the clusters are only kept until the loader asks for them.
    if (this.loader.isZoomedOut) this.drawFromAfar();
  };

  private drawFromAfar(): void {
    this.forceUpdateMarker({ scooterLocations: this.areaMarkers, zoneLocations: [] });
  }

  /** Where the rider has locked the vehicle for a while. */
  updatePausedLocationMarker = (): void => {
    const coordinate = GetLocalStorageValue('KIVOTER_PAUSED_LOCATION');
    // Without a valid place the marker is made invisible, which also hides it once the vehicle has
    // been unlocked and the place cleared.
    UpdateDummyMarker('PAUSED_LOCATION_MARKER', isValidLocation(coordinate) ? { coordinate, alpha: 1 } : { alpha: 0 });
  };

  /**
   * Called without a path, it removes the one that is drawn.
   */
  updateTracePath = ({ tracePath = [] }: TracePath = {}): void => this.tracePath?.forceUpdate({ tracePath });

  // Selecting

  hasSelectedMarker = (): boolean => this.selected !== undefined;
  getSelectedMarker = (): LocationItem | undefined => this.selected;

  selectMarker = (item: LocationItem): void => {
    const { modelId, zoneId, location } = item;
    // Another tap on the selected vehicle changes nothing, so its card is not opened again.
    if (isUntouchable(modelId) || isUntouchable(zoneId) || item === this.selected) return;
    if (this.selected) {
      this.updateTracePath();
      SelectLocation(this.selected, false);
    }
    if (modelId === SCOOTER_MODEL_IDS.CLUSTERED || zoneId === ZONE_IDS.CLUSTERED) {
      // A cluster has no card; the map moves closer, so that the loader can fetch what stands
      // there.
      app.AnimateToCoordinate({ coord: location, zoom: MAP_DEFAULT_ZOOM_RATIO });
    } else if (isValidNumber(zoneId)) {
      // A zone's popup takes the place of an open vehicle card.
      this.unselectMarker();
      void ShowZonePopup({ locationItem: item });
    } else this.selectVehicle(item);
  };

  private selectVehicle(item: LocationItem): void {
    // Cleared first, so that a vehicle whose status ends the method early does not leave the
    // former one selected.
    this.selected = undefined;
    SetLocalCacheValue('HasSelectedMarker', true);
    const { marker_status: status = 'normal', location } = item;
    if (status === 'paused') {
      const messagePopupData = GetScript('MessagePopupDatas', 'pausedKivoterPopup');
      void ShowScriptMessagePopup({ messagePopupData, modal: false });
    }
    // Only these two states open a card. A missing status counts as `normal`, while a paused
    // vehicle gets just the popup above.
    if (status !== 'normal' && status !== 'discount') return;
    this.selected = item;
    ExcuteTargetFunction(this.target, 'showItemCard', item);
    SelectLocation(item, true);
    // The sheet with the card is laid out first.
    setTimeout(() => app.AnimateToCoordinate({ coord: location }), 50);
  }

  /** True when a vehicle was selected. */
  unselectMarker = (): boolean => {
    // The selection is kept while the discount area is shown. The answer false lets a tap on the
    // map go on to the service area.
    if (IsServiceRegionPopupMode()) return false;
    const before = this.selected;
    if (before) SelectLocation(before, false);
    this.updateTracePath();
    this.selected = undefined;
    SetLocalCacheValue('HasSelectedMarker', false);
    // Reached without a selection too, so the sheet is closed in any case.
    ExcuteTargetFunction(this.target, 'closeBottomSheet');
    // Taken from the copy, as `selected` is already empty here.
    return before !== undefined;
  };
}
