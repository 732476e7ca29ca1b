/*
 * Stores and lists documents through requests to the app's service.
 */
import { askService } from '../service';
import type { Documents, StoredDocument } from './types';

/**
 * Each name is encoded by itself, so "a/b" becomes "a%2Fb" and stays one segment.
 */
const address = (path: string[]) => `/store/${path.map(encodeURIComponent).join('/')}`;

export const documents: Documents = {
  async set(path, document) {
    await askService('PUT', address(path), document);
  },
  async list(path, { orderBy, limit }) {
    const query = `?orderBy=${encodeURIComponent(orderBy)}&limit=${limit}`;
    return (await askService('GET', address(path) + query)) as StoredDocument[];
  },
};
