import { RunPushScript } from '../script/engine/deepLinkScripts';

/** Clears the banners and the notice of a ride. */
const NO_BANNERS = 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP';

export function UpdateRidingStatusBanners({ data }: { data?: { scriptKey?: string; datas?: unknown } } = {}) {
  return RunPushScript({ scriptKey: data?.scriptKey ?? NO_BANNERS, datas: data?.datas });
}
