/** What an equal request, sent before and still under way, means for a new one. */

/** A lost answer must not keep the rider from trying again. */
const RELEASE_AFTER = 10_000;

type Running<T> = { answer?: Promise<T> };

/** The answer to come, and whether another call had asked for it before. */
export type Sending<T> = { answer: Promise<T>; joined: boolean };

/**
 * A read joins an equal one that is under way and gets its answer. An equal write does not go out, at least for a while, so
 * that two presses never pay twice.
 */
export class RequestsUnderWay<T> {
  private readonly running = new Map<string, Running<T>>();
  private releaseTimer: ReturnType<typeof setTimeout> | undefined;

  read(key: string, start: () => Promise<T>): Sending<T> {
    const known = this.running.get(key)?.answer;
    if (known) return { answer: known, joined: true };
    const mark: Running<T> = {};
    this.running.set(key, mark);
    mark.answer = start().finally(() => this.remove(key, mark));
    return { answer: mark.answer, joined: false };
  }

  /** Nothing comes back when the write does not go out. */
  write(key: string, start: () => Promise<T>): Sending<T> | undefined {
    const known = this.running.get(key);
    if (known) {
      this.releaseLater(key, known);
      return undefined;
    }
    const mark: Running<T> = {};
    this.running.set(key, mark);
    const answer = start().finally(() => {
      this.remove(key, mark);
      // Also after a failure: the service may have done the work all the same.
      this.forgetReads();
    });
    return { answer, joined: false };
  }

  /** Equal requests are sent again from now on. Whoever waits for an answer keeps it. */
  forgetAll(): void {
    this.running.clear();
  }

  /** They may tell of the time before the write, so nobody new joins them. */
  private forgetReads(): void {
    for (const [key, { answer }] of this.running) {
      if (answer) this.running.delete(key);
    }
  }

  private releaseLater(key: string, mark: Running<T>): void {
    if (this.releaseTimer) return;
    this.releaseTimer = setTimeout(() => {
      // Only this one: an equal write that began since then keeps its own.
      this.remove(key, mark);
      this.releaseTimer = undefined;
    }, RELEASE_AFTER);
  }

  private remove(key: string, mark: Running<T>): void {
    if (this.running.get(key) === mark) this.running.delete(key);
  }
}
