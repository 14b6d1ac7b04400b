import { _isComputingDerivation, comparer, createAtom, type IAtom, runInAction } from 'mobx';
import { KINDS } from '@/core/constants/kinds';
import type { Done } from '@/core/types';
import { oneByOne } from '@/session/oneByOne';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
import { lookAgain, type LookAgain } from './lookAgain';
import { tellRefusal } from './tellRefusal';

/** What a record looks like from now on: fields, or what becomes of those that are known by then. */
export type Edit<R> = Partial<R> | ((known: R) => Partial<R>);

/** Sends a change, starting from what the service knows by then. */
export type Send<R, T> = (done: Done<T>, known: R) => void;

/** Ends the wait for the service: what was shown is kept, or taken back. */
export type Settle = (isKept: boolean) => void;

export interface Change<R, T> {
  /** Seen at once. A function is asked again whenever something newer comes in, so that counts and lists stay right. */
  show: Edit<R>;
  /** One request, or several that follow each other. What is left of them when the session ends is never sent. */
  send: Send<R, T> | Send<R, T>[];
  /** What `showing` gave for other records that show the same change. */
  also?: Settle[];
  /** What the answer says of the record. Without it, what was shown is what there is. */
  answer?(result: T): Partial<R> | null | undefined;
  /** Whoever asks for it tells the user about a refusal. */
  isToldByCaller?: boolean;
}

type Fields = Record<PropertyKey, unknown>;

const isSame = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && typeof other === 'object' && comparer.structural(one, other));

/**
 * One record that the app holds. `record` is what everybody else gets: it reads and writes like the plain one, tells
 * observers of changes to it, and stays the same object. It has one observable for all its fields, made when something
 * first observes it; with one for each field ten thousand items would take 180 MB instead of 10.
 */
export class Entry<R extends object> implements ProxyHandler<R> {
  /** Counts the user's changes of all records that the service has answered. */
  static changes = 0;
  readonly record: R;
  /** The number of this record's last one. */
  changedAt = 0;
  private atom?: IAtom;
  /** What the service knows, while changes of the user are on their way to it. */
  private settled?: R;
  private waiting: { edit: Edit<R> }[] = [];
  private inTurn?: ReturnType<typeof oneByOne>;

  constructor(
    readonly key: string,
    readonly raw: R,
    /** Asks the service for the record, when nobody knows what has become of a change. */
    private readonly look: () => LookAgain<R> | undefined = () => undefined,
  ) {
    this.record = new Proxy(raw, this);
  }

  /** The record without the changes that the service has yet to hear of. */
  get known(): R {
    return this.settled ?? this.raw;
  }

  get isWaiting() {
    return this.waiting.length > 0;
  }

  /** Takes in what the service says. What the user has changed since stays on top. */
  hear(fields: Partial<R>) {
    if (!this.settled) return this.write(fields);
    Object.assign(this.settled, fields);
    this.draw(this.settled);
  }

  /** Shows a change before the service has heard of it. */
  expect(edit: Edit<R>): Settle {
    const settled = (this.settled ??= { ...this.raw });
    const change = { edit };
    this.waiting.push(change);
    this.draw(settled);
    return (isKept) => {
      this.waiting = this.waiting.filter((other) => other !== change);
      this.changedAt = ++Entry.changes;
      if (isKept) apply(edit, settled);
      this.draw(settled);
      if (!this.isWaiting) this.settled = undefined;
    };
  }

  /** Shows what the user does at once, sends it after the earlier changes, and takes it back when it is refused. */
  change<T>({ show, send, also = [], answer, isToldByCaller }: Change<R, T>, done?: Done<T>) {
    const sameSession = session.watch();
    const settle = this.expect(show);
    const steps = [send].flat();
    const drop = () => done?.({ code: KINDS.IGNORE_RESULT });

    const end = (next: () => void, error?: Parameters<Done<T>>[0], result?: T | null) => {
      try {
        if (!sameSession()) return drop();
        const news = !error && result && answer?.(result);
        if (news) this.hear(news);
        settle(!error && !answer);
        for (const settleOther of also) settleOther(!error);
        if (error && unanswered.isDoubtful(error)) lookAgain(this.record, this.look());
        if (error && !isToldByCaller) tellRefusal(error);
        done?.(error, result);
      } finally {
        next();
      }
    };
    const step = (index: number, next: () => void) =>
      unanswered.lasting(() =>
        steps[index]!((error, result) => {
          if (error || index === steps.length - 1 || !sameSession()) end(next, error, result);
          else step(index + 1, next);
        }, this.known),
      );

    this.inTurn ??= oneByOne();
    this.inTurn(this.key, (next) => step(0, next), drop);
  }

  // What a proxy does when its record is read or written.

  get(raw: R, name: PropertyKey) {
    this.observed();
    return (raw as Fields)[name];
  }

  has(raw: R, name: PropertyKey) {
    this.observed();
    return name in raw;
  }

  ownKeys(raw: R) {
    this.observed();
    return Reflect.ownKeys(raw);
  }

  set(_raw: R, name: PropertyKey, value: unknown) {
    if (this.settled) (this.settled as Fields)[name] = value;
    this.write({ [name]: value } as Partial<R>);
    return true;
  }

  deleteProperty(raw: R, name: PropertyKey) {
    return this.set(raw, name, undefined);
  }

  /** Hears which fields have changed, in the same action. */
  protected onWrite(_names: string[]) {}

  private observed() {
    if (!_isComputingDerivation()) return;
    this.atom ??= createAtom('record');
    this.atom.reportObserved();
  }

  /** Shows what is known with the user's changes on top, in their order. */
  private draw(settled: R) {
    const shown = { ...settled };
    for (const { edit } of this.waiting) apply(edit, shown);
    for (const name of Object.keys(this.raw)) {
      if (!(name in shown)) (shown as Fields)[name] = undefined;
    }
    this.write(shown);
  }

  private write(fields: Partial<R>) {
    const raw = this.raw as Fields;
    const changed = Object.entries(fields).filter(([name, value]) => !isSame(raw[name], value));
    if (!changed.length) return;
    runInAction(() => {
      for (const [name, value] of changed) raw[name] = value;
      this.onWrite(changed.map(([name]) => name));
      this.atom?.reportChanged();
    });
  }
}

const apply = <R extends object>(edit: Edit<R>, to: R) =>
  Object.assign(to, typeof edit === 'function' ? edit(to) : edit);
