import { todayEvents } from '@/analytics/events/today';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { UseActionSet } from '../product/ProductCardActions';

/** Asks the user to bring friends. */
export const useTodayInviteActions: UseActionSet = ({ origin }) => ({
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
