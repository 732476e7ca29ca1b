import type { ComponentType } from 'react';
import { ButtonsPage } from './ButtonsPage';
import { InputsPage } from './InputsPage';
import { OverlaysPage } from './OverlaysPage';
import { TextPage } from './TextPage';

export type Family = { name: string; Page: ComponentType };

/** What the page shows, in this order; `?toolkit=buttons` shows the family of that name alone. */
export const FAMILIES: Family[] = [
  { name: 'text', Page: TextPage },
  { name: 'buttons', Page: ButtonsPage },
  { name: 'inputs', Page: InputsPage },
  { name: 'overlays', Page: OverlaysPage },
];
