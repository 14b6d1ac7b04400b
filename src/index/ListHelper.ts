import { cleanListData } from '@/core/lists/cleanListData';
import { listSharing } from '@/features/sharing/listSharing';
import { share } from '@/features/sharing/texts/lists';
import { traits } from '@/records/lists/traits';

/** Everything that can be told from a list's record. Lower layers take the one piece that they need. */
export const ListHelper = { ...traits, ...share, ...listSharing, cleanListData };
