/** How a remote picture is asked for right now. */
export type Attempt = { ending: '' | '.png'; retries: number };

export const FIRST_ATTEMPT: Attempt = { ending: '', retries: 0 };

/** Time between a failure and the next request. */
export const RETRY_AFTER = 2000;

/**
 * What follows a failure: some pictures exist only under their name with ".png", so the address changes each time.
 * Nothing once `reloadCount` retries have failed.
 */
export function attemptAfterFailure({ ending, retries }: Attempt, reloadCount: number): Attempt | undefined {
  if (retries >= reloadCount) return undefined;
  return { ending: ending === '' ? '.png' : '', retries: retries + 1 };
}
