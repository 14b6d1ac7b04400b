import { _isComputingDerivation, comparer, createAtom, type IAtom, runInAction } from 'mobx';

/** What a record looks like from now on: fields, or what becomes of those that are known by then. */
export type Edit<R> = Partial<R> | ((known: R) => Partial<R>);

type Fields = Record<PropertyKey, unknown>;

const isSame = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && typeof other === 'object' && comparer.structural(one, other));

/**
 * One record that the app holds. `record` is what everybody else gets: it reads and writes like the plain one, tells
 * observers of changes to it, and stays the same object. It has one observable for all its fields, made when something
 * first observes it; with one for each field ten thousand items would take 180 MB instead of 10.
 */
export class Entry<R extends object> implements ProxyHandler<R> {
  readonly record: R;
  private atom?: IAtom;
  /** What the service knows, while changes of the user are on their way to it. */
  private settled?: R;
  private waiting: { edit: Edit<R> }[] = [];

  constructor(
    readonly key: string,
    readonly raw: R,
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

  /** Shows a change before the service has heard of it. The result ends the wait: the change is kept, or taken back. */
  expect(edit: Edit<R>) {
    const settled = (this.settled ??= { ...this.raw });
    const change = { edit };
    this.waiting.push(change);
    this.draw(settled);
    return (isKept: boolean) => {
      this.waiting = this.waiting.filter((other) => other !== change);
      if (isKept) apply(edit, settled);
      this.draw(settled);
      if (!this.isWaiting) this.settled = undefined;
    };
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
