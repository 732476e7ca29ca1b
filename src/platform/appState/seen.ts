import { createContext } from 'react';

/**
 * Whether anybody can see what is drawn here. What moves by itself rests while nobody does. Each page tells it to what lies on
 * it: it is false below a page that lets nothing through, and while the app is not in front.
 */
export const Seen = createContext(true);
