import type { User } from '@/core/types';

export const nameOf = ({ user }: { user?: Partial<User> }) =>
  [user?.firstName, user?.lastName].filter(Boolean).join(' ');
