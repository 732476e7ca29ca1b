/*
 * Posts views, events and user properties to one address, told apart by `kind`; a rejection of
 * askService reaches the caller, its answer does not.
 */
import { askService } from '../service';
import type { Analytics } from './types';

const send = async (kind: 'view' | 'event' | 'user', name: string, params: Record<string, unknown>) => {
  await askService('POST', '/analytics', { kind, name, params });
};

export const analytics: Analytics = {
  view: (name) => send('view', name, { screen_name: name, screen_class: name }),
  event: (name, params) => send('event', name, params),
  setUserProperties: (properties) => send('user', 'setUserProperties', properties),
};
