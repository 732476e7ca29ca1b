/**
 * Changes that cost money. What is open is written down before its request goes out and struck out with its outcome, so an
 * app that was closed meanwhile asks on, and nobody pays twice because an answer was lost.
 */
import { GetUserId } from '../foundation/user/store';
import { isRecord, parseJson } from '../foundation/values';
import { storage } from '../platform/storage';
import { ERROR_CODE } from './errors';
import { findOut } from './findOut';
import { outcomeOf, type Answering, type Outcome } from './outcome';

interface Open<What, Fact> {
  what: What;
  before: Fact;
  openUntil: number;
  rider: ReturnType<typeof GetUserId>;
}

interface Rule<What, Fact> {
  /** Under this name an open change is kept; there is one at a time. */
  name: string;
  /** Asks how things stand, in a form that can be kept as JSON. Gives nothing when nobody answered. */
  ask: (what: What) => Promise<Fact | undefined>;
  /** Compared with what was asked right before the change, never with what the app had in store. */
  isDone: (now: Fact, before: Fact, what: What) => boolean;
  /** For so many milliseconds the service may be at work on the request: its time limit. */
  takes: number;
}

export class PayOnce<What, Fact> {
  /** What is being asked about; a second caller waits for the same answer. */
  private asking: Promise<{ what: What; isDone: boolean } | undefined> | undefined;

  constructor(private readonly rule: Rule<What, Fact>) {}

  private get key(): string {
    return `OPEN_${this.rule.name}`;
  }

  private async read(): Promise<Open<What, Fact> | undefined> {
    const open = parseJson(await storage.read(this.key).catch(() => null));
    return isRecord(open) && open.rider === GetUserId() ? (open as unknown as Open<What, Fact>) : undefined;
  }

  private async askAbout({ what, before, openUntil }: Open<What, Fact>): Promise<boolean | undefined> {
    const { ask, isDone } = this.rule;
    const found = await findOut({ ask: () => ask(what), isDone: (now) => isDone(now, before, what), openUntil });
    // Of a rider who has left it stays open until he is back.
    if (found) await storage.remove(this.key).catch(() => {});
    return found?.isDone;
  }

  /** What has become of an earlier change that is still open, maybe since before a restart. Nothing when there is none. */
  settle(): Promise<{ what: What; isDone: boolean } | undefined> {
    this.asking ??= (async () => {
      const open = await this.read();
      const isDone = open && (await this.askAbout(open));
      return isDone === undefined ? undefined : { what: open!.what, isDone };
    })().finally(() => {
      this.asking = undefined;
    });
    return this.asking;
  }

  /**
   * Sends the change and waits until it is known what became of it. `done` without an answer: the answer was lost, and the
   * service has told since that the work is done. `unclear` is left only when the login has ended. Call `settle` before.
   */
  async run<Answer>(
    what: What,
    send: (answering: Answering<Answer>) => Promise<unknown>,
    onUnclear?: () => void,
  ): Promise<Outcome<Answer | undefined>> {
    const before = await this.rule.ask(what);
    // Without a line to ask on there is none to pay on.
    if (before === undefined) return { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } };
    const open = { what, before, openUntil: Date.now() + this.rule.takes, rider: GetUserId() };
    await storage.write(this.key, JSON.stringify(open)).catch(() => {});
    const outcome = await outcomeOf(send);
    if (outcome.kind !== 'unclear') {
      await storage.remove(this.key).catch(() => {});
      return outcome;
    }
    onUnclear?.();
    const isDone = await this.askAbout(open);
    if (isDone === undefined) return outcome;
    return isDone ? { kind: 'done', answer: undefined } : { kind: 'refused', failure: outcome.failure };
  }
}
