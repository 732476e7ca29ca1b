import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import type { Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import type { LocationItem } from '../types';

/** Markers that the map itself sets. A tap on them selects nothing. */
export const ALL_DUMMY_MARKERS = {
  PAUSED_LOCATION_MARKER: {
    id: 'PAUSED_LOCATION_MARKER',
    zone_info: { id: ZONE_IDS.PAUSED_LOCATION, name: '일시잠금 위치' },
    get region_name() {
      return APP_TEXT('PICTURE', 'PAUSED_LOCATION');
    },
  },
  CENTER_LOCATION_MARKER: {
    id: 'CENTER_LOCATION_MARKER',
    model_info: { id: SCOOTER_MODEL_IDS.MAP_CENTER, name: '지도 센터' },
  },
} satisfies Record<string, LocationItem>;

export interface MarkerState {
  selected: boolean;
  coordinate: Location;
  /** 0 hides the marker. */
  alpha: number;
}

/** Also reaches a marker that is not on the map yet: it takes the state over when it comes. */
export function UpdateDummyMarker(key: keyof typeof ALL_DUMMY_MARKERS, state: Partial<MarkerState> = {}): void {
  const name = `SetKivoMarkerState_${key}` as const;
  SetLocalCacheValue(name, state);
  ExcuteAppFunction(name, state);
}
