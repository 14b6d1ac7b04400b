import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import type { UseActionSet } from '../product/ProductCardActions';
import { categoryPicture } from '../unlock/categoryPicture';
import { unlockTexts } from '../unlock/unlockTexts';

/** Offers a category that the user has not told the app about. */
export const useTodayUnlockCatActions: UseActionSet = ({ item, origin }) => {
  const { todayStore } = useStores();
  const { category, title, description, filter, picker, genres } = unlockTexts(item);
  return {
    title,
    description,
    image: categoryPicture(category),
    cta: 'Personalize',
    secondary: todayStore.carouselMoveNext,
    primary() {
      todayStore.turnCategoryFilterOn(filter);
      const chosen = (session.user as { userSelectedGenre?: Record<string, string[]> }).userSelectedGenre?.[genres];
      push('GenreSelection', { showSimilarUsers: false, category: picker, genres: chosen, fromToday: true, origin });
    },
  };
};
