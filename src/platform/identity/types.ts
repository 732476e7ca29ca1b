export type IdentityStart = { sdkToken: string; workflowRunId?: string; applicant_id?: string };

export type IdentityError = { code: string; message: string };

/** The identity-verification vendor's own screens. `identity` of this folder. */
export interface Identity {
  /** Resolves when the rider has finished; rejects with an `IdentityError`, also when the rider left. */
  start(data: IdentityStart): Promise<void>;
}
