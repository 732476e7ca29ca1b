/**
 * Changes that cost money. What is open is written down before its request goes out and struck out with its outcome, so an
 * app that was closed meanwhile asks on, and nobody pays twice because an answer was lost.
 */
import { GetUserId } from '../foundation/user/store';
import { isRecord, parseJson } from '../foundation/values';
import { storage } from '../platform/storage';
import { AFTERWARDS, certainOutcome, LOST, patiently, type Send } from './certain';
import { ERROR_CODE } from './errors';
import { findOut } from './findOut';
import type { Outcome } from './outcome';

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

  private async end(open: Open<What, Fact>): Promise<void> {
    await storage.remove(this.keyOf(open.rider)).catch(() => {});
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
    if (!open || this.waitedFor) return undefined;
    this.waitedFor = open;
    const { ask, isDone } = this.rule;
    const { what, before, openUntil } = open;
    const found = await findOut({ ask: () => ask(what), isDone: (now) => isDone(now, before, what), openUntil });
    // Of a rider who has left it stays open until he is back.
    if (found) await this.end(open);
    this.waitedFor = undefined;
    if (!found) return undefined;
    return { what, outcome: found.isDone ? { kind: 'done', answer: undefined } : { kind: 'refused', failure: LOST } };
  }

  /** Tells what became of the change, as `change` does. Ask `isOpen` before. */
  run<Answer>(
    what: What,
    send: Send<Answer>,
    later: (outcome: Outcome<Answer | undefined>) => void,
  ): Promise<Outcome<Answer | undefined>> {
    return patiently((onUnclear) => this.pay(what, send, onUnclear), later);
  }

  private async pay<Answer>(
    what: What,
    send: Send<Answer>,
    onUnclear: () => void,
  ): Promise<Outcome<Answer | undefined>> {
    const { ask, isDone, takes } = this.rule;
    const before = await ask(what);
    // Without a line to ask on there is none to pay on.
    if (before === undefined) return { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } };
    const open = { what, before, openUntil: Date.now() + takes + AFTERWARDS, rider: GetUserId() };
    this.waitedFor = open;
    await storage.write(this.keyOf(open.rider), JSON.stringify(open)).catch(() => {});
    const question = { ask: () => ask(what), isDone: (now: Fact) => isDone(now, before, what), takes };
    const outcome = await certainOutcome(send, question, onUnclear);
    if (outcome.kind !== 'unclear') await this.end(open);
    this.waitedFor = undefined;
    return outcome;
  }
}
