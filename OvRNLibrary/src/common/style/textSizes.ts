/*
 * Builds the table of text and icon sizes and keeps track of the one in use. Text sizes pass
 * through ScaleSize once, at load, while icon sizes stay as written. ChangeTextSize swaps the
 * current table, but LOADED_TEXT_SIZE goes on pointing to the default one.
 */
import { ScaleSize } from '../../../../src/foundation/looks/styles';

const scaled = <K extends string>(sizes: Record<K, number>) =>
  Object.fromEntries(Object.entries<number>(sizes).map(([key, size]) => [key, ScaleSize(size)])) as Record<K, number>;

const DEFAULT_SIZES = {
  ...scaled({
    appTinyText: 11,
    appSmall3Text: 12,
    appSmall2Text: 13,
    appSmall1Text: 14,
    appDefaultText: 15,
    appLarge1Text: 16,
    appLarge2Text: 17,
    appMainTitleText: 17,
    appSubTitleText: 12,
    appPopupMenuText: 19,
    appTextInputText: 16,
    appMinSizeText: 11,
    appCount1Text: 12,
    appCount2Text: 13,
    createAtText: 13,
    fromNowText: 11,
    beeTitleText: 19,
    beeDateText: 32,
    beeWeekDayText: 13,
    beeDetailDateText: 15,
    contentTitleText: 16,
    mainCreatorText: 15,
    contentCreatorText: 15,
    chatCreatorText: 13,
    chatMessagePreviewText: 14,
    chatMessageText: 15,
    contentText: 15,
    buttonText: 17,
    cellTitleText: 15,
    cellDetailText: 15,
    cellDescriptionText: 11,
  }),
  appMini1Icon: 13,
  appMini2Icon: 14,
  appMini3Icon: 15,
  appMini4Icon: 16,
  appMini5Icon: 17,
  actionButtonIcon: 22,
  nextBeeIcon: 25,
  plusButtonIcon: 28,
  sendButtonIcon: 19,
  toastButtonIcon: 28,
};

export type TextSizeTable = typeof DEFAULT_SIZES;

/**
 * Only "default" is registered; any other name finds undefined, which the types of the readers
 * below allow for.
 */
const TABLES: Record<string, TextSizeTable | undefined> = { default: DEFAULT_SIZES };

/** The current size table. */
export let COMMON_TEXT_SIZE: TextSizeTable | undefined = DEFAULT_SIZES;

/**
 * Replaces the exported binding, so importers see the new table on their next read, but values
 * they copied earlier stay.
 */
export function ChangeTextSize(name = 'default'): TextSizeTable | undefined {
  COMMON_TEXT_SIZE = TABLES[name];
  return COMMON_TEXT_SIZE;
}

/**
 * Gives undefined while no table is selected.
 */
export function GetTextSize(key: keyof TextSizeTable): number | undefined {
  return COMMON_TEXT_SIZE?.[key];
}

/** The sizes that the named text styles are made from. */
export const LOADED_TEXT_SIZE = DEFAULT_SIZES;
