import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecretStorage } from './types';

export const secrets: SecretStorage = {
  read: (name) => getItemAsync(name),
  write: (name, text) => setItemAsync(name, text),
  remove: (name) => deleteItemAsync(name),
};
