import { isPlainRecord, isValidArray, isValidNumber, isValidObject } from '../../foundation/values';
import type { StyleRecord } from '../engine/types';

export interface BannerItem {
  /** A template of the view script "Banners", which fills in the look. */
  key?: string;
  text?: string;
  image?: Record<string, any>;
  icon?: Record<string, any>;
  textStyle?: StyleRecord;
  textProps?: Record<string, unknown>;
  bannerStyle?: StyleRecord;
  bannerViewStyle?: StyleRecord;
  /** How long it stays, in ms. */
  rotationDuration?: number;
  id?: number;
  noticeType?: string;
  [externalActionMember: string]: unknown;
}

/** A banner on the bar; the number tells one showing from the next. */
export interface Showing {
  banner: BannerItem;
  turn: number;
}

export interface Rotation {
  banners: BannerItem[];
  /** Absent before the first banner, -1 for the default one. */
  index?: number;
  current?: Showing;
  outgoing?: Showing;
  /** The current banner is simply there, without sliding in. */
  isInitial: boolean;
}

export const NO_ROTATION: Rotation = { banners: [], isInitial: true };

/** The next banner of a list; of a single one or none, that one or the default banner, which then stays. */
export function changeBanner(
  before: Rotation,
  banners: BannerItem[] | undefined,
  { initial = false, defaultBanner }: { initial?: boolean; defaultBanner?: unknown } = {},
): Rotation {
  const turn = (before.current?.turn ?? 0) + 1;
  if (!isValidArray(banners)) {
    const banner = { id: -1, noticeType: 'banners', ...(isPlainRecord(defaultBanner) && defaultBanner) };
    return { ...before, banners: [], index: -1, current: { banner, turn }, isInitial: true };
  }
  if (banners.length === 1) {
    return { ...before, banners, index: 0, current: { banner: banners[0], turn }, isInitial: true };
  }
  const following = initial ? 0 : (before.index ?? 0) + 1;
  const index = following < banners.length ? following : 0;
  return {
    banners,
    index,
    current: { banner: banners[index], turn },
    outgoing: initial ? undefined : before.current,
    isInitial: initial,
  };
}

/** Whether a list holds the same banners. Each drawing of a script makes new records of them. */
export function areSameBanners(a: unknown, b: unknown): boolean {
  return a === b || (isValidObject(a) && JSON.stringify(a) === JSON.stringify(b));
}

/** The first duration that is set. */
export function stayOf(...durations: unknown[]): number {
  return durations.find((duration) => isValidNumber(duration) && duration !== 0) as number;
}
