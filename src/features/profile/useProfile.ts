import { useEffect, useState } from 'react';
import { peopleEvents } from '@/analytics/events/people';
import { UserService } from '@/api/UserService';
import { codeOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Failure, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { AuthManager } from '@/features/account/AuthManager';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';

/** The service's word for somebody who isn't there, or not for this user. */
export const UNKNOWN = 1008;

const FIELDS = [
  'firstName',
  'lastName',
  'email',
  'status',
  'handle',
  'profileImageURL',
  'coverImageURL',
  'originalCoverImageURL',
  'description',
  'followers',
  'following',
  'followersCount',
  'cityState',
  'isPrivate',
  'followRequestsReceived',
  'followRequestsSent',
  'interestProfile',
  'interests',
  'archived',
  'suspended',
  'verified',
  'badges',
  'streamingServices',
].join(',');

/** Whose profile is open, by id or handle. Whoever uses it observes: the own record is always the newest. */
export function useProfile(name: string, origin: string, navigation: ScreenProps['navigation']) {
  const [loaded, setLoaded] = useState<{ name: string; user?: User; error?: Failure | null }>({ name });
  const newest = useNewestOnly();

  const load = useStable((isVisit: boolean) =>
    UserService.getUserById(
      name,
      FIELDS,
      '',
      newest((error, user) => {
        if (user && isVisit) peopleEvents.visitedUserProfile({ user, origin });
        if (user) {
          setLoaded({ name, user });
          // They have agreed to a request meanwhile, say: the own record has to tell the same.
          const isFollowed = !!user.followers?.includes(session.userId);
          if (user._id !== session.userId && isFollowed !== UserService.isFollowing(user._id)) {
            AuthManager.refreshCurrentUser();
          }
        } else {
          // Who was shown stays when a later look fails, unless they have gone.
          const isGone = codeOf(error) === UNKNOWN;
          setLoaded((before) =>
            before.user && before.name === name && !isGone ? before : { name, error: error ?? 'No answer' },
          );
        }
      }),
    ),
  );
  useEffect(() => void load(true), [load, name]);
  // Much can have changed while other screens lay above.
  const lookAgain = useStable(() => void (loaded.user && load(false)));
  useEffect(() => navigation.addListener('focus', lookAgain), [navigation, lookAgain]);

  const { user, error } = loaded.name === name ? loaded : {};
  const isOwn = !!user && user._id === session.userId;
  return {
    user: isOwn ? { ...user, ...session.user } : user,
    error,
    isOwn,
    /** Looks again, with what is shown left in place. */
    reload: () => void load(false),
    retry() {
      setLoaded({ name });
      load(true);
    },
  };
}
