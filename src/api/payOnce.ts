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

type Rider = ReturnType<typeof GetUserId>;

interface Open<What, Fact> {
  what: What;
  before: Fact;
  openUntil: number;
  rider: Rider;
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
  /** The rider whose change is under way. Somebody waits for its end, to tell him. */
  private waitsFor: Rider | null = null;

  constructor(private readonly rule: Rule<What, Fact>) {}

  private keyOf(rider: Rider): string {
    return `OPEN_${this.rule.name}_${rider}`;
  }

  private async stored(): Promise<Open<What, Fact> | undefined> {
    const open = parseJson(await storage.read(this.keyOf(GetUserId())).catch(() => null));
    return isRecord(open) ? (open as unknown as Open<What, Fact>) : undefined;
  }

  /** Nobody waits any more. Of a rider who has left the change stays open until he is back. */
  private async leave(rider: Rider, isKnown: boolean): Promise<void> {
    if (isKnown) await storage.remove(this.keyOf(rider)).catch(() => {});
    if (this.waitsFor === rider) this.waitsFor = null;
  }

  private async follow({ what, before, openUntil, rider }: Open<What, Fact>): Promise<Found<Fact> | undefined> {
    this.waitsFor = rider;
    const { ask, isDone } = this.rule;
    const found = await findOut({
      ask: () => ask(what),
      isDone: (now) => isDone(now, before, what),
      openFor: openUntil - Date.now(),
    });
    await this.leave(rider, found !== undefined);
    return found;
  }

  /** Nobody knows yet what became of the last change. The next one has to wait for that. */
  async isOpen(): Promise<boolean> {
    return this.waitsFor === GetUserId() || (await this.stored()) !== undefined;
  }

  /**
   * What has become of a change that was open when the app was closed. Nothing where there is none, or where somebody waits
   * for it already.
   */
  async settle(): Promise<{ what: What; outcome: Outcome<undefined> } | undefined> {
    const open = await this.stored();
    if (!open || this.waitsFor === open.rider) return undefined;
    const found = await this.follow(open);
    return found && { what: open.what, outcome: outcomeFound(found) };
  }

  /** Tells what became of the change, as `change` does. While another one is open it sends nothing: that one is told. */
  async run<Answer>(
    what: What,
    send: Send<Answer>,
    later: (outcome: Outcome<Answer | undefined>) => void,
  ): Promise<Outcome<Answer | undefined>> {
    const rider = GetUserId();
    if (this.waitsFor === rider) return UNCLEAR;
    this.waitsFor = rider;
    const before = (await this.stored()) ? undefined : await this.rule.ask(what);
    // Also since then: on a slow line the rider may have pressed in another window of his browser as well.
    if (await this.stored()) {
      await this.leave(rider, false);
      return UNCLEAR;
    }
    if (before === undefined) {
      await this.leave(rider, false);
      // Without a line to ask on there is none to pay on.
      return { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } };
    }
    const open = { what, before, openUntil: Date.now() + this.rule.takes + AFTERWARDS, rider };
    await storage.write(this.keyOf(rider), JSON.stringify(open)).catch(() => {});
    const outcome = await outcomeOf(send);
    if (outcome.kind !== 'unclear' || GetUserId() !== rider) {
      await this.leave(rider, outcome.kind !== 'unclear');
      return outcome;
    }
    // A line that broke early gives no reason to wait longer than the bank may take.
    open.openUntil = Math.max(open.openUntil - AFTERWARDS, Date.now() + AFTERWARDS);
    const known = await patiently(this.follow(open), (found) => later(outcomeFound(found)));
    return known ? outcomeFound(known) : UNCLEAR;
  }
}
