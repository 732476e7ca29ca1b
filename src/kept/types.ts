import type { Page } from '../navigation/rules';
import type { AnyRecord } from '../foundation/values';

export type { Envelope as ApiResponseEnvelope } from '../api/answers';
export type { VendorLink as SimplePaymentConnectAnswer } from '../payments/link';

export type ScreenRouteParams = Page['params'];

/** What each app function understands beside its own fields. */
export type AppFunctionProps = AnyRecord & {
  nextFn?: (result?: any) => unknown;
  onFinished?: (result?: any) => unknown;
  failedFn?: (failure?: any) => unknown;
  analyticsKey?: string;
  /** Name of the app function that completes the fields. */
  GetPropsName?: string;
  ShowIndicator?: AnyRecord;
  HideIndicator?: AnyRecord;
};
