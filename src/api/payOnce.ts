/**
 * Changes that cost money. What is open is written down before its request goes out and struck out with its outcome, so an
 * app that was closed meanwhile asks on, and nobody pays twice because an answer was lost.
 */
import { GetUserId } from '../foundation/user/store';
import { isRecord, parseJson } from '../foundation/values';
import { storage } from '../platform/storage';
import { AFTERWARDS, outcomeFound, UNCLEAR, type Send } from './certain';
import { ERROR_CODE } from './errors';
import { findOut, patiently, type Found } from './findOut';
import { outcomeOf, type Outcome } from './outcome';

interface Open<What, Fact> {
  what: What;
  before: Fact;
  openUntil: number;
  rider: ReturnType<typeof GetUserId>;
}

interface Rule<What, Fact> {
  /** Under this name an open change is kept; each rider has one at a time. */
  name: string;
  /** Asks how things stand, in a form that can be kept as JSON. Gives nothing when nobody answered. */
  ask: (what: What) => Promise<Fact | undefined>;
  /** Compared with what was asked right before the change, never with what the app had in store. */
  isDone: (now: Fact, before: Fact, what: What) => boolean;
  /** For so many milliseconds the service may be at work on the request: its time limit. */
  takes: number;
}

export class PayOnce<What, Fact> {
  /** Somebody waits for its end and tells the rider. */
  private waitedFor: Open<What, Fact> | undefined;

  constructor(private readonly rule: Rule<What, Fact>) {}

  private keyOf(rider: Open<What, Fact>['rider']): string {
    return `OPEN_${this.rule.name}_${rider}`;
  }

  private async read(): Promise<Open<What, Fact> | undefined> {
    const rider = GetUserId();
    if (this.waitedFor?.rider === rider) return this.waitedFor;
    const open = parseJson(await storage.read(this.keyOf(rider)).catch(() => null));
    return isRecord(open) ? (open as unknown as Open<What, Fact>) : undefined;
  }

  /** Nobody waits any more. Of a rider who has left the change stays open until he is back. */
  private async leave(open: Open<What, Fact>, isKnown: boolean): Promise<void> {
    if (isKnown) await storage.remove(this.keyOf(open.rider)).catch(() => {});
    if (this.waitedFor === open) this.waitedFor = undefined;
  }

  private async follow(open: Open<What, Fact>): Promise<Found<Fact> | undefined> {
    this.waitedFor = open;
    const { ask, isDone } = this.rule;
    const { what, before, openUntil } = open;
    const found = await findOut({ ask: () => ask(what), isDone: (now) => isDone(now, before, what), openUntil });
    await this.leave(open, found !== undefined);
    return found;
  }

  /** Nobody knows yet what became of the last change. The next one has to wait for that. */
  async isOpen(): Promise<boolean> {
    return (await this.read()) !== undefined;
  }

  /**
   * What has become of a change that was open when the app was closed. Nothing where there is none, or where somebody waits
   * for it already.
   */
  async settle(): Promise<{ what: What; outcome: Outcome<undefined> } | undefined> {
    const open = await this.read();
    if (!open || this.waitedFor?.rider === open.rider) return undefined;
    const found = await this.follow(open);
    return found && { what: open.what, outcome: outcomeFound(found) };
  }

  /** Tells what became of the change, as `change` does. While another one is open, it tells the end of that one. */
  async run<Answer>(
    what: What,
    send: Send<Answer>,
    later: (outcome: Outcome<Answer | undefined>, what: What) => void,
  ): Promise<Outcome<Answer | undefined>> {
    if (await this.isOpen()) {
      void this.settle().then((settled) => settled && later(settled.outcome, settled.what));
      return UNCLEAR;
    }
    const before = await this.rule.ask(what);
    // Without a line to ask on there is none to pay on.
    if (before === undefined) return { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } };
    const openUntil = Date.now() + this.rule.takes + AFTERWARDS;
    const open = { what, before, openUntil, rider: GetUserId() };
    this.waitedFor = open;
    await storage.write(this.keyOf(open.rider), JSON.stringify(open)).catch(() => {});
    const outcome = await outcomeOf(send);
    if (outcome.kind !== 'unclear' || GetUserId() !== open.rider) {
      await this.leave(open, outcome.kind !== 'unclear');
      return outcome;
    }
    // A line that broke early gives no reason to wait longer than the bank may take.
    open.openUntil = Math.max(open.openUntil - AFTERWARDS, Date.now() + AFTERWARDS);
    const known = await patiently(this.follow(open), (found) => later(outcomeFound(found), what));
    return known ? outcomeFound(known) : UNCLEAR;
  }
}
