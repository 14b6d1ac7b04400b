import type { User } from './types';

const DEBOUNCE_MS = 2000;
/**
 * Search results with this many users or more are ignored: the typed text is still too short to tell whom the user
 * means.
 */
const MAX_RESULTS = 10;

/** Matches mentions in text, but not the "@" in an email address or in a URL such as "https://video.example/@ann". */
export const MENTION = /@(?<![\w.-]@|(?:\/\/|\.\w+\/)\S{0,99}@)([\w.-]+)/g;

export const handlesIn = (text: string) => Array.from(text.matchAll(MENTION), ([, name = '']) => name);

/** Removes the period that ends a sentence after a mention. Handles can't end in one. */
export const withoutFullStop = (handle: string) => handle.replace(/\.+$/, '');

class Mentions {
  /** Recently found users, by id. Used for handles that were typed instead of picked. */
  recentMentionResults = new Map<string, User>();
  private timer?: ReturnType<typeof setTimeout>;

  cleanMention = (value: unknown) => (typeof value === 'string' ? value.trim().replace(/^@/, '') : '');

  /** Debounced, so that only the results of the last search before a pause are stored. */
  addResults = ({ results }: { results?: User[] | null }) => {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      if (!Array.isArray(results) || results.length >= MAX_RESULTS) return;
      for (const user of results) this.recentMentionResults.set(user._id, user);
    }, DEBOUNCE_MS);
  };

  /**
   * Returns the ids of the mentioned users, without duplicates. Picked users take precedence over recent ones. For an
   * edited text, pass its previous ids as `before`: those that can't be looked up here are kept as long as the text may
   * still mention them.
   */
  getMentions = ({ mentions, text, before }: { mentions?: User[] | null; text: string; before?: string[] }) => {
    const people = [...(mentions ?? []), ...this.recentMentionResults.values()];
    const called = (name: string) => people.find(({ handle }) => handle?.toLowerCase() === name.toLowerCase())?._id;
    const named = handlesIn(text).map((name) => called(name) ?? called(withoutFullStop(name)));
    const unknown = named.every(Boolean) ? [] : (before ?? []).filter((id) => people.every(({ _id }) => _id !== id));
    return Array.from(new Set([...named.flatMap((id) => id ?? []), ...unknown]));
  };
}

export const MentionHelper = new Mentions();
