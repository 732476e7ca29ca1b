import { guarded } from '../base/attempt';

type Timer = ReturnType<typeof setTimeout>;

export type CloseOptions = { reason?: string; onClosed?: () => void; animationDuration?: number };

type ClosingSteps = {
  /** Moves the layer out of sight and calls `done` at the end. */
  fadeOut(done: () => void): void;
  /** Takes the layer away and calls `done` once it is gone. */
  remove(done: () => void): void;
  /** Tells the content's owner, once. */
  closed: () => void;
};

type Replacement = {
  open(): void;
  /** Something newer was asked for before this one showed. */
  skipped: () => void;
};

/**
 * One place on the screen that shows one thing at a time: the busy layer, the toast, the bottom sheet, the top-most
 * popup and the tooltip each have one. The latest show or hide owns the place; timers and animations that an earlier
 * one left behind no longer touch it, or they would take away what a ride operation has just put there.
 */
export class OverlaySlot {
  /** True from an accepted show until the layer has gone. */
  isOpen = false;

  private turn = 0;
  private timer: Timer | undefined;
  private closing: { finish(): void; callers: (() => void)[] } | undefined;
  private next: Replacement | undefined;

  get isClosing(): boolean {
    return this.closing !== undefined;
  }

  /** Begins a new turn and says whether it is still the latest. */
  take(): () => boolean {
    clearTimeout(this.timer);
    const turn = ++this.turn;
    return () => turn === this.turn;
  }

  open(): () => boolean {
    this.isOpen = true;
    this.closing = undefined;
    return this.take();
  }

  /** Runs `end` after a time, unless the place has changed hands by then. */
  endAfter(ms: number, end: () => void): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(end, ms);
  }

  /**
   * Closes what is open. Further closes meanwhile join the first one: its reason counts, everybody's `caller` runs.
   * With `atOnce` the rest of a running fade is skipped. With nothing open everybody is told all the same.
   */
  close(steps: ClosingSteps, caller?: () => void, atOnce = false): void {
    if (this.closing) {
      if (caller) this.closing.callers.push(caller);
      if (atOnce) this.closing.finish();
      return;
    }
    const callers = caller ? [caller] : [];
    const tell = () => {
      for (const call of [steps.closed, ...callers]) guarded('Closing of an overlay', call);
    };
    if (!this.isOpen) {
      steps.remove(tell);
      return;
    }
    const isLatest = this.take();
    let finished = false;
    const closing = {
      callers,
      finish: () => {
        if (finished) return;
        finished = true;
        if (this.closing === closing) this.closing = undefined;
        if (!isLatest()) {
          tell();
          return;
        }
        this.isOpen = false;
        steps.remove(tell);
      },
    };
    this.closing = closing;
    steps.fadeOut(closing.finish);
  }

  /**
   * Shows something as soon as what is open has closed. Of several that wait, only the last one shows.
   */
  replace(next: Replacement, close: (done: () => void) => void): void {
    const waiting = this.next;
    this.next = next;
    guarded('Closing of an overlay', waiting?.skipped);
    if (waiting) return;
    close(() => {
      const latest = this.next;
      this.next = undefined;
      latest?.open();
    });
  }

  /** Forgets what waits for its turn. */
  dropNext(): void {
    const waiting = this.next;
    this.next = undefined;
    guarded('Closing of an overlay', waiting?.skipped);
  }
}
