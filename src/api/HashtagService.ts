import { HashtagHelper } from '@/core/HashtagHelper';
import type { Done, Hashtag } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { field } from './answers';
import { type Answer, CoreService } from './CoreService';
import { route } from './route';

/** The server's sign for "what is trending" in place of a text. */
const TRENDING = '""';

const answerResults =
  (done: Done<Hashtag[]>): Answer<{ results: Hashtag[] }> =>
  ({ error, results }) =>
    done(error, results ?? []);

/** Finding hashtags and following them. */
class Hashtags extends CoreService {
  /** A text that can't be a hashtag is not looked for, and gets no answer. */
  search(text: string, done: Done<Hashtag[]>) {
    if (!HashtagHelper.isValidHashtag(text)) return;
    const searchValue = HashtagHelper.cleanHashtag(text);
    this.get(route('searchHashtagsPath', { searchValue }), answerResults(done));
  }

  autocomplete(text: string, done: Done<Hashtag[]>) {
    const searchValue = HashtagHelper.cleanHashtagWithPound(text);
    this.get(route('autocompleteHashtagPath', { searchValue }), answerResults(done));
  }

  getTrendingHashtags(done: Done<Hashtag[]>) {
    this.get(route('autocompleteHashtagPath', { searchValue: TRENDING }), answerResults(done));
  }

  follow(hashtag: Hashtag, done?: Done<unknown>) {
    this.change('followHashtagPath', hashtag, true, done);
  }

  unfollow(hashtag: Hashtag, done?: Done<unknown>) {
    this.change('unfollowHashtagPath', hashtag, false, done);
  }

  /** The tags that the signed-in user follows; no answer when nobody is signed in. */
  getUserTags(done: Done<Hashtag[]>) {
    if (session.signedIn) this.get(route('getUserTagsPath', { userId: session.userId }), field('hashtags', done));
  }

  /** Shows at once. Does nothing with an invalid name. */
  private change(key: 'followHashtagPath' | 'unfollowHashtagPath', tag: Hashtag, isIn: boolean, done?: Done<unknown>) {
    const hashtag = HashtagHelper.cleanHashtag(tag.name);
    if (!HashtagHelper.isValidHashtag(hashtag)) return;
    UserManager.changeTag<unknown>(
      tag,
      isIn,
      (answer) => this.post(route(key, { hashtag }), {}, field('result', answer)),
      done,
    );
  }
}

export const HashtagService = new Hashtags();
