import type { ReactNode } from 'react';
import { GET_POSITION_INFO } from '../../api/ridingRequests';
import { app } from '../../foundation/appFunctions';
import { ClassExtention, cleanUpAll } from '../../foundation/extension';
import { onRefresh } from '../../foundation/refresh';
import { isValidNumber, isValidString, type Location } from '../../foundation/values';
import type { Point } from '../../platform/map/types';
import type { GeoFenceAreaProps, NoParkingZoneProps, ServiceAreaProps } from '../layers/areas';
import type { Layer } from '../layers/useLayer';
import { GetRegionAlone, IsServiceRegionPopupMode, regionChosen } from '../mapStore';
import { AnimateToRegionId } from '../popups';
import type { CameraRegion, MapViewerHost } from '../types';
import { GetServiceAreaRegionBounds } from '../zoneStore';
import { ServiceAreaPopup, type AreaCaption, type ServiceAreaPopupHandle } from './ServiceAreaPopup';

/** Keeps the areas of the map up to date, and answers a tap on the ground with what holds there. */
export class MapViewer_ServiceArea extends ClassExtention<MapViewerHost> {
  private serviceArea: Layer<ServiceAreaProps> | null = null;
  private noParkingZone: Layer<NoParkingZoneProps> | null = null;
  private geoFenceArea: Layer<GeoFenceAreaProps> | null = null;
  private popup: ServiceAreaPopupHandle | null = null;
  private questions = 0;
  /** The view whose areas are not all there yet. */
  private open: CameraRegion | undefined;
  private isChecking = false;
  private isClosed = false;

  extentionDidMount = (): (() => void) =>
    cleanUpAll([
      onRefresh('ALL_SERVICE_ZONE', this.takeAllZones),
      () => {
        this.isClosed = true;
      },
    ]);

  /** The areas of the whole country have come: nobody has to move the map to see what was missing. */
  private readonly takeAllZones = (): void => {
    if (IsServiceRegionPopupMode()) {
      this.serviceArea?.forceUpdate();
      AnimateToRegionId(GetRegionAlone());
    } else if (this.open) void this.updateServiceArea(this.open);
  };

  setServiceAreaRef = (layer: typeof this.serviceArea): void => {
    this.serviceArea = layer;
  };
  setNoParkingZoneRef = (layer: typeof this.noParkingZone): void => {
    this.noParkingZone = layer;
  };
  setGeoFenceAreaRef = (layer: typeof this.geoFenceArea): void => {
    this.geoFenceArea = layer;
  };

  /** Draws the areas in view. An answer that a later question has overtaken belongs to another place. */
  updateServiceArea = async (camera: CameraRegion): Promise<void> => {
    if (IsServiceRegionPopupMode()) return;
    const question = ++this.questions;
    this.open = camera;
    const { serviceAreas, noParkingZones, geoFenceAreas } = await GetServiceAreaRegionBounds(camera);
    // It would lift the cover of the next map, which has no areas yet.
    if (this.isClosed) return;
    app.CheckMapState({ loadedServiceArea: true });
    if (question !== this.questions || IsServiceRegionPopupMode()) return;
    if (serviceAreas && noParkingZones && geoFenceAreas) this.open = undefined;
    this.serviceArea?.forceUpdate({ serviceAreas });
    if (serviceAreas) app.UpdateServiceAreaDummyMarker({ serviceAreas });
    this.noParkingZone?.forceUpdate({ noParkingZones });
    this.geoFenceArea?.forceUpdate({ geoFenceAreas });
  };

  /** Shows one region alone, or with 0 all of them again. */
  updateSelectedRegion = (regionId: unknown): void => {
    if (isValidNumber(regionId) && regionId >= 0) regionChosen(regionId);
    this.serviceArea?.forceUpdate();
  };

  /** All areas with rules of their own come and go together. */
  forceUpdateNoParkingZone = (): void => {
    this.noParkingZone?.forceUpdate();
    this.geoFenceArea?.forceUpdate();
  };

  /** `position` is where the bubble's arrow points, counted from the lower left corner of the map. */
  checkServiceArea = ({ location, position }: { location: Location; position: Point }): void => {
    this.hideServiceAreaPopup();
    if (this.isChecking) return;
    this.isChecking = true;
    this.popup?.open(position);
    let caption: AreaCaption | undefined;
    const successed = (answer: { caption?: AreaCaption }) => {
      caption = answer?.caption;
    };
    void GET_POSITION_INFO({ location, successed }).finally(() => {
      this.isChecking = false;
      if (caption && (isValidString(caption.title) || isValidString(caption.description))) this.popup?.tell(caption);
      else this.popup?.hide();
    });
  };

  hideServiceAreaPopup = (): void => this.popup?.hide();

  renderServiceAreaPopup = (): ReactNode => <ServiceAreaPopup ref={this.takePopup} />;

  private readonly takePopup = (popup: ServiceAreaPopupHandle | null): void => {
    this.popup = popup;
  };
}
