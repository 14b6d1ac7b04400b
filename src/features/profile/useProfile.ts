import { useEffect, useState } from 'react';
import { peopleEvents } from '@/analytics/events/people';
import { UserService } from '@/api/UserService';
import { useNewestOnly } from '@/core/newestOnly';
import type { Failure, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { session } from '@/session/session';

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
export function useProfile(name: string, origin: string) {
  const [loaded, setLoaded] = useState<{ name: string; user?: User; error?: Failure | null }>({ name });
  const newest = useNewestOnly();

  const load = useStable((isVisit: boolean) =>
    UserService.getUserById(
      name,
      FIELDS,
      '',
      newest((error, user) => {
        if (user && isVisit) peopleEvents.visitedUserProfile({ user, origin });
        // Who was shown stays when a later look fails.
        if (user) setLoaded({ name, user });
        else
          setLoaded((before) => (before.user && before.name === name ? before : { name, error: error ?? 'No answer' }));
      }),
    ),
  );
  useEffect(() => void load(true), [load, name]);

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
