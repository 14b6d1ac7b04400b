import { groupSharing } from '@/sharing/groupSharing';
import { share } from './groups/share';

/** Everything that can be told from a group's record, and the ways to invite into it. */
export const GroupHelper = { ...share, ...groupSharing };
