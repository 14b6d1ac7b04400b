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
 * The change that likes or unlikes a record: the heart switches immediately, and back again with an error toast if the
 * request fails.
 */
export function likeChange<R extends Liked>(likesNow: boolean, send: (callback: Done<R>) => void): Change<R, R> {
  const { userId } = session;
  return {
    show: ({ likes }) => ({ likes: withMember(likes, userId, likesNow) }) as Partial<R>,
    send,
    fromResponse: (result) => copyPresent(result as R & { actionDate?: string }, ['likes', 'actionDate']) as Partial<R>,
  };
}
