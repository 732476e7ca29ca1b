import type { ApiError } from '../../api/errors';
import type { AnyRecord } from '../../foundation/values';

/** What the service tells of a code that it has sent. */
export type VerifyCodeData = AnyRecord & {
  certify_code_count?: number | null;
  remaining_count?: number;
  expire_second?: number | null;
  contact_info?: string;
};

export type DeliverCode = (answer: VerifyCodeData) => void;

/** A complete code, handed to the owner of the page. */
export type VerifyRequest = {
  verifyCode: string;
  /** The same, ready to be sent. */
  params: { certify_code: string };
  /** Tells the rider, and lets him type again. */
  failed: (failure?: ApiError) => void;
};
