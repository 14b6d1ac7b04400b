import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { nextFrame } from '@/core/frames';
import { identity } from '@/core/items/identity';
import { TraceHelper } from '@/core/traces/TraceHelper';
import type { Item, User } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { FileManager } from '@/session/cache/FileManager';
import { stored } from '@/session/cache/stored';
import { NOBODY, session } from '@/session/session';
import { ITEM_FIELDS } from './itemFields';
import { itemFile } from './itemFile';

const FIELDS_KEY = 'cachedItemFieldsForUserItems';
const RETIRED_FILE = 'items.txt';
const ITEMS_PER_FRAME = 100;

const inMegabytes = (bytes: number) => Math.round((bytes / 1_048_576) * 1000) / 1000;

/** The user's own items as the device keeps them, so that a start asks the server only for what has changed. */
class ItemCache {
  private cachedItemMap = new Map<string, Item>();
  /** Records that came into the file in this run. Whoever asked for the write has them already. */
  private onlyInFile = new Map<string, Item>();
  private hadCachedItems = false;
  private lastItemDateCached: string | null = null;
  private lastSuccessfulSaveDate: string | null = null;
  private resets = 0;
  private lastTurn: Promise<unknown> = Promise.resolve();

  /** A step of the start: reads the file. One that can't be read counts as none, and the server sends everything. */
  async setup(done: () => void) {
    const wanted = this.watch();
    const trace = await TraceHelper.startTrace('item_cache_fetch');
    const user = await CacheManager.getItemWithPromise<User>(Constants.USER);
    await this.inTurn(async () => {
      const records = await itemFile.read(user?._id ?? NOBODY._id);
      if (!records || !wanted()) return;
      this.hadCachedItems = true;
      this.loadSessionItemsIntoMap(records);
    }).catch(() => {});
    void TraceHelper.stopTrace(trace);
    this.lastSuccessfulSaveDate = (await stored.date(Constants.CACHE.ITEM_CACHE_SUCCESS_DATE))?.toISOString() ?? null;
    void FileManager.deleteFile(RETIRED_FILE);
    done();
  }

  hasLoaded = () => this.hadCachedItems;
  hasCachedItem = (key: string) => this.cachedItemMap.has(key);
  getCachedItem = (key: string) => this.cachedItemMap.get(key) ?? null;
  getAllCachedItems = () => Array.from(this.cachedItemMap.values());

  getItemFieldsToFetch = () => ITEM_FIELDS.join(',');
  markFetchedItemFields = () => CacheManager.setItem(FIELDS_KEY, this.getItemFieldsToFetch());
  hasItemFieldsChanged = async () =>
    (await CacheManager.getItemWithPromise(FIELDS_KEY)) !== this.getItemFieldsToFetch();

  /** Takes in what the server has sent, without writing the file. */
  loadSessionItemsIntoMap(items: Item[]) {
    for (const item of items) {
      const { lastUpdateDate } = item;
      if (lastUpdateDate && lastUpdateDate > (this.lastItemDateCached ?? '')) this.lastItemDateCached = lastUpdateDate;
      const key = identity.getItemKey(item);
      const held = this.cachedItemMap.get(key) ?? this.onlyInFile.get(key);
      this.cachedItemMap.set(key, held ? merge(held, item) : item);
      this.onlyInFile.delete(key);
    }
  }

  /** From when on the server is to send changes. Null asks for everything. */
  async getLastItemCacheDate(): Promise<string | null> {
    if ((await CacheManager.getItemWithPromise(Constants.FULL_ITEMS_LOAD_FLAG)) !== true) return null;
    const { lastItemDateCached: item, lastSuccessfulSaveDate: save } = this;
    return item && save && save > item ? save : item;
  }

  /**
   * Adds what the server has sent to the file. `asOf` is the time at which the server was asked: changes after it
   * have yet to come. Tells whether the file holds them now.
   */
  updateItemCacheWithItems(items: Item[], asOf = new Date().toISOString()): Promise<boolean> {
    const wanted = this.watch();
    return this.inTurn(async () => wanted() && this.save(items, asOf, wanted));
  }

  /** Forgets everything at once; the file goes as soon as a running write has stopped. */
  reset() {
    this.resets++;
    this.cachedItemMap = new Map();
    this.onlyInFile = new Map();
    this.hadCachedItems = false;
    this.lastItemDateCached = null;
    void this.inTurn(() => itemFile.remove());
  }

  private async save(items: Item[], asOf: string, wanted: () => boolean) {
    const trace = await TraceHelper.startTrace('item_cache_save', {}, { numItems: items.length });
    const began = Date.now();
    try {
      await this.addToFile(items, wanted);
      await itemFile.write(session.userId, [...this.cachedItemMap.values(), ...this.onlyInFile.values()], wanted);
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
    for (const [index, item] of items.entries()) {
      if (index % ITEMS_PER_FRAME === 0) await nextFrame();
      if (!wanted()) return;
      const key = identity.getItemKey(item);
      const held = this.cachedItemMap.get(key) ?? this.onlyInFile.get(key);
      if (held) merge(held, item);
      else this.onlyInFile.set(key, { ...item });
    }
  }

  private watch() {
    const { resets } = this;
    return () => resets === this.resets;
  }

  /** Reads, writes and deletions of the file follow each other. */
  private inTurn<T>(work: () => Promise<T>): Promise<T> {
    const turn = this.lastTurn.then(work);
    this.lastTurn = turn.catch(() => {});
    return turn;
  }
}

const merge = (held: Item, item: Item): Item => Object.assign(held, identity.cleanFetchedItem({ ...item }, held));

export const ItemCacheHelper = new ItemCache();
