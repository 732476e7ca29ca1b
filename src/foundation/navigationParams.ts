import { getValidObject, isValidFunction, isValidObject } from './values';

/** A parameter of the deepest active route, else what the navigation's own lookup gives. */
export function GetNavigationParam<T = any>(navigation: any, key: string): T | undefined {
  let route = navigation?.state;
  while (getValidObject(route, 'routes', route?.index)) route = route.routes[route.index];
  const value = getValidObject<T>(route, 'params', key);
  if (isValidObject(value) || !isValidFunction(navigation?.getParam)) return value;
  return navigation.getParam(key) ?? undefined;
}
