import { session } from '@/core/session';
import type { User } from '@/core/types';

/** Some replies name followers by their records, others by their ids. */
export type Follower = string | User;

export const isMe = (person: Follower) => (typeof person === 'object' ? person._id : person) === session.userId;

/** Whether the user has saved a list. */
export const isFollower = (list?: { followers?: Follower[] } | null) => !!list?.followers?.some(isMe);
