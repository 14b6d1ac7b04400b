import { randomBytes } from 'node:crypto';

const MAX_TICKETS = 10_000;

/** Maps random codes to values. Web pages get such a code instead of the session token. */
export class Tickets<T> {
  private readonly given = new Map<string, { value: T; ends: number }>();

  constructor(private readonly lastsMs = Infinity) {}

  issue(value: T) {
    const code = randomBytes(18).toString('hex');
    if (this.given.size >= MAX_TICKETS) this.given.delete([...this.given.keys()][0] ?? '');
    this.given.set(code, { value, ends: Date.now() + this.lastsMs });
    return code;
  }

  find(code: string): T | undefined {
    const ticket = this.given.get(code);
    return ticket && ticket.ends > Date.now() ? ticket.value : undefined;
  }
}

/** Codes that identify the user on the page for importing books. A code also becomes invalid when its session ends. */
export const loginCodes = new Tickets<string>(15 * 60_000);
