import { idOf } from '@/core/refs';
import type { Ask, List } from '@/core/types';
import { lists } from './tables';
import { UserManager } from './UserManager';

/**
 * Whether a list or ask that was loaded earlier should no longer be displayed, because the user has deleted it or has
 * blocked its owner. Call it in an `observer`.
 */
export const isGone = ({ _id, owner }: List | Ask) =>
  !!lists.get(_id)?.archived || UserManager.hasBlocked(idOf(owner) ?? '');
