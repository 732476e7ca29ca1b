import type { ComponentType } from 'react';

export type Family = { name: string; Page: ComponentType };

/** What the page shows, in this order; `?toolkit=buttons` shows the family of that name alone. */
export const FAMILIES: Family[] = [];
