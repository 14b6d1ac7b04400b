import { useState } from 'react';
import { UserService } from '@/api/UserService';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { people } from '@/records/tables';
import { following } from './following';

interface About {
  origin?: string;
  category?: string;
  quiz?: object | null;
  /** Uses the bulk endpoint, which sends the notifications in a batch. */
  inBulk?: boolean;
  /** Called after the user has followed, unfollowed or asked to follow the person. */
  onDone?: (userId: string) => void;
}

/**
 * Returns whether the user follows a person, and the action that changes it. Components that use it must be observers.
 */
export function useFollowing(user: User, { origin, category, quiz, inBulk, onDone }: About = {}) {
  const [isBusy, setBusy] = useState(false);
  const isFollowed = UserService.isFollowing(user._id);
  const { standing, isPrivate } = people.of(user);
  // If the person has made their profile public since the user asked to follow them, the request is no longer needed.
  const needsNoRequest = isPrivate === false && standing !== 'asked';
  const isAsked = !isFollowed && !needsNoRequest && UserService.hasSentFollowRequestToUser(user._id);

  // A double tap on “Follow” would also ask whether to unfollow the person.
  const press = usePressGuard(() => {
    if (isBusy || isAsked) return;
    setBusy(true);
    const end = (error?: unknown) => {
      setBusy(false);
      if (!error) onDone?.(user._id);
    };
    if (isFollowed) following.showUnfollowAlert(user, origin, end);
    else if (inBulk) UserService.followAll([user._id], true, end);
    else following.handleFollowWithCategory(user, origin, category, quiz, end);
  });
  const text = isAsked ? 'Request sent' : isFollowed ? 'Following' : 'Follow';
  return { isFollowed, isAsked, isBusy, text, press };
}
