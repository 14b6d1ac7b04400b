import { catalog } from '../catalog/catalog';
import { idFor } from '../data/ids';
import { withMember } from '../data/withMember';
import { me } from '../http/Call';
import type { Routes } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';

const tagOf = (name: string) => ({ _id: idFor('tag', name), name });

/** Returns the hashtag of a genre, such as "science_fiction" for "Science Fiction". */
export const asTag = (genre: string) =>
  genre
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/ (&|and) | /g, '_');

const names = () =>
  [...new Set(catalog.in().flatMap((item) => item.tags.map(asTag)))].filter((name) => /^\w{1,25}$/.test(name)).sort();

/** Returns the hashtag for a typed text, such as "#outer_space" or "Outer space". */
export const typedTag = (typed = '') => asTag(typed.replace(/^\s*#/, '').trim());

export const allTags = (typed = '') =>
  names()
    .filter((name) => name.startsWith(typedTag(typed)))
    .map(tagOf);

const follow =
  (on: boolean): NonNullable<Routes['POST followHashtagPath']> =>
  (call) => {
    const name = call.params.hashtag ?? '';
    if (!/^\w{1,25}$/.test(name)) throw new Problem('That is not a hashtag.');
    const user = me(call);
    user.followedTags = withMember(user.followedTags ?? [], name, on);
    return { result: tagOf(name) };
  };

const TRENDING = ['science_fiction', 'whodunit', 'anime', 'true_crime', 'romantic_comedy', 'memoirs', 'tearjerkers'];

export const tags = family({
  'GET searchHashtagsPath': ({ query }) => ({ results: allTags(query.q) }),
  // The app sends two quotation marks to get trending tags.
  'GET autocompleteHashtagPath': ({ query }) => ({
    results: query.q === '""' ? TRENDING.map(tagOf) : allTags(query.q).slice(0, 10),
  }),
  'POST followHashtagPath': follow(true),
  'POST unfollowHashtagPath': follow(false),
  'GET getUserTagsPath': (call) => ({ hashtags: (me(call).followedTags ?? []).map(tagOf) }),
});
