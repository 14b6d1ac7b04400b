import { HashtagHelper } from '@/core/HashtagHelper';
import type { Done, Hashtag } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { field } from './callbacks';
import { request, type ReplyCallback } from './CoreService';
import { route } from './route';

/** Search value that returns the trending hashtags. */
const TRENDING = '""';

const isNamed = (tag: Hashtag | null): tag is Hashtag => !!tag?.name && typeof tag.name === 'string';

const validResults =
  (done: Done<Hashtag[]>): ReplyCallback<{ results: (Hashtag | null)[] }> =>
  ({ error, results }) =>
    done(error, Array.isArray(results) ? results.filter(isNamed) : []);

function change(key: 'followHashtagPath' | 'unfollowHashtagPath', tag: Hashtag, isIn: boolean, done?: Done<unknown>) {
  const hashtag = HashtagHelper.cleanHashtag(tag.name);
  if (!HashtagHelper.isValidHashtag(hashtag)) return;
  UserManager.changeTag<unknown>(
    tag,
    isIn,
    (callback) => request.post(route(key, { hashtag }), {}, field('result', callback)),
    done,
  );
}

export const HashtagService = {
  /** Doesn't call back if the text can't be a hashtag. */
  search(text: string, done: Done<Hashtag[]>) {
    if (!HashtagHelper.isValidHashtag(text)) return;
    const searchValue = HashtagHelper.cleanHashtag(text);
    request.get(route('searchHashtagsPath', { searchValue }), validResults(done));
  },

  autocomplete(text: string, done: Done<Hashtag[]>) {
    const searchValue = HashtagHelper.cleanHashtagWithPound(text);
    request.get(route('autocompleteHashtagPath', { searchValue }), validResults(done));
  },

  getTrendingHashtags(done: Done<Hashtag[]>) {
    request.get(route('autocompleteHashtagPath', { searchValue: TRENDING }), validResults(done));
  },

  follow(hashtag: Hashtag, done?: Done<unknown>) {
    change('followHashtagPath', hashtag, true, done);
  },

  unfollow(hashtag: Hashtag, done?: Done<unknown>) {
    change('unfollowHashtagPath', hashtag, false, done);
  },

  /** Doesn't call back if the user is signed out. */
  getUserTags(done: Done<Hashtag[]>) {
    if (session.signedIn) request.get(route('getUserTagsPath', { userId: session.userId }), field('hashtags', done));
  },
};
