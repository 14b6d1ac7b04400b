import { listSharing } from '@/sharing/listSharing';
import { cleanListData } from './lists/cleanListData';
import { share } from './lists/share';
import { traits } from './lists/traits';

/** Everything that can be told from a list's record. Lower layers take the one piece that they need. */
export const ListHelper = { ...traits, ...share, ...listSharing, cleanListData };
