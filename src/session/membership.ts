import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

const clubs = () => session.user.clubs ?? [];

/** The user's groups. Joining and leaving only update the local state; the caller makes the request. */
export const membership = {
  isMember: (clubId: string) => clubs().includes(clubId),
  joinClub: (clubId: string) => accountState.setCurrentUser({ clubs: [...new Set([...clubs(), clubId])] }),
  leaveClub: (clubId: string) => accountState.setCurrentUser({ clubs: clubs().filter((id) => id !== clubId) }),
};
