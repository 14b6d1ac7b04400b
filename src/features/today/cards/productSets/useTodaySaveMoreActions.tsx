import { track } from '@/core/analytics';
import { TODAY_SESSION } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { processState } from '@/session/processState';
import type { UseActionSet } from '../product/ProductCardActions';
import { categoryPicture } from '../unlock/categoryPicture';
import { SavedToast } from './SavedToast';

/** Places the toast, which has its own background, over the middle of the card. */
const SAVED_PLACE = { marginTop: 200, padding: 0, backgroundColor: 'transparent' };

export const useTodaySaveMoreActions: UseActionSet = ({ item }) => {
  const { todayStore } = useStores();
  const { category = '', categories } = item;
  const isScreen = isScreenplayCategory(category);

  const finishCallback = (saved?: boolean) => {
    if (!saved) return;
    processState.firstSave = true;
    EventEmitterManager.emit(null, TODAY_SESSION.SHOW);
    overlays.showToast({
      position: 'center',
      toastStyles: SAVED_PLACE,
      toastType: 'Save More',
      origin: 'Today',
      renderBody: () => <SavedToast list={category === 'Screenplay' ? 'Watchlist' : `${category} list`} />,
    });
  };
  return {
    title: 'Build Your One Stop Watchlist',
    description:
      'Saving **shows & movies** puts all your “to-watch” items across all streaming services in one place. ' +
      'Stop searching and start watching.',
    image: categoryPicture(categories?.[0]),
    cta: "Let's do it!",
    secondary: todayStore.carouselMoveNext,
    primary() {
      track('Tapped Today Saves Button');
      navigate('SaveSelection', {
        interest: isScreen ? 'TV & Movies' : category,
        categories: isScreen ? ['Movies', 'Shows'] : [category],
        finishCallback,
        origin: 'Today Saves',
      });
    },
  };
};
