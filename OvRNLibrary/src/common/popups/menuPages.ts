import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { isValidArray } from '../../../../src/foundation/values';

export type PopupMenuItem = {
  text?: string;
  /** Drawn when there is no text. */
  child?: ReactNode;
  onButtonPress?: () => unknown;
  menuStyle?: StyleProp<ViewStyle>;
  viewStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Rows that are drawn as one rounded group. */
export type PopupMenuBlock = PopupMenuItem[] & {
  /** Blocks with a page stand in a row of pages that is swiped sideways. */
  page?: number;
  borderRadius?: number;
};

/** Sorts the blocks of a menu into its pages and the plain list below them. */
export function menuPages(blocks: unknown): { pages: PopupMenuBlock[][]; plain: PopupMenuBlock[] } {
  const pages: PopupMenuBlock[][] = [];
  const plain: PopupMenuBlock[] = [];
  for (const block of (isValidArray(blocks) ? blocks : []) as PopupMenuBlock[]) {
    if (!isValidArray(block)) continue;
    if (!Number.isInteger(block.page)) plain.push(block);
    else if (pages[block.page as number]) pages[block.page as number].push(block);
    else pages.push([block]);
  }
  return { pages, plain };
}
