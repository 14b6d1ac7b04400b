import { randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Title } from './messages';

interface Reply {
  error?: { message?: string };
  authCode?: string;
  authToken?: string;
  user?: { _id: string; firstName?: string };
  items?: (Title & { bookmarked?: boolean; lastUpdateDate?: string })[];
  listsFollowed?: { title?: string }[];
}

const ASK_MS = 700;
/** Before the service forgets the code. */
const NEW_CODE_MS = 9 * 60_000;
const ON_TV = ['Movies', 'Shows'];

/** The television's own way to the service: it signs in by a code that somebody enters on their phone. */
export class Account {
  user?: { _id: string; firstName?: string };
  /** What the screen showed when it was let in. */
  code = '';
  private token = '';
  /** Only the television knows it: whoever has it and the code gets the session. */
  private readonly secret = randomUUID();
  private stopped = false;

  constructor(
    private readonly service: string,
    private readonly name: string,
    /** Where it stays signed in while it is off. */
    private readonly file?: string,
  ) {}

  /** Shows one code after the other until somebody lets the television in. */
  async signIn(show: (code: string) => void) {
    if (await this.wake()) return;
    for (let code = '', since = 0; !this.stopped; await new Promise((next) => setTimeout(next, ASK_MS))) {
      if (Date.now() - since > NEW_CODE_MS) {
        const { authCode } = await this.ask('/api/tv/generate/authcode', {
          deviceId: this.secret,
          deviceName: this.name,
        });
        if (!authCode) continue; // the service is not there yet
        code = authCode;
        this.code = code;
        since = Date.now();
        show(code);
      }
      const { user, authToken } = await this.ask('/api/tv/authenticate', { authCode: code, deviceId: this.secret });
      if (!user || !authToken) continue;
      this.token = authToken;
      this.user = user;
      this.keep();
      return;
    }
  }

  private keep() {
    if (!this.file) return;
    mkdirSync(dirname(this.file), { recursive: true });
    const { code, token, user } = this;
    writeFileSync(this.file, JSON.stringify({ code, token, user }), { mode: 0o600 });
  }

  /** Whether it is still signed in from the last time. */
  private async wake() {
    try {
      const { code, token, user } = JSON.parse(readFileSync(this.file ?? '', 'utf8')) as Account;
      Object.assign(this, { code, token, user });
      while (!this.stopped) {
        const { items, error } = await this.ask(`/api/users/allitems/v2/${this.user?._id}`);
        if (items) return true;
        if (error) break; // the session has ended
        await new Promise((next) => setTimeout(next, ASK_MS)); // the service is not there yet
      }
    } catch {
      // it was never on
    }
    Object.assign(this, { code: '', token: '', user: undefined });
    return false;
  }

  async saves() {
    const { items } = await this.ask(`/api/users/allitems/v2/${this.user?._id}`);
    return items
      ?.filter(({ bookmarked, categories }) => bookmarked && ON_TV.includes(categories?.[0] ?? ''))
      .sort((one, other) => (other.lastUpdateDate ?? '').localeCompare(one.lastUpdateDate ?? ''));
  }

  async lists() {
    const { listsFollowed } = await this.ask('/api/users/my/lists/followed');
    return listsFollowed?.map(({ title }) => title ?? '');
  }

  stop() {
    this.stopped = true;
  }

  private async ask(path: string, body?: object): Promise<Reply> {
    const headers = {
      'content-type': 'application/json',
      ...(this.token && { authorization: `Bearer ${this.token}` }),
    };
    const method = body ? 'POST' : 'GET';
    const reply = fetch(this.service + path, { method, headers, body: body && JSON.stringify(body) });
    return reply.then((answer) => answer.json() as Promise<Reply>).catch(() => ({}));
  }
}
