/*
 * Maps React Native's app state to the three names of the port, for reading and listening alike.
 */
import { AppState } from 'react-native';
import type { AppStateName, AppStatePort } from './types';

/**
 * Null and `unknown` count as active too.
 */
const named = (state: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppStatePort = {
  current: () => named(AppState.currentState),
  onChange(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(named(state)));
    return () => subscription.remove();
  },
};
