import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { inFrames } from '@/core/frames';
import { identity } from '@/core/items/identity';
import { TraceHelper } from '@/core/traces/TraceHelper';
import type { Item, User } from '@/core/types';
import { startPicture } from '@/platform/startPicture';
import { CacheManager } from '@/session/cache/CacheManager';
import { FileManager } from '@/session/cache/FileManager';
import { stored } from '@/session/cache/stored';
import { session } from '@/session/session';
import { ITEM_FIELDS } from './itemFields';
import { itemFile, type PackedItems } from './itemFile';

const FIELDS_KEY = 'cachedItemFieldsForUserItems';
const RETIRED_FILE = 'items.txt';
const ITEMS_PER_STEP = 100;

const inMegabytes = (bytes: number) => Math.round((bytes / 1_048_576) * 1000) / 1000;

/** On-device cache of the user's items, so that the app only has to fetch changes at startup. */
class ItemCache {
  private cachedItemMap = new Map<string, Item>();
  /** Blocks of the file. Each is unpacked when it is first needed. */
  private packed: PackedItems[] = [];
  /**
   * Items that are saved to the file but not added to the map. They came from the server, so the app has already loaded
   * them and won't look them up here.
   */
  private onlyInFile = new Map<string, Item>();
  private hadCachedItems = false;
  private lastItemDateCached: string | null = null;
  private lastSuccessfulSaveDate: string | null = null;
  private resets = 0;
  private lastTask: Promise<unknown> = Promise.resolve();

  /**
   * Opens the file during startup, but doesn't unpack its items yet. They are unpacked in the background, or as soon as
   * one of them is needed. If the file is unreadable, all items are fetched from the server.
   */
  async setup(done: () => void) {
    const wanted = this.createCheck();
    const trace = await TraceHelper.startTrace('item_cache_fetch');
    const user = await CacheManager.getItemWithPromise<User>(Constants.USER);
    await this.enqueue(async () => {
      const file = user && (await itemFile.read(user._id));
      if (!file || !wanted()) return;
      this.hadCachedItems = true;
      this.lastItemDateCached = file.newest || null;
      this.packed = file.blocks;
    }).catch(() => {});
    void TraceHelper.stopTrace(trace);
    this.lastSuccessfulSaveDate = (await stored.date(Constants.CACHE.ITEM_CACHE_SUCCESS_DATE))?.toISOString() ?? null;
    void startPicture.hasLeft.then(() => FileManager.deleteFile(RETIRED_FILE));
    done();
  }

  hasLoaded = () => this.hadCachedItems;
  hasCachedItem = (key: string) => this.getCachedItem(key) !== null;

  getCachedItem = (key: string): Item | null => {
    if (!this.cachedItemMap.has(key)) {
      const name = JSON.stringify(key);
      const block = this.packed.find(({ keys }) => keys.includes(name));
      if (block) this.unpack(block);
    }
    return this.cachedItemMap.get(key) ?? null;
  };

  getAllCachedItems = () => {
    Array.from(this.unpackInSteps());
    return Array.from(this.cachedItemMap.values());
  };

  /**
   * Yields all cached items in steps of about 100, which take a few milliseconds each. Ends early if the file is
   * corrupt.
   */
  *unpackInSteps(): Generator<Item[]> {
    const { packed } = this;
    const unpacked = Array.from(this.cachedItemMap.values());
    for (let at = 0; at < unpacked.length; at += ITEMS_PER_STEP) yield unpacked.slice(at, at + ITEMS_PER_STEP);
    for (const block of packed) {
      yield this.unpack(block);
      if (!this.hadCachedItems) return;
    }
    if (this.packed === packed) this.packed = [];
  }

  getItemFieldsToFetch = () => ITEM_FIELDS.join(',');
  markFetchedItemFields = () => CacheManager.setItem(FIELDS_KEY, this.getItemFieldsToFetch());
  hasItemFieldsChanged = async () =>
    (await CacheManager.getItemWithPromise(FIELDS_KEY)) !== this.getItemFieldsToFetch();

