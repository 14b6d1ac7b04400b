import { ClubsService } from '@/api/ClubsService';
import { FeedService } from '@/api/FeedService';
import { UserService } from '@/api/UserService';
import { idOf } from '@/core/refs';
import { OnboardingManager } from '@/features/account/OnboardingManager';

/**
 * If the user was invited to a group of this category, asks whether they want to join it, unless they have left the
 * page by then.
 */
export function offerGroup(category: string, isInFront: () => boolean) {
  FeedService.getCommunityGroupsToJoin(category, (_, reply) => {
    const { club: invited, invitedBy } = reply?.groups?.[0] ?? {};
    if (!invited || !invitedBy) return;
    ClubsService.getById(invited._id, (error, club) => {
      if (error || !club) return;
      const id = idOf(invitedBy);
      UserService.getUserById(id, 'firstName,lastName,profileImageURL', null, (failure, user) => {
        if (failure || !user) return;
        const origin = `Deeplink | ${club.name}`;
        void OnboardingManager.checkPrivateGroupJoinPromptStatus({ club, user, onFeed: true, origin }, isInFront);
      });
    });
  });
}
