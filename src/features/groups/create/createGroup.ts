import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import type { Club } from '@/core/types';
import { clubs } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { membership } from '@/session/membership';

interface NewGroup {
  /** Display name, such as "TV & Movies". */
  category: string;
  name: string;
  gradientName: string;
  origin?: string;
}

/** Creates a private group. Rejects with `{error}`. */
export async function createGroup({ category, name, gradientName, origin }: NewGroup): Promise<Club | null> {
  const made = await GroupCreationService.createGroup(name, '', category, null, true, null, gradientName);
  if (!made) return null;
  const club = clubs.upsert(made);
  membership.joinClub(club._id);
  // The "Complete Your Group" card on the Today tab opens this copy if the server returns none of the user's private
  // groups.
  CacheManager.setItem(ONBOARDING_EVENTS.CREATED_CLUB_IN_ONBOARDING, { ...club });
  groupEvents.trackDidUserCreateGroup({ club, origin });
  return club;
}
