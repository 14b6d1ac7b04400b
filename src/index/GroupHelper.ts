import { groupSharing } from '@/features/sharing/groupSharing';
import { share } from '@/features/sharing/texts/groups';

/** Everything that can be told from a group's record, and the ways to invite into it. */
export const GroupHelper = { ...share, ...groupSharing };
