import { useEffect, useState } from 'react';
import { peopleEvents } from '@/analytics/events/people';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { KVLogger } from '@/core/KVLogger';
import { codeOf, isRejection, NO_REASON } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Failure, User } from '@/core/types';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import { AuthManager } from '@/features/account/AuthManager';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';
import { ownProfileText } from '@/records/ownSettings';
import { people } from '@/records/tables';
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

const alertUnknownUser = (close: () => void) =>
  overlays.alert('Oops', 'Account not found', [{ text: 'OK', style: 'cancel', onPress: close }], {
    onDismiss: close,
    cancelable: true,
    type: 'Account Not Found',
    origin: 'Profile',
  });

/** Loads a user by id or handle. Call it in an observer, because the user's own record comes from the session. */
export function useProfile(
  name: string,
  origin: string,
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
) {
  const { itemStore } = useStores();
  const [loaded, setLoaded] = useState<{ name: string; user?: User; error?: Failure | null }>({ name });
  const newest = useNewestOnly();
  const stored = people.get(name);
  // `isPrivate` is always set once the user's profile has been opened. Until then, the record may contain little more
  // than a name.
  const known = stored?.isPrivate === undefined ? undefined : stored;
  const isLate = useIsLate(name);
  const { user = isLate ? known : undefined, error } = loaded.name === name ? loaded : {};
  // Recognize the user's own profile by its id or handle without waiting for a response, so that it works offline. If
  // `name` is a former handle, for example from an old mention, only the response tells whose profile it is.
  const isOwn =
    user?._id === session.userId || [session.userId, session.user.handle?.toLowerCase()].includes(name.toLowerCase());

  const load = useStable((isVisit: boolean, isQuiet = false) => {
    const take = newest((error?: Failure | null, user?: User | null) => {
      if (user && isVisit) peopleEvents.visitedUserProfile({ user, origin });
      if (user) {
        setLoaded({ name, user });
        // Follow buttons depend on whether the profile is private, which may have changed.
        if (user._id !== session.userId) people.upsert({ ...user, isPrivate: !!user.isPrivate });
        // Refresh the signed-in user's record if it is outdated. For example, the owner of this profile may have just
        // accepted a follow request from the signed-in user.
        const isFollowed = !!user.followers?.includes(session.userId);
        if (user._id !== session.userId && isFollowed !== UserService.isFollowing(user._id)) {
          AuthManager.refreshCurrentUser();
        }
      } else if (!isOwn) {
        // Keep the displayed user if a refetch fails, unless the account no longer exists.
        const fail = () => setLoaded({ name, error: error ?? NO_REASON });
        if (codeOf(error) === Constants.SERVER_ERRORS.UNKNOWN_USER) {
          fail();
          alertUnknownUser(() => closeSelf({ navigation, route }));
        } else if (known && !isRejection(error)) {
          setLoaded({ name, user: loaded.user ?? known });
        } else if (isQuiet) {
          fail();
        } else if (!loaded.user || loaded.name !== name) {
          KVLogger.errorAlert('OOPS!', 'There was an error loading the profile. Please try again.', retry, fail);
        }
      }
    });
    if (!isOwn) return UserService.getUserById(name, FIELDS, '', take);
    // The user's own record and items may have changed on another device. Without the items, the menus of their posts
    // would have no effect.
    AuthManager.refreshCurrentUser((user) => take(null, user));
    void itemStore.fetchSessionItems();
  });
  const retry = () => {
    setLoaded({ name });
    // Once the page displays the error, there is no need for an alert, especially when the app retries by itself.
    load(true, !!loaded.error);
  };
  useEffect(() => void load(true), [load, name]);
  // The user may have edited their profile in the meantime, or accepted a follow request.
  useReturn(navigation, () => void (loaded.user && load(false)));

  return {
    user: isOwn ? { ...user, ...session.user, ...ownProfileText.shown } : user,
    error,
    isOwn,
    /** Refetches the user. The old record is displayed until the new one has loaded. */
    reload: () => load(false),
    retry,
  };
}
