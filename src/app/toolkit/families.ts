import type { ComponentType } from 'react';
import { ButtonsPage } from './ButtonsPage';
import { OverlaysPage } from './OverlaysPage';
import { TextPage } from './TextPage';

export type Family = { name: string; Page: ComponentType };

/** What the page shows, in this order; `?toolkit=buttons` shows the family of that name alone. */
export const FAMILIES: Family[] = [
  { name: 'text', Page: TextPage },
  { name: 'buttons', Page: ButtonsPage },
  { name: 'overlays', Page: OverlaysPage },
];
