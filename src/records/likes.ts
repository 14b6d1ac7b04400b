import { isMember, withMember } from '@/core/members';
import { copyPresent } from '@/core/models/copyPresent';
import type { Done } from '@/core/types';
import { session } from '@/session/session';
import type { Change } from './Entry';

/** A record that people can like. */
export interface Liked {
  likes?: string[];
}

export const isLiked = ({ likes }: Liked) => isMember(likes, session.userId);

/**
 * The change by which the user likes a record, or takes that back: the heart turns at once, and back again when the
 * service refuses, which the user is told.
 */
export function liking<R extends Liked>(likesNow: boolean, send: (answer: Done<R>) => void): Change<R, R> {
  const { userId } = session;
  return {
    show: ({ likes }) => ({ likes: withMember(likes, userId, likesNow) }) as Partial<R>,
    send,
    answer: (result) => copyPresent(result as R & { actionDate?: string }, ['likes', 'actionDate']) as Partial<R>,
  };
}
