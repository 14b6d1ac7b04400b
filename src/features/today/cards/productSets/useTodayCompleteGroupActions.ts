import { ClubsService } from '@/api/ClubsService';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { usePressGuard } from '@/core/pressGuard';
import type { Club } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { navigate, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import type { UseActionSet } from '../product/ProductCardActions';

const isOwn = ({ isPrivate, owner }: Club) =>
  !!isPrivate && (typeof owner === 'object' ? owner._id : owner) === session.userId;

/** The private group that the user has made: kept since the set-up, or made later. */
async function findOwnGroup(): Promise<Club | undefined> {
  const kept = await CacheManager.getItemWithPromise<Club>(ONBOARDING_EVENTS.CREATED_CLUB_IN_ONBOARDING);
  if (kept) return kept;
  return new Promise((resolve) => ClubsService.getAll((_error, clubs) => resolve(clubs?.find(isOwn))));
}

/** Asks the user to bring people into their private group. */
export const useTodayCompleteGroupActions: UseActionSet = () => {
  const open = usePressGuard(async () => {
    const club = await findOwnGroup();
    if (club) navigate('ClubDetail', { club: { ...club }, fromTodayAddFriends: true });
    else overlays.simpleAlert('Oops!', 'We could not find your group. Please try again later.');
  });
  return {
    title: 'Complete Your Group',
    description: 'Your private space is waiting for you to add your friends and family.',
    cta: 'Add Friends',
    secondary: useStores().todayStore.carouselMoveNext,
    primary: () => void open(),
    overflow: () => push('PrivateSpaceInfoModal'),
  };
};
