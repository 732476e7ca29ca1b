import type { Release } from './types';

export const release: Release = { keepWhile() {}, renew: async () => false };
