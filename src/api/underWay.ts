/** What an equal request, sent before and still under way, means for a new one. */

type Running<T> = { answer?: Promise<T>; ended?: Promise<void> };

/** The answer to come, and whether another call had asked for it before. */
export type Sending<T> = { answer: Promise<T>; joined: boolean };

/**
 * A read joins an equal one that is under way and gets its answer. An equal write does not go out before the first has ended,
 * however long that takes, so that two presses never pay twice.
 */
export class RequestsUnderWay<T> {
  private readonly running = new Map<string, Running<T>>();

  read(key: string, start: () => Promise<T>): Sending<T> {
    const known = this.running.get(key)?.answer;
    if (known) return { answer: known, joined: true };
    const mark: Running<T> = {};
    this.running.set(key, mark);
    mark.answer = start().finally(() => this.remove(key, mark));
    return { answer: mark.answer, joined: false };
  }

  /** For a write that does not go out there is no answer, only the end of the one that is in its way. */
  write(key: string, start: () => Promise<T>): Sending<T> | { answer?: undefined; ended: Promise<void> } {
    const known = this.running.get(key);
    if (known) return { ended: known.ended ?? Promise.resolve() };
    const mark: Running<T> = {};
    this.running.set(key, mark);
    const answer = start().finally(() => {
      this.remove(key, mark);
      // Also after a failure: the service may have done the work all the same.
      this.forgetReads();
    });
    mark.ended = answer.then(
      () => {},
      () => {},
    );
    return { answer, joined: false };
  }

  get hasWrites(): boolean {
    return Array.from(this.running.values()).some(({ ended }) => ended !== undefined);
  }

  /** Equal requests are sent again from now on. Whoever waits for an answer keeps it. */
  forgetAll(): void {
    this.running.clear();
  }

  /** They may tell of the time before a write, so nobody new joins them. */
  forgetReads(): void {
    for (const [key, { answer }] of this.running) {
      if (answer) this.running.delete(key);
    }
  }

  private remove(key: string, mark: Running<T>): void {
    if (this.running.get(key) === mark) this.running.delete(key);
  }
}
