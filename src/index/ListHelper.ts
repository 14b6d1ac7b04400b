import { cleanListData } from '@/core/lists/cleanListData';
import { listSharing } from '@/features/sharing/listSharing';
import { share } from '@/features/sharing/texts/lists';
import { traits } from '@/records/lists/traits';

/** All helpers for lists, for tests and tools. The app imports them directly. */
export const ListHelper = { ...traits, ...share, ...listSharing, cleanListData };
