import type { User } from '@/core/types';
import { session } from '@/session/session';

/** Some replies name followers by their records, others by their ids. */
export type Follower = string | User;

export const isMe = (person: Follower) => (typeof person === 'object' ? person._id : person) === session.userId;

/** Who has saved a list once the user has, or no longer has. Not every reply counts them in. */
export const followersAfter = (followers: Follower[] = [], saved: boolean): Follower[] => {
  const others = followers.filter((person) => !isMe(person));
  return saved ? [...others, session.user] : others;
};

/** Whether the user has saved a list. */
export const isFollower = (list?: { followers?: Follower[] } | null) => !!list?.followers?.some(isMe);
