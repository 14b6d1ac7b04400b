import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { AuthManager } from '@/features/account/AuthManager';

/** Moves friends whom the user doesn't follow yet to the front. */
const ordered = (friends: User[]) => {
  const isFollowed = ({ _id }: User) => UserService.isFollowing(_id);
  return [...friends.filter((friend) => !isFollowed(friend)), ...friends.filter(isFollowed)];
};

/** Returns the user's Facebook friends who have an account. Loads them unless they are given. */
export const useFacebookFriends = (given?: User[], isWanted = true) =>
  usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load(_cursor, done) {
      if (given) return done(null, { rows: ordered(given) });
      if (!isWanted || !AuthManager.fbConnected()) return done(null, { rows: [] });
      UserService.getFacebookFriends(false, (error, friends) =>
        done(error, error ? null : { rows: ordered(friends ?? []) }),
      );
    },
  });

export type FacebookFriendsFeed = ReturnType<typeof useFacebookFriends>;
