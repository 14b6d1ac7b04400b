import { globalRootStore } from '@/features/stores/RootStore';
import { closeSelf } from '@/nav/closeSelf';
import { navigate, popToTop } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { SparkleIcon } from '@/ui/icons/SparkleIcon';
import { Colors } from '@/ui/theme/palettes';
import { choices } from '../choices';

/** The page below has to come into view first. */
const BEFORE_CALLBACK_MS = 1000;

/** Returns to where the user came from, and tells them when a category is new on Today. */
export function leavePicks(screen: Pick<ScreenProps<'RecSelection'>, 'navigation' | 'route'>, isNew: boolean) {
  const {
    category = '',
    origin,
    fromToday,
    fromProfile,
    fromGenreSelection,
    finishCallback,
  } = screen.route.params ?? {};
  const picked = choices.getSelectedItemsForCategory(category);
  if (isNew) {
    overlays.showTodayToast({
      message: `**${category}** added to **For You**`,
      type: 'Categroy Added', // the name under which it has always been counted
      origin: fromToday ? globalRootStore.todayStore.todayOrigin : origin,
      icon: <SparkleIcon size={20} color={Colors.PERSIMMON} />,
      ...(!fromToday && { actionText: 'View', action: () => navigate('Today') }),
    });
  }
  if (fromToday) {
    popToTop();
    if (isNew && finishCallback) setTimeout(finishCallback, BEFORE_CALLBACK_MS);
  } else if (fromProfile) {
    navigate('ProfileDetail');
  } else {
    closeSelf(screen, fromGenreSelection ? 2 : 1);
    finishCallback?.(picked);
  }
  choices.resetItems();
}
