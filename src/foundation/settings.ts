/**
 * What differs between installations of the app. This module imports nothing, so that every layer, and plain Node,
 * can read it.
 */

/**
 * On in `npm start`, `npm run dev` and the browser journeys; off in a release. Where it must also keep code out of a
 * released bundle, compare `process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT` in place: the bundler folds only the literal.
 */
export const DEVELOPMENT = process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1';

type ServiceWindow = { kivoService?: string };

/**
 * Address of the local service, without a trailing slash. The start command and the journeys run it on any free port
 * and set `window.kivoService` before the app loads.
 */
export const SERVICE_ADDRESS: string =
  (globalThis as ServiceWindow).kivoService ?? process.env.EXPO_PUBLIC_KIVO_SERVICE ?? 'http://localhost:4010';
