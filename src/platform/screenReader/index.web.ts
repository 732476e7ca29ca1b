import type { ScreenReaderPort } from './types';

/** Browsers do not tell. */
export const screenReader: ScreenReaderPort = { isOn: () => false, onChange: () => () => {} };
