import { deviceStore } from './deviceStore';

/** When a stored value expires, as an ISO date. Without a date, it never expires. */
export interface ExpiryToken {
  expireDate?: string | null;
}

/** Storage key of the tokens. Bulk removals must not delete it. */
export const TOKEN_MAP_KEY = 'cacheManagerTokenMapKey';

/** An invalid date counts as expired. */
export const isCurrent = ({ expireDate }: ExpiryToken) => !expireDate || Date.now() <= Date.parse(expireDate);

const isEntry = (entry: unknown): entry is [string, ExpiryToken] =>
  Array.isArray(entry) && typeof entry[0] === 'string' && !!entry[1];

const parse = (text: string | null) => ((text ? JSON.parse(text) : []) as unknown[]).filter(isEntry);

function parseSafely(text: string | null) {
  try {
    return parse(text);
  } catch {
    return [];
  }
}

/** The expiry tokens of all keys, held in memory. Every change is saved. */
export class ExpiryTokens {
  private tokens = new Map<string, ExpiryToken>();
  /**
   * Removals made before the stored tokens were loaded. Applied after loading, so that removed tokens don't come back.
   */
  private removed: ((key: string) => boolean)[] | null = [];
  /** Resolves when the stored tokens are loaded: to null, or to the error if loading failed. */
  readonly loaded = this.load().then(
    () => null,
    (failure: unknown) => failure,
  );

  get(key: string) {
    return this.tokens.get(key);
  }

  set(key: string, token: ExpiryToken) {
    this.tokens.set(key, token);
    this.save((stored) => stored.set(key, token));
  }

  remove(test: (key: string) => boolean) {
    this.removed?.push(test);
    const found = Array.from(this.tokens.keys()).filter(test);
    for (const key of found) this.tokens.delete(key);
    if (found.length) this.save((stored) => found.forEach((key) => stored.delete(key)));
  }

  private async load() {
    const stored = parse(await deviceStore.read(TOKEN_MAP_KEY));
    const gone = stored.filter(([key]) => this.removed?.some((test) => test(key)));
    const current = stored.filter((entry) => !gone.includes(entry));
    this.tokens = new Map([...current, ...this.tokens]);
    this.removed = null;
    const old = gone.map(([key]) => key).filter((key) => !this.tokens.has(key));
    if (old.length) this.save((tokens) => old.forEach((key) => tokens.delete(key)));
  }

  /** Edits the stored tokens instead of replacing them, because other browser tabs have stored theirs. */
  private save(edit: (stored: Map<string, ExpiryToken>) => void) {
    const change = (text: string | null) => {
      const stored = new Map(parseSafely(text));
      edit(stored);
      return JSON.stringify(Array.from(stored));
    };
    deviceStore.update(TOKEN_MAP_KEY, change).catch(() => {});
  }
}
