import { useState } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { people } from '@/records/tables';
import { following } from './following';

interface About {
  origin?: string;
  category?: string;
  quiz?: object | null;
  /** Follows together with others, who are told of them all at once. */
  inBulk?: boolean;
  /** The user has followed the person, or has stopped following them. */
  onDone?: (userId: string) => void;
}

/** How the user stands to somebody, and the press that changes it. Whoever uses it observes. */
export function useFollowing(user: User, { origin, category, quiz, inBulk, onDone }: About = {}) {
  const [isBusy, setBusy] = useState(false);
  const isFollowed = UserService.isFollowing(user._id);
  const { standing, isPrivate } = people.of(user);
  // Whoever has opened their profile since can be followed at once.
  const needsNone = isPrivate === false && standing !== 'asked';
  const isAsked = !isFollowed && !needsNone && UserService.hasSentFollowRequestToUser(user._id);

  const press = () => {
    if (isBusy || isAsked) return;
    setBusy(true);
    const end = (error?: unknown) => {
      setBusy(false);
      if (!error) onDone?.(user._id);
    };
    if (isFollowed) following.showUnfollowAlert(user, origin, end);
    else if (inBulk) UserService.followAll([user._id], true, end);
    else following.handleFollowWithCategory(user, origin, category, quiz, end);
  };
  const text = isAsked ? 'Request sent' : isFollowed ? 'Following' : 'Follow';
  return { isFollowed, isAsked, isBusy, text, press };
}
