import { groupSharing } from '@/features/sharing/groupSharing';
import { share } from '@/features/sharing/texts/groups';

export const GroupHelper = { ...share, ...groupSharing };
