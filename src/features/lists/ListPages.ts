import { UserService } from '@/api/UserService';
import { latest } from '@/core/latest';
import { withMember } from '@/core/members';
import { PagedFeed } from '@/core/PagedFeed';
import type { Failure, List } from '@/core/types';
import { traits } from '@/records/lists/traits';
import { lists as records } from '@/records/tables';
import { session } from '@/session/session';

/** The user's lists as the server sends them, with one paged feed per category. */
export class ListPages {
  private readonly feeds = new Map<string, PagedFeed<List>>();

  of(category: string) {
    let feed = this.feeds.get(category);
    if (!feed) this.feeds.set(category, (feed = createFeed(category)));
    return feed;
  }

  reset = () => this.feeds.forEach((feed) => feed.reset());
}

const createFeed = (category: string) =>
  new PagedFeed<List>({
    keyOf: ({ _id }) => _id,
    load(before = latest, done) {
      const take = records.deferUpsert();
      UserService.fetchCurrentUserLists(category, before).then(
        ({ lists, before: next }) =>
          done(null, { rows: lists.map((list) => take(withUserAsFollower(list))), next: lists.length ? next : null }),
        (error: Failure) => done(error),
      );
    },
  });

/** The server returns only lists that the user made or saved, but `followers` may lack the user. */
const withUserAsFollower = (list: List): List =>
  traits.isOwn(list) ? list : { ...list, followers: withMember(list.followers, session.user, true) };
