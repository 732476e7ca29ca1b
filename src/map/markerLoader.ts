import { answerOf } from '../api/outcome';
import { GET_MARKER_LIST_IN_BOUND } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { IsCurrentRiding } from '../foundation/rideStore';
import { GetScriptData } from '../foundation/scriptDocument';
import { withinTime } from '../foundation/timing';
import { isValidLocation, leadingInteger, recordsOf } from '../foundation/values';
import { ZONE_IDS } from '../script-data/mapInfo';
import { isNewView, needsMarkers } from './rules/camera';
import { GetLocationItemInfo } from './rules/locationItem';
import type { CameraRegion, LocationItem } from './types';
import { GetFilterType } from './vehicleFilter';

export interface MarkerLists {
  /** Clusters of vehicles stand among them. */
  scooterLocations: LocationItem[];
  zoneLocations: LocationItem[];
}

/** A map without vehicles looks empty, but buttons under a cover are of no use either. In ms. */
const LONGEST_COVER = 3000;

/** The numbers up to this one are no vehicles for riders. */
const LAST_TEST_NUMBER = 100_000;

/** What of an answer goes on the map: each item once, discounted vehicles first. */
export function sortMarkers(list: LocationItem[], isRiding: boolean): MarkerLists {
  const taken = new Set<unknown>();
  const vehicles: LocationItem[] = [];
  const zoneLocations: LocationItem[] = [];
  for (const item of list) {
    if (Number(item.count) > 0) {
      vehicles.push(item);
      continue;
    }
    // A group of zones has its place and its number elsewhere.
    if (item.model_info?.id === ZONE_IDS.CLUSTERED) {
      zoneLocations.push(item);
      continue;
    }
    if (taken.has(item.id)) continue;
    GetLocationItemInfo(item);
    if (!isValidLocation(item.location)) continue;
    if (item.zone_info) zoneLocations.push(item);
    else if (!isRiding && item.is_activated === true && leadingInteger(item.scooter_number) > LAST_TEST_NUMBER) {
      vehicles.push(item);
    } else continue;
    taken.add(item.id);
  }
  const rank = (item: LocationItem) => (item.isDiscountScooter ? 0 : 1);
  return { scooterLocations: vehicles.sort((a, b) => rank(a) - rank(b)), zoneLocations };
}

interface Surroundings {
  draw: (lists: MarkerLists) => void;
  /** Ends once the pictures of such markers are there. */
  fetchPictures: (lists: MarkerLists) => Promise<void>;
  /** What stands for the vehicles from far away. */
  drawFromAfar: () => void;
  /** The map shows something else for now. */
  isAway: () => boolean;
  /** Nothing may be asked for just now, such as while a ride is being started. */
  isBusy: () => boolean;
}

/** Asks for what stands in view, one request at a time. */
export class MarkerLoader {
  /** The view whose markers were asked for. */
  private view: CameraRegion | undefined;
  /** Where the map came to rest while nothing could be asked. */
  private latest: CameraRegion | undefined;
  private isLoading = false;
  private isClosed = false;
  /** A request has failed, or was wished for while none could be sent: the slightest move asks again. */
  private isOutdated = false;
  /** The last records by what the service wrote of them: an unchanged one stays the same object, and its marker as it is. */
  private known = new Map<string, LocationItem>();
  /** The pictures of the first answer. Later markers mostly have the same. */
  private pictures: Promise<void> | undefined;

  constructor(private readonly map: Surroundings) {}

  get hasView(): boolean {
    return this.view !== undefined;
  }

  get isZoomedOut(): boolean {
    const most = GetScriptData<number>('MAP_INFO', 'map_info', 'max_zoom_marker_showing') ?? 14;
    return this.view !== undefined && this.view.zoom <= most;
  }

  /** An answer that is still on its way would lift the cover of the next map, which has no vehicles yet. */
  close(): void {
    this.isClosed = true;
  }

  /** The camera has come to rest. */
  look(region: CameraRegion): void {
    if (this.map.isAway()) return;
    this.latest = region;
    this.lookAgain();
  }

  /** Whoever kept the loader waiting is done. */
  lookAgain(): void {
    const region = this.latest;
    if (!region || this.isLoading || this.map.isAway() || this.map.isBusy()) return;
    this.latest = undefined;
    if (!this.isOutdated && !isNewView(this.view, region)) return;
    const mustLoad = this.isOutdated || needsMarkers(this.view, region);
    this.view = region;
    if (mustLoad) this.load();
  }

  load(): void {
    if (this.isLoading || this.map.isAway()) {
      this.isOutdated = true;
      return;
    }
    this.isOutdated = false;
    if (this.isZoomedOut) {
      this.map.drawFromAfar();
      void this.tell();
      return;
    }
    if (!this.view) return;
    this.isLoading = true;
    void this.ask(this.view);
  }

  private async ask({ bounds }: CameraRegion): Promise<void> {
    const settings = GetScriptData('MAP_INFO', 'map_info');
    const answer = await answerOf<{ list?: unknown }>((answering) =>
      GET_MARKER_LIST_IN_BOUND({
        bounds,
        filter_type: GetFilterType(),
        cluster_distance: settings?.cluster_distance ?? 2500,
        cluster_number: settings?.cluster_number ?? 50,
        ...answering,
      }),
    );
    this.isLoading = false;
    if (this.isClosed) return;
    // Such as by a rider who comes back to the app, whose old request the device has given up.
    const isWishedAgain = this.isOutdated;
    if (answer) {
      const lists = sortMarkers(this.recognise(recordsOf(answer.list)), IsCurrentRiding());
      this.map.draw(lists);
      this.pictures ??= withinTime(this.map.fetchPictures(lists), LONGEST_COVER, undefined);
    } else this.isOutdated = true;
    void this.tell();
    this.lookAgain();
    if (isWishedAgain && !this.isLoading) this.load();
  }

  private recognise(list: LocationItem[]): LocationItem[] {
    const before = this.known;
    this.known = new Map();
    return list.map((record) => {
      const text = JSON.stringify(record);
      // One answer may hold a record twice.
      const item = this.known.get(text) ?? before.get(text) ?? record;
      this.known.set(text, item);
      return item;
    });
  }

  private async tell(): Promise<void> {
    await this.pictures;
    if (!this.isClosed) app.CheckMapState({ loadedAllMarker: true });
  }
}
