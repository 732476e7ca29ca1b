import { askService } from '../service';
import type { ShortLinks } from './types';

export const shortLinks: ShortLinks = {
  async create(link, preview) {
    const { shortLink } = (await askService('POST', '/links', { link, preview })) as { shortLink: string };
    return shortLink;
  },
  initial: async () => null,
  onLink: () => () => {},
};
