import type { SecretStorage } from './types';

// A browser has no place that other scripts of the page cannot read, so secrets last as long as the page.
const held = new Map<string, string>();

export const secrets: SecretStorage = {
  read: async (name) => held.get(name) ?? null,
  async write(name, text) {
    held.set(name, text);
  },
  async remove(name) {
    held.delete(name);
  },
};
