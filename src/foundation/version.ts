import { device } from '../platform/device';

/**
 * The version of package.json, as the installed app knows it. Where versions are compared as numbers, the leading number of
 * the text counts: "2.420.1" is 2.42.
 */
export function GetAppVersion(): string {
  return device.appVersion;
}

export function GetScriptVersion(): string {
  return device.appVersion;
}

export function IsBetaVersion(): boolean {
  return false;
}

/** As riders read it, in markup. */
export function versionText(version = GetAppVersion()): string {
  return `Ver. ${version}${IsBetaVersion() ? '[@C=#cc0000@W=bold~ β]' : ''}`;
}
