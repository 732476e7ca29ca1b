/** Where versions are compared as numbers, the leading number of the text counts: "2.420.1" is 2.42. */
const VERSION = '2.420.1';

export function GetAppVersion(): string {
  return VERSION;
}

export function GetScriptVersion(): string {
  return VERSION;
}

export function IsBetaVersion(): boolean {
  return false;
}

/** As riders read it, in markup. */
export function versionText(version = VERSION): string {
  return `Ver. ${version}${IsBetaVersion() ? '[@C=#cc0000@W=bold~ β]' : ''}`;
}
