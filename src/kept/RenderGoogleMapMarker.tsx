import type { ComponentProps, ReactNode } from 'react';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { KivoMarker } from '../map/layers/KivoMarker';
import type { LocationItem } from '../map/types';

interface Props extends Omit<ComponentProps<typeof KivoMarker>, 'locationItem'> {
  vehicleLocation?: LocationItem;
}

/** One marker of a map that another program draws. A return to the app builds it anew. */
export function RenderGoogleMapMarker({ vehicleLocation, ...props }: Props): ReactNode {
  if (!vehicleLocation) return null;
  const key = [GetLocalCacheValue('MAP_VIEW_SESSION_KEY') ?? 0, vehicleLocation.id, props.caption?.text].join('_');
  return <KivoMarker key={key} locationItem={vehicleLocation} {...props} />;
}
