/*
 * Collects the toolkit's pages into one array, each under the name by which it is asked for. The
 * entries are plain data: nothing is drawn here, and a page joins the toolkit by its import and
 * its entry.
 */
import type { ComponentType } from 'react';
import { ButtonsPage } from './ButtonsPage';
import { CellsPage } from './CellsPage';
import { FormsPage } from './FormsPage';
import { ImagesPage } from './ImagesPage';
import { InputsPage } from './InputsPage';
import { ListsPage } from './ListsPage';
import { MotionPage } from './MotionPage';
import { OverlaysPage } from './OverlaysPage';
import { PopupsPage } from './PopupsPage';
import { TextPage } from './TextPage';
import { TimersPage } from './TimersPage';
import { WebPage } from './WebPage';

/**
 * `ComponentType` stands without props, so a page that requires one does not pass the type check
 * in the list.
 */
export type Family = { name: string; Page: ComponentType };

/** What the page shows, in this order; `?toolkit=buttons` shows the family of that name alone. */
export const FAMILIES: Family[] = [
  { name: 'text', Page: TextPage },
  { name: 'buttons', Page: ButtonsPage },
  { name: 'inputs', Page: InputsPage },
  { name: 'timers', Page: TimersPage },
  { name: 'images', Page: ImagesPage },
  { name: 'cells', Page: CellsPage },
  { name: 'overlays', Page: OverlaysPage },
  { name: 'popups', Page: PopupsPage },
  { name: 'web', Page: WebPage },
  { name: 'lists', Page: ListsPage },
  { name: 'motion', Page: MotionPage },
  { name: 'forms', Page: FormsPage },
];
