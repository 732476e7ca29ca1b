import { getValidObject, isValidFunction, isValidObject, type AnyRecord } from './values';

type RouteState = { index?: number; routes?: unknown[]; params?: AnyRecord };

/** The parameters of the deepest active route. */
export function GetValidRouteParams(state: RouteState | undefined): AnyRecord | undefined {
  const child = getValidObject<RouteState>(state, 'routes', state?.index ?? '');
  return child ? GetValidRouteParams(child) : state?.params;
}

/** A parameter of the deepest active route, else what the navigation's own lookup gives. */
export function GetNavigationParam<T = any>(navigation: any, key: string): T | undefined {
  const value = getValidObject<T>(GetValidRouteParams(navigation?.state), key);
  if (isValidObject(value) || !isValidFunction(navigation?.getParam)) return value;
  return navigation.getParam(key) ?? undefined;
}
