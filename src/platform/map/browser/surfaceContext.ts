import { createContext } from 'react';
import type { Surface } from './ground';

/** What the children of a map draw on. */
export const SurfaceContext = createContext<Surface | null>(null);
