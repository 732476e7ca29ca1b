import type { IndicatorHost } from './indicator';
import type { TooltipHost } from './tooltipLayer';

export type AppInstance = IndicatorHost & TooltipHost;

let appInstance: AppInstance | undefined;

/** The app's root registers itself here; it carries the app-wide busy layer and the tooltip. */
export function SetAppInstance(app: AppInstance | undefined): void {
  appInstance = app;
}

export function GetAppInstance(): AppInstance | undefined {
  return appInstance;
}
