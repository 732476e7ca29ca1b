import type { PermissionName, PermissionResult } from '../permissions/types';
import type { PushMessage } from '../push/types';

/** What a tester set for this browser; it wins over the browser's own. */
export type DeviceSettings = {
  permissions?: Partial<Record<PermissionName, PermissionResult>>;
  /** "none": no fix can be had. "silent": the question is never answered. */
  position?: { lat: number; lng: number; mocked?: boolean } | 'none' | 'silent';
  /**
   * Where Kivo is to be tried. A browser that is near none of these places stands at the closest one if it is in the
   * same city, else at the first one, as does a browser that cannot tell where it is.
   */
  places?: { lat: number; lng: number }[];
};

/**
 * One event of the local service's stream `/push/events`. What waited for the app to start comes first, up to and with
 * the first `device` event. That one always holds the whole present settings; `link` and `state` come along once.
 */
export type ServiceEvent =
  | { push: { when: 'foreground' | 'opened' | 'start'; message: PushMessage } }
  | { device: DeviceSettings & { link?: string; state?: 'active' | 'background' } };
