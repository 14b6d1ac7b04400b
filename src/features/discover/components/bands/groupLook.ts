import { ClubsService } from '@/api/ClubsService';
import { nameOf } from '@/core/nameOf';
import type { Club } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { createScreenCheck, navigate } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { UserManager } from '@/records/UserManager';
import { DefaultColors } from '@/ui/theme/palettes';

/** A group as bands and lists show it. */
export type Group = Club;

const cards = DefaultColors.CLUB_CARDS as Readonly<Record<string, readonly string[]>>;
const services = DefaultColors.STREAMING_GROUP_COLORS as Readonly<Record<string, readonly string[]>>;

/** The colour of the n-th group of a row. */
export function colourAt(category = '', index = 0) {
  const colours = cards[category] ?? cards.Screenplay!;
  return colours[index % colours.length]!;
}

/** The colours of the streaming service that a group is about. */
export const serviceColours = ({ streamingService }: Group) =>
  streamingService && Object.hasOwn(services, streamingService) ? services[streamingService] : undefined;

interface How {
  origin?: string;
  /** The page begins in the colour of what led there. */
  colour: string;
  /** The user has been put out of it since. */
  onRefused?(): void;
}

/** Opens a group's page; a private one only for those who are still in it. */
export function openGroup(group: Group, { origin, colour, onRefused }: How) {
  const params = { club: { ...group }, origin, headerBackgroundColor: serviceColours(group) ?? colour };
  if (!group.isPrivate) return navigate('ClubDetail', params);
  const isSameScreen = createScreenCheck();
  ClubsService.verifyMember(group, (isMember) => {
    // Whoever has gone on meanwhile is not called back.
    if (!isSameScreen()) return;
    if (isMember) {
      OnboardingManager.setNewGroupPipComplete({ club: group });
      navigate('ClubDetail', { ...params, verified: true });
    }
    // The service would have taken them off the members: it did not answer.
    else if (UserManager.isClubMember(group._id))
      dialogs.alert('Oops!', `${nameOf(group)} could not be opened. Please try again.`, [{ text: 'OK' }]);
    else onRefused?.();
  });
}
