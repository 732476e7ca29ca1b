/*
 * Reads and writes the header settings that a screen keeps in its navigation params. The getters
 * each look up one fixed key through `GetNavigationParam`, and the setters write through
 * `setParams`. The navigation object may be absent: the setters then write nothing.
 */
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { GetNavigationParam } from '../foundation/navigationParams';
import { cleanNullArgs, type AnyRecord } from '../foundation/values';

type MaybeNavigation = Navigation | undefined;

export const GetNavigationTitle = (navigation: MaybeNavigation) => GetNavigationParam(navigation, 'mainTitle');
export const GetNavigationLeftButton = (navigation: MaybeNavigation) => GetNavigationParam(navigation, 'leftButton');
export const GetNavigationLeftButtonFn = (navigation: MaybeNavigation) =>
  GetNavigationParam(navigation, 'leftButtonFn');
export const GetNavigationRightButton = (navigation: MaybeNavigation) => GetNavigationParam(navigation, 'rightButton');
export const GetNavigationRightButtonFn = (navigation: MaybeNavigation) =>
  GetNavigationParam(navigation, 'rightButtonFn');

/**
 * Hands the value back even when there was no navigation to write it to, so a call can stand
 * inside an expression.
 */
export function SetNavigationParam<T>(navigation: MaybeNavigation, key: string, value: T): T {
  navigation?.setParams?.({ [key]: value });
  return value;
}

export function SetNavigationParams(navigation: MaybeNavigation, params: AnyRecord): void {
  navigation?.setParams?.(params);
}

const TITLE_PARAMS = ['mainTitle', 'withSubTitle', 'leftButton', 'leftButtonFn', 'rightButton', 'rightButtonFn'];

type TitleParams = { navigation?: Navigation; withoutBorder?: boolean; [param: string]: unknown };

/** What the record leaves out stays as it is, but the border comes back. */
export function SetNavigationTitleParams({ navigation, withoutBorder = false, ...given }: TitleParams = {}): void {
  if (!navigation) return;
  // A null or undefined entry counts as left out and is filled with the present param, so null
  // can't clear a title or a button. False and the empty string do replace what was there.
  const values = TITLE_PARAMS.map((key) => [key, given[key] ?? GetNavigationParam(navigation, key)]);
  navigation.setParams?.(cleanNullArgs({ ...Object.fromEntries(values), withoutBorder }));
}
