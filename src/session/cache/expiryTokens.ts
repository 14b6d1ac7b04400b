import { deviceStore } from './deviceStore';

/** When a stored value expires, as an ISO date. Without a date it never does. */
export interface ExpiryToken {
  expireDate?: string | null;
}

/** Storage key of the tokens. Bulk removals must not delete it. */
export const TOKEN_MAP_KEY = 'cacheManagerTokenMapKey';

/** An invalid date counts as expired. */
export const isCurrent = ({ expireDate }: ExpiryToken) => !expireDate || Date.now() <= Date.parse(expireDate);

const isEntry = (entry: unknown): entry is [string, ExpiryToken] =>
  Array.isArray(entry) && typeof entry[0] === 'string' && !!entry[1];

/** The expiry tokens of all keys, held in memory and saved on every change. */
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
    this.save();
  }

  remove(test: (key: string) => boolean) {
    this.removed?.push(test);
    const found = Array.from(this.tokens.keys()).filter(test);
    for (const key of found) this.tokens.delete(key);
    if (found.length) this.save();
  }

  private async load() {
    const text = await deviceStore.read(TOKEN_MAP_KEY);
    const stored = ((text ? JSON.parse(text) : []) as unknown[]).filter(isEntry);
    const current = stored.filter(([key]) => !this.removed?.some((test) => test(key)));
    this.tokens = new Map([...current, ...this.tokens]);
    this.removed = null;
    if (current.length < stored.length) this.save();
  }

  private save() {
    const text = this.loaded.then(() => JSON.stringify(Array.from(this.tokens)));
    deviceStore.write(TOKEN_MAP_KEY, text).catch(() => {});
  }
}
