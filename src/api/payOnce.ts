/**
 * Changes that cost money. Each is written down before its request goes out, together with its outcome in the end, so that an
 * app that was closed meanwhile asks on and tells the rider, and nobody pays twice because an answer was lost or a second
 * window was open.
 */
import { onceOnScreen } from '../foundation/appState';
import { thisMoment, timeLeft, type Moment } from '../foundation/steadyClock';
import { LONGEST_WRITE, Sleep, withinTime } from '../foundation/timing';
import { GetUserId } from '../foundation/user/store';
import { isRecord, parseJson } from '../foundation/values';
import { storage } from '../platform/storage';
import { AFTERWARDS } from './agreed';
import { LOST, outcomeFound, UNCLEAR, unlessDone, type Send } from './certain';
import { ERROR_CODE } from './errors';
import { askAnew, findOut, patiently, type Question } from './findOut';
import { outcomeOf, type Outcome } from './outcome';

type Rider = ReturnType<typeof GetUserId>;

interface Payment<What, Fact> {
  id: number;
  rider: Rider;
  what: What;
  /** When it was begun, later when its request went out. */
  since: Moment;
  /** How things stood right before. While that is missing, no request has gone out. */
  before?: Fact;
  outcome?: Outcome<undefined>;
  /** The rider has yet to hear of the outcome. */
  isNews?: boolean;
}

interface Rule<What, Fact> {
  /** Under this name the last change is kept; each rider has one at a time. */
  name: string;
  /** Asks how things stand, in a form that can be kept as JSON. Gives nothing when nobody answered. */
  ask: (what: What) => Promise<Fact | undefined>;
  /** Compared with what was asked right before the change, never with what the app had in store. */
  isDone: (now: Fact, before: Fact, what: What) => boolean;
  /** For so many milliseconds the service may be at work on the request: its time limit. */
  takes: number;
  /** Hears how a change ended that nobody here has begun: the app was closed meanwhile, or it was another window's. */
  ended: (outcome: Outcome<undefined>, what: What) => void;
}

/** The question before a payment has its answer by then, or none: afterwards another window may make one of its own. */
const LONGEST_QUESTION = 20_000;
/** Between two looks at what another window has written down. */
const LOOK_PAUSE = 1000;

/** Of one that has only been begun nobody need ask anything, and its window may have been closed. */
const isOpen = (payment: Payment<unknown, unknown> | undefined): boolean =>
  payment !== undefined &&
  !payment.outcome &&
  (payment.before !== undefined || timeLeft(payment.since, LONGEST_QUESTION) > 0);

const paymentIn = <What, Fact>(text: string | null | undefined): Payment<What, Fact> | undefined => {
  const payment = parseJson(text);
  return isRecord(payment) ? (payment as unknown as Payment<What, Fact>) : undefined;
};

export class PayOnce<What, Fact> {
  /** The rider whose change is under way. Somebody waits for its end, to tell him. */
  private waitsFor: Rider | null = null;
  /** The change that has ended since the last one was begun here. */
  private news?: Payment<What, Fact>;

  constructor(private readonly rule: Rule<What, Fact>) {}

  private keyOf(rider: Rider): string {
    return `OPEN_${this.rule.name}_${rider}`;
  }

  private async last(): Promise<Payment<What, Fact> | undefined> {
    return paymentIn(await withinTime(storage.read(this.keyOf(GetUserId())), LONGEST_WRITE, null));
  }

  /**
   * Writes down how far a payment is, unless another one is open, and tells which of the two. Looking and writing are one
   * step, also between the windows of a browser. A device that cannot store holds nobody up, and what it stores too late is
   * how things stand by then.
   */
  private async save(payment: Payment<What, Fact>): Promise<boolean> {
    const key = this.keyOf(payment.rider);
    let isFree = true;
    const written = storage.exchange(key, (stored) => {
      const last = paymentIn(stored);
      isFree = last?.id === payment.id || !isOpen(last);
      // Another window may have told it.
      if (last?.id === payment.id && last.outcome) payment.isNews &&= last.isNews;
      return isFree ? JSON.stringify(payment) : (stored ?? '');
    });
    await withinTime(written, LONGEST_WRITE, undefined);
    return isFree;
  }

  private leave(rider: Rider): void {
    if (this.waitsFor === rider) this.waitsFor = null;
  }

  private async end<Answer>(payment: Payment<What, Fact>, outcome: Outcome<Answer>): Promise<Outcome<Answer>> {
    payment.outcome = outcome.kind === 'done' ? { kind: 'done', answer: undefined } : outcome;
    payment.isNews = true;
    this.news = payment;
    await this.save(payment);
    this.leave(payment.rider);
    return outcome;
  }

