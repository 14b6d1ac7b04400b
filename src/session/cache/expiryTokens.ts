import { deviceStore } from './deviceStore';

/** Says until when a stored value counts: an ISO date-time text. Without one it counts for ever. */
export interface ExpiryToken {
  expireDate?: string | null;
}

/** The key of the stored tokens. Bulk removals keep it. */
export const TOKEN_MAP_KEY = 'cacheManagerTokenMapKey';

/** A date that can't be read counts as past. */
export const isCurrent = ({ expireDate }: ExpiryToken) => !expireDate || Date.now() <= Date.parse(expireDate);

const isEntry = (entry: unknown): entry is [string, ExpiryToken] =>
  Array.isArray(entry) && typeof entry[0] === 'string' && !!entry[1];

/** The expiry tokens of all keys, in memory and in the store. */
export class ExpiryTokens {
  private tokens = new Map<string, ExpiryToken>();
  /** What was removed before the stored tokens had been read, and so must not come back with them. */
  private removed: ((key: string) => boolean)[] | null = [];
  /** Settles when the stored tokens have been read, with the failure if they could not be. */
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
