import { HashtagHelper } from '@/core/HashtagHelper';
import type { Done, Hashtag } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { field } from './answers';
import { request, type Answer } from './CoreService';
import { route } from './route';

/** The server's sign for "what is trending" in place of a text. */
const TRENDING = '""';

const isNamed = (tag: Hashtag | null): tag is Hashtag => !!tag?.name && typeof tag.name === 'string';

const answerResults =
  (done: Done<Hashtag[]>): Answer<{ results: (Hashtag | null)[] }> =>
  ({ error, results }) =>
    done(error, Array.isArray(results) ? results.filter(isNamed) : []);

/** Shows at once. Does nothing with an invalid name. */
function change(key: 'followHashtagPath' | 'unfollowHashtagPath', tag: Hashtag, isIn: boolean, done?: Done<unknown>) {
  const hashtag = HashtagHelper.cleanHashtag(tag.name);
  if (!HashtagHelper.isValidHashtag(hashtag)) return;
  UserManager.changeTag<unknown>(
    tag,
    isIn,
    (answer) => request.post(route(key, { hashtag }), {}, field('result', answer)),
    done,
  );
}

/** Finding hashtags and following them. */
export const HashtagService = {
  /** A text that can't be a hashtag is not looked for, and gets no answer. */
  search(text: string, done: Done<Hashtag[]>) {
    if (!HashtagHelper.isValidHashtag(text)) return;
    const searchValue = HashtagHelper.cleanHashtag(text);
    request.get(route('searchHashtagsPath', { searchValue }), answerResults(done));
  },

  autocomplete(text: string, done: Done<Hashtag[]>) {
    const searchValue = HashtagHelper.cleanHashtagWithPound(text);
    request.get(route('autocompleteHashtagPath', { searchValue }), answerResults(done));
  },

  getTrendingHashtags(done: Done<Hashtag[]>) {
    request.get(route('autocompleteHashtagPath', { searchValue: TRENDING }), answerResults(done));
  },

  follow(hashtag: Hashtag, done?: Done<unknown>) {
    change('followHashtagPath', hashtag, true, done);
  },

  unfollow(hashtag: Hashtag, done?: Done<unknown>) {
    change('unfollowHashtagPath', hashtag, false, done);
  },

  /** The tags that the signed-in user follows; no answer when nobody is signed in. */
  getUserTags(done: Done<Hashtag[]>) {
    if (session.signedIn) request.get(route('getUserTagsPath', { userId: session.userId }), field('hashtags', done));
  },
};
