import { ClubsService } from '@/api/ClubsService';
import { FeedService } from '@/api/FeedService';
import { UserService } from '@/api/UserService';
import { idOf } from '@/core/refs';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { session } from '@/session/session';

/**
 * If the user was invited to a group in this category, asks whether they want to join it, unless they have left the
 * page in the meantime.
 */
export function offerGroup(category: string, isInFront: () => boolean) {
  FeedService.getCommunityGroupsToJoin(category, async (_, reply) => {
    const isSameSession = session.createCheck();
    const [invitation] = await OnboardingManager.withoutAnswer(reply?.groups ?? []);
    const { club: invited, invitedBy } = invitation ?? {};
    if (!invited || !invitedBy || !isSameSession()) return;
    ClubsService.getById(invited._id, (error, club) => {
      if (error || !club) return;
      const id = idOf(invitedBy);
      UserService.getUserById(id, 'firstName,lastName,handle,profileImageURL', null, (failure, user) => {
        if (failure || !user) return;
        const origin = `Deeplink | ${club.name}`;
        void OnboardingManager.checkPrivateGroupJoinPromptStatus({ club, user, onFeed: true, origin }, isInFront);
      });
    });
  });
}
