import type { Ask, Comment, Item, List, Suggestion, User } from './types';

type Tagged = { hashtags?: string[] };

/** Records whose hashtags are suggested, in this order, before the user has typed any letters. */
interface Sources {
  list?: List | null;
  ask?: Ask | null;
  item?: Item | null;
  comment?: Comment | null;
  suggestion?: Suggestion | null;
  user?: User | null;
}

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Hashtags are stored without "#". */
export const HashtagHelper = {
  isValidHashtag: (value: unknown): value is string => typeof value === 'string' && /^[A-Za-z0-9_]{1,25}$/.test(value),
  cleanHashtag: trimmed,
  cleanHashtagWithPound: (value: unknown) => trimmed(value).replace(/^#/, ''),

  /** Returns the words that begin with "#", including attached punctuation. */
  parseTextForTagTracking: (text: string) => text.split(' ').filter((word) => word.startsWith('#')),

  getSourceObjects: ({ list, ask, item, comment, suggestion, user }: Sources): object[] =>
    [list, ask, item, comment, suggestion, user].filter((source) => source !== null && source !== undefined),

  getCurrentTags: ({ sourceObjects }: { sourceObjects?: object[] | null }) =>
    Array.isArray(sourceObjects)
      ? sourceObjects.flatMap((source) => ((source as Tagged).hashtags ?? []).map((name) => ({ name })))
      : [],
};
