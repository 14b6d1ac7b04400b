import { randomBytes } from 'node:crypto';

const MOST = 10_000;

/** Codes by which a page of the service knows who has opened it. It never sees the session's token. */
export class Tickets<T> {
  private readonly given = new Map<string, { value: T; ends: number }>();

  constructor(private readonly lastsMs = Infinity) {}

  issue(value: T) {
    const code = randomBytes(18).toString('hex');
    if (this.given.size >= MOST) this.given.delete([...this.given.keys()][0] ?? '');
    this.given.set(code, { value, ends: Date.now() + this.lastsMs });
    return code;
  }

  find(code: string): T | undefined {
    const ticket = this.given.get(code);
    return ticket && ticket.ends > Date.now() ? ticket.value : undefined;
  }
}

/** By these the web pages know which user comes from the app, as long as the session lasts whose token each stands for. */
export const loginCodes = new Tickets<string>(15 * 60_000);