  /**
   * Shows what became of a change, once the rider is back. The system may end the app before, and then its next run tells him.
   */
  tell({ kind }: Outcome<unknown>, show: () => void): void {
    onceOnScreen(() => {
      const { news } = this;
      // By now it is known, and told by whoever has heard of it.
      if (kind === 'unclear' && news) return;
      if (news?.isNews) {
        news.isNews = false;
        void this.save(news);
      }
      show();
    });
  }

  /** Writes down how things stand, and gives an outcome where nothing is to be sent. */
  private async prepare(payment: Payment<What, Fact>): Promise<Outcome<undefined> | undefined> {
    // Before the question, which may take long: the rider may press in another window meanwhile.
    if (!(await this.save(payment))) return UNCLEAR;
    const { what, rider } = payment;
    const asked = askAnew(() => this.rule.ask(what));
    const before = await withinTime(asked, timeLeft(payment.since, LONGEST_QUESTION), undefined);
    if (before !== undefined) {
      // Such as a debt that he has paid on another phone.
      if (this.rule.isDone(before, before, what)) return { kind: 'done', answer: undefined };
      Object.assign(payment, { before, since: thisMoment() });
      if (!(await this.save(payment))) return UNCLEAR;
    }
    // What one rider buys must not go out with the login of the next.
    if (GetUserId() !== rider) return { kind: 'unclear', failure: { errCode: ERROR_CODE.NOT_LOGGED_IN } };
    // Without a line to ask on there is none to pay on.
    return before === undefined
      ? { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } }
      : undefined;
  }

  private question({ what, before }: Payment<What, Fact>): Question<Fact> {
    return {
      ask: () => this.rule.ask(what),
      isDone: (now) => this.rule.isDone(now, before as Fact, what),
    };
  }

  /** Of a rider who has left the change stays open until he is back. */
  private async follow(payment: Payment<What, Fact>, openFor: number): Promise<Outcome<undefined> | undefined> {
    const found = await findOut({ ...this.question(payment), openFor });
    if (found) await this.end(payment, outcomeFound(found));
    else this.leave(payment.rider);
    return payment.outcome;
  }

  /** Nobody knows yet what became of the last change. The next one has to wait for that. */
  async isOpen(): Promise<boolean> {
    return this.waitsFor === GetUserId() || isOpen(await this.last());
  }

  /**
   * Asks on about a change that was open when the app was closed, or that another window has begun, and has the rider told.
   * Does nothing where there is none, or where somebody waits for it already.
   */
  async settle(): Promise<void> {
    const rider = GetUserId();
    let payment = await this.last();
    if (!payment || this.waitsFor === rider || payment.id === this.news?.id) return;
    if (!isOpen(payment) && !payment.isNews) return;
    this.waitsFor = rider;
    this.news = undefined;
    const { id } = payment;
    while (payment?.id === id && payment.before === undefined && isOpen(payment)) {
      await Sleep(LOOK_PAUSE);
      payment = await this.last();
    }
    if (payment?.id === id && !payment.outcome) {
      const openFor = timeLeft(payment.since, this.rule.takes + AFTERWARDS);
      if (payment.before !== undefined) await this.follow(payment, openFor);
      // Nobody has sent it.
      else await this.end(payment, { kind: 'refused', failure: LOST });
    } else this.leave(rider);
    if (payment?.id !== id || !payment.outcome) return;
    this.news = payment;
    this.rule.ended(payment.outcome, payment.what);
  }

  /**
   * Gives what became of the change, as `change` does. While another one is open it sends nothing and tells nothing later:
   * that one is told by whoever has begun it, or by `settle`.
   */
  async run<Answer>(
    what: What,
    send: Send<Answer>,
    later: (outcome: Outcome<Answer | undefined>) => void,
  ): Promise<Outcome<Answer | undefined>> {
    const rider = GetUserId();
    if (this.waitsFor === rider) return UNCLEAR;
    this.waitsFor = rider;
    this.news = undefined;
    const payment: Payment<What, Fact> = { id: Math.random(), rider, what, since: thisMoment() };
    const settled = await this.prepare(payment);
    const outcome = settled ?? (await outcomeOf(send));
    const isOwn = !settled && GetUserId() === rider;
    if (outcome.kind !== 'unclear') {
      return this.end(payment, isOwn ? await unlessDone(outcome, this.question(payment)) : outcome);
    }
    if (!isOwn) {
      // Another one is open, or the rider has left: then this one stays open until he is back.
      this.leave(rider);
      void this.settle();
      return outcome;
    }
    // A line that broke early gives no reason to wait longer than the bank may take.
    const openFor = Math.max(timeLeft(payment.since, this.rule.takes), AFTERWARDS);
    return (await patiently(this.follow(payment, openFor), later)) ?? UNCLEAR;
  }
}
