import { todayEvents } from '@/analytics/events/today';
import { UserService } from '@/api/UserService';
import { usePressGuard } from '@/core/pressGuard';
import { following } from '@/features/people/following';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import type { UseActionSet } from '../product/ProductCardActions';

const REASON = 'Easily discover and share recommendations with each other';

/** Suggests a person to follow. */
export const useTodayContactActions: UseActionSet = ({ item }) => {
  const { todayStore } = useStores();
  const { user, reasonText, commonInterest } = item;
  const origin = commonInterest ? 'Today Follow Auto List Card' : 'Today Follow Influencer Card';
  // Observed: leaving the profile, where this may have changed, needs no look-up.
  const isFollowed = !!user && UserService.isFollowing(user._id);

  const follow = usePressGuard(
    () =>
      new Promise<void>((resolve) => {
        if (!user) return resolve();
        todayEvents.pressedCtaOnTodayCard({ type: 'Follow', origin: 'Today Card' });
        following.handleFollow(user, origin, null, () => resolve());
      }),
  );
  return {
    title: user?.firstName,
    description: `${user?.handle ? `@${user.handle}\n\n` : ''}${reasonText || REASON}`,
    user,
    cta: isFollowed ? 'View Profile' : 'Follow User',
    secondary: todayStore.carouselMoveNext,
    primary: () => (isFollowed ? push('ProfileDetail', { userId: user._id, origin }) : void follow()),
  };
};
