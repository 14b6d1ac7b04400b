import { Problem } from '../http/Problem';

/** Counts failed tries by name and refuses more than a few within a while. */
export class Tries {
  private readonly failed = new Map<string, number[]>();

  constructor(
    private readonly most: number,
    private readonly withinMs: number,
  ) {}

  private recent(name: string) {
    return (this.failed.get(name) ?? []).filter((time) => time > Date.now() - this.withinMs);
  }

  check(name: string) {
    if (this.recent(name).length >= this.most) throw new Problem('Too many tries. Please wait a few minutes.');
  }

  fail(name: string) {
    this.failed.set(name, [...this.recent(name), Date.now()]);
  }

  /** Counts a try before its end is known, or many sent at once would all get through. `clear` takes it back. */
  begin(name: string) {
    this.check(name);
    this.fail(name);
  }

  clear(name: string) {
    this.failed.delete(name);
  }
}
