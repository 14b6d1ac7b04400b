import type { User } from '@/core/types';

/** First and last name of somebody in the room. */
export const nameOf = ({ user }: { user?: Partial<User> }) =>
  [user?.firstName, user?.lastName].filter(Boolean).join(' ');
