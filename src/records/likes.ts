import { isMember, withMember } from '@/core/members';
import { copyPresent } from '@/core/models/copyPresent';
import type { Done } from '@/core/types';
import { session } from '@/session/session';
import type { Change } from './Entry';

export interface Liked {
  likes?: string[];
}

export const isLiked = ({ likes }: Liked) => isMember(likes, session.userId);

/**
 * Returns the change that likes or unlikes a record. The heart switches immediately. If the request fails, it switches
 * back and a toast shows the error.
 */
export function likeChange<R extends Liked>(likesNow: boolean, send: (callback: Done<R>) => void): Change<R, R> {
  const { userId } = session;
  return {
    show: ({ likes }) => ({ likes: withMember(likes, userId, likesNow) }) as Partial<R>,
    send,
    fromResponse: (result) => copyPresent(result as R & { actionDate?: string }, ['likes', 'actionDate']) as Partial<R>,
  };
}
