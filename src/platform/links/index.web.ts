import { onServiceEvent, startEvents } from '../tester';
import type { ServiceEvent } from '../tester/types';
import type { Links } from './types';

const linkOf = (event: ServiceEvent) => ('device' in event ? event.device.link : undefined);

export const links: Links = {
  initial: async () => (await startEvents()).map(linkOf).find(Boolean) ?? null,
  onLink: (listener) =>
    onServiceEvent((event) => {
      const link = linkOf(event);
      if (link) listener(link);
    }),
};
