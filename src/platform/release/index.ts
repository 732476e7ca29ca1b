import type { Release } from './types';

export const release: Release = { keepWhile() {}, letGo() {}, renew: async () => false };
