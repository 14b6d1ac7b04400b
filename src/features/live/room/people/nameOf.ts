import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';

export const nameOf = ({ user }: { user?: Partial<User> }) => getFullName(user ?? {});
