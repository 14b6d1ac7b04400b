import type { User } from './types';

const QUIET_MS = 2000;
/** A longer list comes from a text so short that it says little about whom the user means. */
const MOST_RESULTS = 10;

/** Mentions in a text. The "@" in "https://video.example/@ann" is a part of the URL. */
export const MENTION = /@(?<!(?:\/\/|\.\w+\/)\S{0,99}@)([\w.-]+)/g;

/** The handles after each "@" of a text, but not in an email address. */
export const handlesIn = (text: string) =>
  Array.from(text.matchAll(MENTION)).flatMap(({ 1: name = '', index }) =>
    /[\w.-]/.test(text.charAt(index - 1)) ? [] : name,
  );

/** Handles may contain dots, so the dot that ends a sentence looks like a part of the last one. */
export const withoutFullStop = (handle: string) => handle.replace(/\.+$/, '');

/** Turns the "@" words of a text into the people whom they name. */
class Mentions {
  /** People whom a search found lately, by id, for those who are typed instead of picked. */
  recentMentionResults = new Map<string, User>();
  private timer?: ReturnType<typeof setTimeout>;

  cleanMention = (value: unknown) => (typeof value === 'string' ? value.trim().replace(/^@/, '') : '');

  /** Remembers the last results of a burst of searches, once the user pauses. */
  addResults = ({ results }: { results?: User[] | null }) => {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      if (!Array.isArray(results) || results.length >= MOST_RESULTS) return;
      for (const user of results) this.recentMentionResults.set(user._id, user);
    }, QUIET_MS);
  };

  /**
   * The ids of the people named in a text, each once. Those whom the user picked go before remembered ones. An edited
   * text brings the ids that it had `before`: nobody whom it may still name is forgotten because they aren't known here.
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
