import { useStores } from '@/features/stores/StoreContext';
import { navigate, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { UseActionSet } from '../product/ProductCardActions';

/** Asks where the user watches. */
export const useTodaySetStreamingActions: UseActionSet = ({ origin }) => {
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
