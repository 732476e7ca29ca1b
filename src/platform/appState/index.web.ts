/*
 * Fills the port in the browser with two functions of `browserState`, handed on unchanged.
 */
import { browserState, onBrowserState } from './browserState';
import type { AppStatePort } from './types';

export const appState: AppStatePort = { current: browserState, onChange: onBrowserState };
