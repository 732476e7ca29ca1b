import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import type { Answers } from '../api/answers';
import { GET_CURRENT_RIDING } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SetInitializePoint } from '../foundation/points';
import { GetUserId } from '../foundation/user/store';
import { asText, GenerateOTP, isValidNumber } from '../foundation/values';
import { RunPushScript } from '../script/engine/deepLinkScripts';
import { GetCurOrderId, IsCurrentRiding, rideEnded, rideRestored, rideUnknown } from '../foundation/rideStore';

type Answer = Answers['GET_CURRENT_RIDING'];

/** Clears the banners and the notice of a ride. */
const NO_BANNERS = 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP';

export function UpdateRidingStatusBanners({ data }: { data?: { scriptKey?: string; datas?: unknown } } = {}) {
  return RunPushScript({ scriptKey: data?.scriptKey ?? NO_BANNERS, datas: data?.datas });
}

/** Whether a ride is current now. */
function take({ has_order, riding }: Answer): boolean {
  void UpdateRidingStatusBanners({ data: riding?.riding_status_banners });
  if (has_order && isValidNumber(riding?.order_id)) {
    if (!IsCurrentRiding() || riding.order_id !== GetCurOrderId()) {
      const { additional_fees, battery, model_info, region_id, scooter_number, rate_system, riding_speed_mode } =
        riding;
      const options = { riding_selector: { riding_speed_mode } };
      const vehicle = { additional_fees, battery, model_info, region_id, scooter_number, rate_system, ...options };
      rideRestored({ locationItem: vehicle, order: riding });
    }
    return true;
  }
  const wasRiding = IsCurrentRiding();
  rideEnded();
  if (wasRiding) {
    ExcuteAppFunction('HideRidingBottomSheet');
    ExcuteAppFunction('UpdateMainView', { checkRiding: false });
  }
  return false;
}

async function restore(): Promise<boolean> {
  let answer: Answer | undefined;
  try {
    const successed = (data: Answer) => {
      answer = data;
    };
    await GET_CURRENT_RIDING({ otp: GenerateOTP(asText(GetUserId())), successed });
    if (answer) return take(answer);
    rideUnknown();
  } catch {
    rideUnknown();
  } finally {
    SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
    HideIndicator();
  }
  return false;
}

let running: Promise<boolean> | undefined;

/** Brings the app in line with the service. A call while another runs joins it. */
export async function GetCurrentRiding(onFinished?: unknown): Promise<void> {
  running ??= restore().finally(() => {
    running = undefined;
  });
  ExcuteFunction(onFinished, await running);
}
