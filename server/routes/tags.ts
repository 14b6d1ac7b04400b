import { catalogue } from '../catalogue/catalogue';
import { idFor } from '../data/ids';
import { withMember } from '../data/withMember';
import { me } from '../http/Call';
import type { Routes } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';

const tagOf = (name: string) => ({ _id: idFor('tag', name), name });

/** A genre as a hashtag: "Science Fiction" is science_fiction. */
export const asTag = (genre: string) =>
  genre
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/ (&|and) | /g, '_');

const names = () =>
  [...new Set(catalogue.in().flatMap((item) => item.tags.map(asTag)))].filter((name) => /^\w{1,25}$/.test(name)).sort();

/** The tag that somebody means by "#outer_space" or "Outer space". */
export const typedTag = (typed = '') => asTag(typed.replace(/^\s*#/, '').trim());

/** The tags that begin with the text. */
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

/** Hashtags. */
export const tags = family({
  'GET searchHashtagsPath': ({ query }) => ({ results: allTags(query.q) }),
  // Two quote marks ask for what is trending.
  'GET autocompleteHashtagPath': ({ query }) => ({
    results: query.q === '""' ? TRENDING.map(tagOf) : allTags(query.q).slice(0, 10),
  }),
  'POST followHashtagPath': follow(true),
  'POST unfollowHashtagPath': follow(false),
  'GET getUserTagsPath': (call) => ({ hashtags: (me(call).followedTags ?? []).map(tagOf) }),
});
