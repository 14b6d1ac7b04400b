import type { Item, User } from '@/core/types';
import { CacheManager } from './cache/CacheManager';
import { session } from './session';

export interface Draft {
  text: string;
  /** The address of a photo that goes with it. */
  image?: string | null;
  /** The title that it is about. */
  item?: Item;
  /** Whom the user has picked to be named in it. */
  people?: User[];
}

/** The people of a draft, and one more. */
export const withPerson = ({ people = [] }: Draft, { _id, handle }: User) => [...people, { _id, handle }];

/** Hears how a draft has changed; nothing when its text has arrived. */
type Watcher = (draft?: Draft) => void;

const KEY = 'drafts';
/** The oldest go first. */
const MOST = 50;
const PAUSE_MS = 300;

/**
 * What the user has begun to write, by what it is for. It is there again when a field has closed at a careless touch,
 * when the service has refused it, and when the app was ended meanwhile. It goes with the session.
 */
class Drafts {
  private texts = new Map<string, Draft>();
  private epoch = session.epoch;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly watchers = new Map<Watcher, string>();

  of = (key: string) => this.own().get(key);

  keep = (key: string, draft: Draft) => {
    const texts = this.own();
    texts.delete(key);
    if (draft.text || draft.image || draft.item) texts.set(key, draft);
    if (texts.size > MOST) texts.delete(Array.from(texts.keys())[0]!);
    this.save();
    this.tell(key, draft);
  };

  drop = (key: string) => {
    // At once: the app may end in the next moment, and what has arrived would be offered again.
    if (this.own().delete(key)) this.write();
    this.tell(key);
  };

  /** A text has reached the service though its composer has gone: it is no longer a draft. */
  arrived(body = '') {
    const isIn = ({ text }: Draft) => !!text.trim() && body.includes(JSON.stringify(text.trim()).slice(1, -1));
    for (const [key, draft] of Array.from(this.own())) if (isIn(draft)) this.drop(key);
  }

  /** For a field that may have been opened anew while its photo or text was on its way. Gives the way to stop. */
  watch(key: string, hear: Watcher) {
    this.watchers.set(hear, key);
    return () => void this.watchers.delete(hear);
  }

  /** Reads what the last run left. What was written since counts more. */
  async restore() {
    const sameSession = session.watch();
    const kept = await CacheManager.getItemWithPromise<Record<string, Draft>>(KEY);
    if (!sameSession()) return;
    const texts = this.own();
    for (const [key, draft] of Object.entries(kept ?? {})) if (!texts.has(key)) texts.set(key, draft);
  }

  private tell(key: string, draft?: Draft) {
    for (const [hear, place] of Array.from(this.watchers)) if (place === key) hear(draft);
  }

  private own() {
    if (this.epoch !== session.epoch) this.texts = new Map();
    this.epoch = session.epoch;
    return this.texts;
  }

  private save() {
    const sameSession = session.watch();
    clearTimeout(this.timer);
    this.timer = setTimeout(() => sameSession() && this.write(), PAUSE_MS);
  }

  private write() {
    clearTimeout(this.timer);
    CacheManager.setItem(KEY, Object.fromEntries(this.texts));
  }
}

export const drafts = new Drafts();
