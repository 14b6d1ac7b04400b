import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

const clubs = () => session.user.clubs ?? [];

/** The groups in which the user is, as far as the app knows. The requests are the caller's. */
export const membership = {
  isMember: (clubId: string) => clubs().includes(clubId),
  joinClub: (clubId: string) => accountState.setCurrentUser({ clubs: [...new Set([...clubs(), clubId])] }),
  leaveClub: (clubId: string) => accountState.setCurrentUser({ clubs: clubs().filter((id) => id !== clubId) }),
};
