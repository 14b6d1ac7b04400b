import { track } from '@/core/analytics';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { deviceStore } from './deviceStore';
import { ExpiryTokens, isCurrent, TOKEN_MAP_KEY, type ExpiryToken } from './expiryTokens';
import { MUST_EXPIRE, retiredKeys } from './fixedKeys';
import { hasExpectedShape } from './storedShapes';

/** Prefixes of the keys under which the first pages of the Community, Friends and Asks tabs are stored. */
const POST_KEYS = [STORAGE_KEYS.COMMUNITY_FEED, STORAGE_KEYS.FRIENDS_FEED, STORAGE_KEYS.OPEN_ASKS];

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Stores small values as JSON. Each write emits an event named after its key. */
export class KeyValueCache {
  private tokens = new ExpiryTokens();
  private _reportedError = false;

  /** Call at startup. Removes the keys of earlier versions and waits for the expiry tokens. */
  async setup(done: () => void) {
    const trace = await TraceHelper.startTrace('cache_setup');
    this.removeItems(retiredKeys());
    const failure = await this.tokens.loaded;
    if (failure) track('CacheManager Setup Error', { error: failure });
    void TraceHelper.stopTrace(trace);
    done();
  }

  /** Resolves to null if the value is missing, expired or corrupt. Never rejects. */
  async getItemWithPromise<T = unknown>(key: string): Promise<T | null> {
    try {
      const [text] = await Promise.all([deviceStore.read(key), this.tokens.loaded]);
      if (text === null) return null;
      const token = this.tokens.get(key);
      if (token && !isCurrent(token)) {
        this.removeItem(key);
        return null;
      }
      if (!token && MUST_EXPIRE.has(key)) {
        track('Found Stale Key: Missing Token', { Key: key, Token: token });
        return null;
      }
      const value = parse(text);
      return hasExpectedShape(key, value) ? (value as T) : null;
    } catch {
      return null;
    }
  }

  getItem<T = unknown>(key: string, callback: (value: T | null) => void) {
    void this.getItemWithPromise<T>(key).then(callback);
  }

  /** Stores a value. If `token` is null, any existing expiry date is kept. */
  setItemWithToken(key: string, value: unknown, token: ExpiryToken | null) {
    EventEmitterManager.emit(null, keyEvent(key), value);
    if (token) this.tokens.set(key, token);
    void this.report(deviceStore.write(key, JSON.stringify(value) ?? 'null'));
  }

  setItem(key: string, value: unknown) {
    this.setItemWithToken(key, value, null);
  }

  /** Edits a stored value instead of replacing it, to keep changes made in other browser tabs. */
  editItem<T>(key: string, edit: (stored: T | null) => T) {
    const change = (text: string | null) => {
      const stored = text === null ? null : parse(text);
      const value = edit(hasExpectedShape(key, stored) ? (stored as T) : null);
      EventEmitterManager.emit(null, keyEvent(key), value);
      return JSON.stringify(value);
    };
    void this.report(deviceStore.update(key, change));
  }

  getEndOfDayToken(): { expireDate: string } {
    const end = new Date();
    end.setHours(23, 59, 59);
    return { expireDate: end.toISOString() };
  }

  removeItem(key: string) {
    this.removeItems([key]);
  }

  removeItems(keys: string[]) {
    this.tokens.remove((key) => keys.includes(key));
    deviceStore.remove(keys).catch(() => {});
  }

  /** A key that ends in `*` keeps all keys with that prefix. */
  async removeAllItemsExcept(keys: string[]) {
    const kept = new Set([...keys, TOKEN_MAP_KEY]);
    const prefixes = keys.flatMap((key) => (key.endsWith('*') ? key.slice(0, -1) : []));
    await this.removeWhere((key) => !kept.has(key) && !prefixes.some((prefix) => key.startsWith(prefix)));
  }

  async clearFeedCache() {
    await this.removeWhere((key) => key === STORAGE_KEYS.FEED || key.startsWith(STORAGE_KEYS.DISCOVER_FEED));
  }

  /** Removes the cached posts and rows of cards, which may contain something that the user has hidden or deleted. */
  async clearPostCache() {
    await this.removeWhere(
      (key) => key.includes('/api/feed/discovery/') || POST_KEYS.some((start) => key.startsWith(start)),
    );
  }

  getAllCacheKeys(): Promise<string[]> {
    return deviceStore.keys();
  }

  private async removeWhere(test: (key: string) => boolean) {
    this.tokens.remove(test);
    await deviceStore.removeWhere(test).catch(() => {});
  }

  private async report(write: Promise<void>) {
    try {
      await write;
    } catch (error) {
      if (this._reportedError) return;
      this._reportedError = true;
      track('CacheManager Error', { error });
    }
  }
}
