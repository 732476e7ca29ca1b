import { useEffect, useReducer, type ReactNode } from 'react';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { onRefresh } from '../../foundation/refresh';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import { GetScript } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';

const KEY = 'RidingStatusBanners';
const INSET = 16;

/** Warnings of the zone that the rider is in, across the top of the map. */
export function RidingStatusBanners(): ReactNode {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => onRefresh(KEY, redraw), []);
  if (!GetLocalCacheValue(KEY)) return null;
  const script = GetScript(KEY);
  return (
    <DynamicComponentView
      // The home has the same banners under their own key.
      scripts={{ ...script, key: `${KEY}_OnMap`, style: { ...script.style, ...script.styleForMap } }}
      style={{ position: 'absolute', top: GetStatusBarHeight() + INSET, left: INSET, right: INSET }}
    />
  );
}
