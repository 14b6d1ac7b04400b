import { ClubsService } from '@/api/ClubsService';
import type { Club } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { createScreenCheck, navigate } from '@/nav/navigationRef';
import { settle } from '@/platform/settle';
import { UserManager } from '@/records/UserManager';
import { DefaultColors } from '@/ui/theme/palettes';

export type Group = Club;

const cards = DefaultColors.CLUB_CARDS as Readonly<Record<string, readonly string[]>>;
const services = DefaultColors.STREAMING_GROUP_COLORS as Readonly<Record<string, readonly string[]>>;

export function colorAt(category = '', index = 0) {
  const colors = cards[category] ?? cards.Screenplay!;
  return colors[index % colors.length]!;
}

export const serviceColors = ({ streamingService }: Group) =>
  streamingService && Object.hasOwn(services, streamingService) ? services[streamingService] : undefined;

interface How {
  origin?: string;
  /** Color at the top of the group's page, the same as on its card. */
  color: string;
  /** Called if the user is no longer a member. */
  onRefused?(): void;
}

/** Maximum time to wait for the membership check before opening the page. */
const MAX_WAIT_MS = 500;

/** Opens a group's page. If the group is private, first checks that the user is still a member. */
export async function openGroup(group: Group, { origin, color, onRefused }: How) {
  const params = { club: { ...group }, origin, headerBackgroundColor: serviceColors(group) ?? color };
  if (!group.isPrivate) return navigate('ClubDetail', params);
  const isSameScreen = createScreenCheck();
  const verify = () => new Promise<boolean>((resolve) => ClubsService.verifyMember(group, resolve));
  const isMember = await settle(verify, undefined, MAX_WAIT_MS);
  if (!isSameScreen()) return;
  // `isMember` is also false if the check has failed, but then the user is still listed as a member.
  if (isMember !== false || UserManager.isClubMember(group._id)) {
    OnboardingManager.setNewGroupPipComplete({ club: group });
    // If the check has failed or took too long, the page repeats it.
    navigate('ClubDetail', { ...params, verified: isMember || undefined });
  } else onRefused?.();
}
