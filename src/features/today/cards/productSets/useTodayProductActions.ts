import { useState } from 'react';
import { todayEvents } from '@/analytics/events/today';
import { ClubsService } from '@/api/ClubsService';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { getShortName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import { idOf } from '@/core/refs';
import type { Club, User } from '@/core/types';
import { useFollowing } from '@/features/people/useFollowing';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck, navigate, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { ProductCardActions, SetProps, UseActionSet } from '../product/ProductCardActions';
import { categoryPicture } from '../unlock/categoryPicture';
import { unlockTexts } from '../unlock/unlockTexts';
import { useTodayPickMoreActions } from './useTodayPickMoreActions';
import { useTodaySaveMoreActions } from './useTodaySaveMoreActions';

const isOwn = ({ isPrivate, owner }: Club) => !!isPrivate && idOf(owner) === session.userId;

const NOBODY: User = { _id: '' };
const REASON = 'Easily discover and share recommendations with each other';

const useTodayUnlockCatActions: UseActionSet = ({ item, origin }) => {
  const { todayStore } = useStores();
  const { category, title, description, picker, genres } = unlockTexts(item);
  return {
    title,
    description,
    image: categoryPicture(category),
    cta: 'Personalize',
    secondary: todayStore.carouselMoveNext,
    primary() {
      const chosen = session.user.userSelectedGenre?.[genres];
      push('GenreSelection', { showSimilarUsers: false, category: picker, genres: chosen, fromToday: true, origin });
    },
  };
};

const useTodaySetStreamingActions: UseActionSet = ({ origin }) => {
  const { todayStore } = useStores();
  const done = (message: string) => {
    const action = () => navigate('StreamingServiceSelection', { origin });
    overlays.showTodayToast({ message, actionText: 'Settings', action, type: 'Set Streaming', origin });
    todayStore.carouselMoveNext();
  };
  return {
    title: 'Where do you stream?',
    description: "Get more daily picks and updates on what's arriving to, or leaving, your preferred services.",
    image: ZephrinImages.TodaySetStreamingImage,
    cta: 'Pick Streaming Services',
    hideSecondary: true,
    primary: () => push('StreamingServiceSelection', { origin, finishCallback: done }),
  };
};

const useTodayInviteActions: UseActionSet = ({ origin }) => ({
  title: 'Find Your Friends on Korvanta',
  description: 'Easily discover and share recommendations with each other',
  image: ZephrinImages.InviteIllustration,
  cta: 'Invite Now',
  secondary: useStores().todayStore.carouselMoveNext,
  primary() {
    push('Invite', { tab: 'Contacts', origin });
    todayEvents.pressedCtaOnTodayCard({ type: 'Invite', origin });
  },
});

const useTodayContactActions: UseActionSet = ({ item }) => {
  const { todayStore } = useStores();
  const { user, reasonText, commonInterest } = item;
  const origin = commonInterest ? 'Today Follow Auto List Card' : 'Today Follow Influencer Card';
  const { isFollowed, isAsked, press: follow } = useFollowing(user ?? NOBODY, { origin });
  // Includes pending follow requests, because the profile shows their status.
  const isDone = isFollowed || isAsked;
  const primary = usePressGuard(() => {
    if (!user) return;
    if (isDone) return push('ProfileDetail', { userId: user._id, origin });
    todayEvents.pressedCtaOnTodayCard({ type: 'Follow', origin: 'Today Card' });
    follow();
  });
  return {
    title: user && getShortName(user),
    description: `${user?.handle ? `@${user.handle}\n\n` : ''}${reasonText || REASON}`,
    user,
    cta: isDone ? 'View Profile' : 'Follow User',
    secondary: todayStore.carouselMoveNext,
    primary: () => primary(),
  };
};

/** Returns the user's private group with the fewest members, or else the last group created on this device. */
async function findOwnGroup(): Promise<Club | null | undefined> {
  const clubs = await new Promise<Club[]>((resolve) => ClubsService.getAll((_error, all) => resolve(all ?? [])));
  const [smallest] = clubs.filter(isOwn).sort((one, other) => (one.memberCount ?? 0) - (other.memberCount ?? 0));
  return smallest ?? CacheManager.getItemWithPromise<Club>(ONBOARDING_EVENTS.CREATED_CLUB_IN_ONBOARDING);
}

const useTodayCompleteGroupActions: UseActionSet = () => {
  const [isBusy, setBusy] = useState(false);
  const open = usePressGuard(async () => {
    const isSameScreen = createScreenCheck();
    setBusy(true);
    const club = await findOwnGroup();
    setBusy(false);
    if (!isSameScreen()) return;
    if (club) navigate('ClubDetail', { club: { ...club }, fromTodayAddFriends: true });
    else overlays.simpleAlert('Oops!', 'We could not find your group. Please try again later.');
  });
  return {
    title: 'Complete Your Group',
    description: 'Your private space is waiting for you to add your friends and family.',
    cta: 'Add Friends',
    secondary: useStores().todayStore.carouselMoveNext,
    primary: () => void open(),
    isBusy,
    overflow: () => push('PrivateSpaceInfoModal'),
  };
};

const SETS: Partial<Record<string, UseActionSet>> = {
  pickMore: useTodayPickMoreActions,
  saveMore: useTodaySaveMoreActions,
  completeGroup: useTodayCompleteGroupActions,
  contact: useTodayContactActions,
  invite: useTodayInviteActions,
  inviteFriends: useTodayInviteActions,
  unlockCat: useTodayUnlockCatActions,
  setStreamingServices: useTodaySetStreamingActions,
};
const useNothing: UseActionSet = () => ({});

/** `type` must not change while the card is mounted, because it selects a hook. */
export function useTodayProductActions({ type = '', ...props }: SetProps & { type?: string }): ProductCardActions {
  const useActionSet = SETS[type] ?? useNothing;
  return useActionSet(props);
}
