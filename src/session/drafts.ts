import type { Item, List, User } from '@/core/types';
import { CacheManager } from './cache/CacheManager';
import { session } from './session';

export interface Draft {
  text: string;
  /** URL of the attached photo. */
  image?: string | null;
  item?: Item;
  /** Users picked from the mention suggestions. */
  people?: User[];
  /** Set if the user doesn't want an answer from Vesk, the built-in assistant. */
  withoutVesk?: boolean;
  /** ISO date on which a new event starts. */
  date?: string;
  /** Featured speakers of a new event. */
  speakers?: readonly User[];
  /** Items that the user has selected, such as those for a new event. */
  items?: Item[];
  /** The rest of a new list, whose title is `text`. */
  list?: Pick<List, 'description' | 'isPrivate' | 'mentions'> & { items: Item[] };
}

/** Whether the user has picked anything for the text, such as an item or the speakers of an event. */
export const hasPicked = ({ item, items, speakers }: Draft) => !!(item || items?.length || speakers?.length);

export const withPerson = ({ people = [] }: Draft, { _id, handle }: User) => [...people, { _id, handle }];

/**
 * Returns the texts in a request. Leaves out those of items, because a list that the user is writing may have the same
 * title as an item that they have saved.
 */
const textsIn = (value: unknown): string[] => {
  if (typeof value === 'string') return [value.trim()];
  if (!value || typeof value !== 'object' || Array.isArray(value)) return [];
  return Object.entries(value).flatMap(([name, member]) => (name === 'item' ? [] : textsIn(member)));
};

/** Called with the draft when it changes, and without arguments when it is discarded. */
type Watcher = (draft?: Draft) => void;

const KEY = 'drafts';
/** When there are more, the oldest are deleted. */
const MAX_DRAFTS = 50;
const SAVE_DELAY_MS = 300;

/**
 * Drafts of unsent text. The key identifies what the text is for, such as a reply to a certain comment. Drafts survive
 * closing the field, a failed request and an app restart, and are deleted on sign-out.
 */
class Drafts {
  private texts = new Map<string, Draft>();
  /** Keys of drafts that have changed since the last write. */
  private changed = new Set<string>();
  private writeCount = 0;
  private epoch = session.epoch;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly watchers = new Map<Watcher, string>();

  get = (key: string) => this.current().get(key);

  save = (key: string, draft: Draft) => {
    const texts = this.current();
    texts.delete(key);
    if (draft.text || draft.image || hasPicked(draft) || draft.list) texts.set(key, draft);
    this.changed.add(key);
    this.scheduleWrite();
    this.notify(key, draft);
  };

  discard = (key: string) => {
    // Write immediately: if the app closed before a delayed write, text that was already sent would come back as a
    // draft.
    if (this.current().delete(key)) {
      this.changed.add(key);
      this.write();
    }
    this.notify(key);
  };

  /**
   * Discards the drafts whose text was part of a request. Call when the server has accepted a request from an earlier
   * run of the app.
   */
  discardSent(body?: string) {
    const sent = new Set(body && textsIn(JSON.parse(body)));
    for (const [key, { text }] of Array.from(this.current()))
      if (text.trim() && sent.has(text.trim())) this.discard(key);
  }

  /**
   * Subscribes to a draft. A text field needs this because its draft can change without any typing, for example when a
   * photo has finished uploading. Returns the unsubscribe function.
   */
  watch(key: string, listener: Watcher) {
    this.watchers.set(listener, key);
    return () => void this.watchers.delete(listener);
  }

  /**
   * Loads the stored drafts, including those from other browser tabs. Changes that aren't stored yet take precedence.
   */
  async restore() {
    const isSameSession = session.createCheck();
    const { writeCount } = this;
    const stored = await CacheManager.getItemWithPromise<Record<string, Draft>>(KEY);
    if (!isSameSession()) return;
    if (writeCount !== this.writeCount) return void (await this.restore());
    if (!stored) return;
    const texts = this.current();
    const unsaved = Array.from(texts).filter(([key]) => this.changed.has(key));
    const others = Object.entries(stored).filter(([key]) => !this.changed.has(key));
    this.texts = new Map([...others, ...unsaved]);
  }

  store() {
    this.current();
    this.write();
    return KEY;
  }

  removeStored = () => CacheManager.removeItem(KEY);

  private notify(key: string, draft?: Draft) {
    for (const [listener, place] of Array.from(this.watchers)) if (place === key) listener(draft);
  }

  private current() {
    if (this.epoch !== session.epoch) {
      this.texts = new Map();
      this.changed.clear();
    }
    this.epoch = session.epoch;
    return this.texts;
  }

  private scheduleWrite() {
    clearTimeout(this.timer);
    this.timer = setTimeout(
      session.unlessEnded(() => this.write()),
      SAVE_DELAY_MS,
    );
  }

  private write() {
    this.writeCount++;
    clearTimeout(this.timer);
    const edits = Array.from(this.changed, (key) => [key, this.texts.get(key)] as const);
    this.changed.clear();
    CacheManager.editItem<Record<string, Draft>>(KEY, (stored) => {
      const texts = new Map(Object.entries(stored ?? {}));
      for (const [key, draft] of edits) {
        texts.delete(key);
        if (draft) texts.set(key, draft);
      }
      return Object.fromEntries(Array.from(texts).slice(-MAX_DRAFTS));
    });
  }
}

export const drafts = new Drafts();
