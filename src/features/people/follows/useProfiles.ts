import { UserService } from '@/api/UserService';
import { idOf } from '@/core/refs';
import type { Done, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { recent } from '@/records/recent';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { refreshStanding } from '../refreshStanding';

/** The field of the user record that contains each list. */
const FIELDS = { Followers: 'followers', Following: 'following', Referrals: 'referralSignups' } as const;

interface Whose {
  /** "Followers", "Following" or "Referrals". */
  context?: string;
  user?: User;
  userId?: string;
  /** The people to show for any other `context`. */
  data?: User[];
}

/** Some endpoints return records instead of ids. */
const idsIn = (people: (string | User)[] = []) => people.map((one) => idOf(one));

export function useProfiles({ context = '', user, userId, data = [] }: Whose) {
  const id = user?._id ?? userId ?? session.userId;
  const isOwner = ownership.isOwner(id);
  const field = FIELDS[context as keyof typeof FIELDS] as (typeof FIELDS)[keyof typeof FIELDS] | undefined;

  /** Fetches the current ids, because the user record in the parameters may be outdated. */
  const loadIds = (done: Done<string[]>) => {
    if (isOwner) return refreshStanding(() => done(null, idsIn(session.user[field!])));
    UserService.getUserById(id, field, null, (error, fresh) => {
      const people = fresh?.[field!] ?? user?.[field!];
      done(people ? null : error, people && idsIn(people));
    });
  };
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    recent: field && recent.of(`${field} ${id}`),
    load(_cursor, done) {
      if (!field) return done(null, { rows: data });
      loadIds((error, ids) => {
        if (error || !ids?.length) return done(error, error ? null : { rows: [] });
        UserService.getMultipleUsers(ids, (failure, users) => done(failure, failure ? null : { rows: users ?? [] }));
      });
    },
  });
  return { feed, isOwner };
}
