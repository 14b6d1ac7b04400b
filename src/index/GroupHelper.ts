import { groupSharing } from '@/features/sharing/groupSharing';
import { share } from '@/features/sharing/texts/groups';

/** All helpers for groups and their invitations. */
export const GroupHelper = { ...share, ...groupSharing };
