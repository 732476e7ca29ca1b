import type { Animated } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import type { Cluster, Vehicle, Zone } from '../api/answers';
import type { PackagedImage } from '../foundation/looks/images';
import type { Bounds } from '../foundation/place/geo';
import type { AnyRecord, Location } from '../foundation/values';

export type MapBounds = Bounds;

/** The map's camera as the loaders see it. */
export interface CameraRegion extends Location {
  bounds: MapBounds;
  zoom: number;
  heading?: number;
}

type Anchor = { x: number; y: number };

/** How a marker looks, as the script document writes it. */
export interface MarkerLook {
  width?: number;
  height?: number;
  anchor?: Anchor;
  style?: AnyRecord;
  zIndex?: number;
  /** The picture comes from the image host, chosen by what the vehicle is and does. */
  useWebImage?: boolean;
  def?: { image?: string };
  sel?: { image?: string };
}

/** A vehicle model or a kind of zone: what the service sends, laid over with the entry of the script document. */
export interface ItemKind {
  id?: number;
  name?: string;
  type?: string;
  /** `default`, and what differs from it in each marker state. */
  marker?: Record<string, MarkerLook>;
  zIndex?: number;
  alpha?: number;
  caption?: AnyRecord;
  images?: { default_image?: string };
  /** The popup that a tap opens. */
  popupComponent?: string;
}

export type MarkerStatus = 'normal' | 'discount' | 'riding' | 'paused' | 'repair';

type Sent = Omit<Vehicle & Zone & Cluster, 'id' | 'lat' | 'lng' | 'count' | 'battery' | 'model_info' | 'zone_info'>;

/**
 * One thing that the map can show and the rider can act on: a vehicle (with `model_info`), a zone (with only
 * `zone_info`) or a cluster of several. The service may leave anything out. The same record is shared by the markers,
 * the card, the scanner and the ride.
 */
export interface LocationItem extends Partial<Sent> {
  /** A text for the markers that the map itself makes. */
  id?: number | string;
  lat?: number | string;
  lng?: number | string;
  location?: Location;
  battery?: number | string;
  count?: number | string;
  model_info?: ItemKind;
  zone_info?: ItemKind;

  // What the app adds, once for each record.
  appliedTheme?: boolean;
  image_base_url?: string;
  modelName?: string;
  modelId?: number;
  zoneName?: string;
  zoneId?: number;
  defaultParkingImage?: string | PackagedImage;
  isDiscountScooter?: boolean;
  isTransferScooter?: boolean;
  isOdoMeterScooter?: boolean;
  default_insurance_plan_id?: number;
  marker_status?: MarkerStatus;

  // What the rider's doings add.
  parking_evaluate?: number;
  parking_image_width?: number;
  parking_image_height?: number;
  ridingTime?: number;
  ridingDistance?: number;
}

/** What the parts that the map viewer is assembled from find on it. */
export interface MapViewerHost {
  props: { navigation?: Navigation; initLocation?: Location };
  /** How far the card of the selected vehicle is open, 0 to 1. Its sheet moves the value, the buttons follow it. */
  itemCardAnimatedValue: Animated.Value;
}