  /** Adds items from the server to the map without writing the file. */
  loadSessionItemsIntoMap(items: Item[]) {
    for (const item of items) {
      const { lastUpdateDate } = item;
      if (lastUpdateDate && lastUpdateDate > (this.lastItemDateCached ?? '')) this.lastItemDateCached = lastUpdateDate;
      const key = identity.getItemKey(item);
      const cached = this.getCachedItem(key) ?? this.onlyInFile.get(key);
      this.cachedItemMap.set(key, cached ? merge(cached, item) : item);
      this.onlyInFile.delete(key);
    }
  }

  /** Resolves to the start date for fetching changes, or to null if all items have to be fetched. */
  async getLastItemCacheDate(): Promise<string | null> {
    if ((await CacheManager.getItemWithPromise(Constants.FULL_ITEMS_LOAD_FLAG)) !== true) return null;
    const { lastItemDateCached: item, lastSuccessfulSaveDate: save } = this;
    return item && save && save > item ? save : item;
  }

  /**
   * Merges items into the file. `asOf` is when the request was sent: the next fetch starts from there. Resolves to true
   * if the write succeeded.
   */
  updateItemCacheWithItems(items: Item[], asOf = new Date().toISOString()): Promise<boolean> {
    const wanted = this.createCheck();
    return this.enqueue(async () => wanted() && this.save(items, asOf, wanted));
  }

  /** Clears the cache immediately and deletes the file once a running write has stopped. */
  reset() {
    this.resets++;
    this.forget();
    void this.enqueue(() => itemFile.remove());
  }

  private forget() {
    this.cachedItemMap = new Map();
    this.packed = [];
    this.onlyInFile = new Map();
    this.hadCachedItems = false;
    this.lastItemDateCached = null;
  }

  /** Unpacks a block and adds its items to the map. If it is corrupt, empties the cache as if there were no file. */
  private unpack(block: PackedItems): Item[] {
    try {
      const items = block.unpack();
      for (const item of items) {
        const key = identity.getItemKey(item);
        if (!this.cachedItemMap.has(key)) this.cachedItemMap.set(key, item);
      }
      return items;
    } catch {
      this.forget();
      return [];
    }
  }

  private async save(items: Item[], asOf: string, wanted: () => boolean) {
    const trace = await TraceHelper.startTrace('item_cache_save', {}, { numItems: items.length });
    const began = Date.now();
    try {
      await this.addToFile(items, wanted);
      await itemFile.write(session.userId, new Map([...this.cachedItemMap, ...this.onlyInFile]), wanted);
      const seconds = (Date.now() - began) / 1000;
      const size = inMegabytes(await itemFile.size());
      if (!wanted()) return false;
      if (size) TraceHelper.addTraceMetrics(trace, { cacheSize: size });
      TraceHelper.addTraceAttributes(trace, { hadError: false });
      track('Successfully Saved Item Cache', {
        'Time to Cache': seconds,
        'Number of Items': items.length,
        'File Size': size,
      });
      CacheManager.setItem(Constants.CACHE.ITEM_CACHE_SUCCESS_DATE, asOf);
      return true;
    } catch (error) {
      if (!wanted()) return false;
      TraceHelper.addTraceAttributes(trace, { hadError: true });
      track('Error Saving Item Cache', { 'Number of Items': items.length, Error: error });
      return false;
    } finally {
      void TraceHelper.stopTrace(trace);
    }
  }

  private async addToFile(items: Item[], wanted: () => boolean) {
    const pause = inFrames();
    for (const _ of this.unpackInSteps()) await pause();
    for (const [index, item] of items.entries()) {
      if (index % ITEMS_PER_STEP === 0) await pause();
      if (!wanted()) return;
      const key = identity.getItemKey(item);
      const cached = this.cachedItemMap.get(key) ?? this.onlyInFile.get(key);
      if (cached) merge(cached, item);
      else this.onlyInFile.set(key, { ...item });
    }
  }

  private createCheck() {
    const { resets } = this;
    return () => resets === this.resets;
  }

  private enqueue<T>(work: () => Promise<T>): Promise<T> {
    const turn = this.lastTask.then(work);
    this.lastTask = turn.catch(() => {});
    return turn;
  }
}

const merge = (held: Item, item: Item): Item => Object.assign(held, identity.cleanFetchedItem({ ...item }, held));

export const ItemCacheHelper = new ItemCache();
