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

const POLL_INTERVAL_MS = 700;
/** Must be shorter than the lifetime of a code on the service. */
const CODE_LIFETIME_MS = 9 * 60_000;
const TV_CATEGORIES = ['Movies', 'Shows'];

/** The television's account. The television signs in with a code that the user enters on their phone. */
export class Account {
  user?: { _id: string; firstName?: string };
  code = '';
  private token = '';
  /** Known only to the television and the service. Together with the code, it gives access to the session. */
  private readonly secret = randomUUID();
  private stopped = false;

  constructor(
    private readonly service: string,
    private readonly name: string,
    /** File that stores the session while the television is off. */
    private readonly file?: string,
  ) {}

  /**
   * Restores the session. If there is none, displays a new code whenever the previous one expires, until the user has
   * signed the television in.
   */
  async signIn(show: (code: string) => void) {
    if (await this.restoreSession()) return;
    for (let code = '', since = 0; !this.stopped; await new Promise((next) => setTimeout(next, POLL_INTERVAL_MS))) {
      if (Date.now() - since > CODE_LIFETIME_MS) {
        const { authCode } = await this.ask('/api/tv/generate/authcode', {
          deviceId: this.secret,
          deviceName: this.name,
        });
        if (!authCode) continue; // the service isn't running yet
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

  /** Restores the stored session. Returns whether it is still valid. */
  private async restoreSession() {
    try {
      const { code, token, user } = JSON.parse(readFileSync(this.file ?? '', 'utf8')) as Account;
      Object.assign(this, { code, token, user });
      while (!this.stopped) {
        const { items, error } = await this.ask(`/api/users/allitems/v2/${this.user?._id}`);
        if (items) return true;
        if (error) break; // the session has ended
        await new Promise((next) => setTimeout(next, POLL_INTERVAL_MS)); // the service isn't running yet
      }
    } catch {
      // there is no stored session
    }
    Object.assign(this, { code: '', token: '', user: undefined });
    return false;
  }

  async saves() {
    const { items } = await this.ask(`/api/users/allitems/v2/${this.user?._id}`);
    return items
      ?.filter(({ bookmarked, categories }) => bookmarked && TV_CATEGORIES.includes(categories?.[0] ?? ''))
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
