import { globalRootStore } from '@/features/stores/RootStore';
import { closeSelf } from '@/nav/closeSelf';
import { navigate, popToTop, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { processState } from '@/session/processState';
import { SparkleIcon } from '@/ui/icons/SparkleIcon';
import { Colors } from '@/ui/theme/palettes';
import { servedName } from '../categories';
import { choices } from '../choices';
import { setUpFlow } from '../setUpFlow';

type Screen = Pick<ScreenProps<'RecSelection'>, 'navigation' | 'route'>;

/** Gives the Today tab time to appear before `finishCallback` is called. */
const CALLBACK_DELAY_MS = 1000;
/**
 * Number of categories besides the current one. Once the user has unlocked them all, the next step of the setup opens.
 */
const OTHER_CATEGORIES = 2;

/**
 * Continues the setup: returns to the choice of categories or, once the user has unlocked them all, opens the next
 * step.
 */
export function leavePicksInSetUp({ navigation, route }: Screen, isNew: boolean) {
  const { origin, numCategoriesUnlocked = 0 } = route.params ?? {};
  if (origin === 'Today') return popToTop();
  // Users who started the setup on their TV connect the TV to their account next.
  if (processState.useTVOnboardingFlow && processState.connectedTV) return push('TVConnectAccount');
  if (isNew && numCategoriesUnlocked >= OTHER_CATEGORIES) return setUpFlow.navigateToPostSelectionScreen();
  navigation.reset({ index: 0, routes: [{ name: 'CategorySelection', params: { isUnlocked: true } }] });
}

/** Shows a toast if the category was just unlocked, then leaves the screen. */
export function leavePicks(screen: Screen, isNew: boolean) {
  const { category = '', origin, selectedGenres, finishCallback, ...from } = screen.route.params ?? {};
  const picked = choices.getSelectedItemsForCategory(category);
  if (isNew) {
    const { todayStore } = globalRootStore;
    const view = () => {
      navigate('Today');
      todayStore.showCategory(servedName(category));
    };
    overlays.showTodayToast({
      message: `**${category}** added to **For You**`,
      type: 'Categroy Added', // misspelled, but analytics depends on it
      origin: from.fromToday ? todayStore.todayOrigin : origin,
      icon: <SparkleIcon size={20} color={Colors.PERSIMMON} />,
      ...(!from.fromToday && { actionText: 'View', action: view }),
    });
  }
  if (from.fromToday) {
    popToTop();
    if (isNew && finishCallback) setTimeout(finishCallback, CALLBACK_DELAY_MS);
  } else if (from.showSimilarUsers) {
    popToTop(); // so that Back doesn't return to the picks
    push('FollowInterstitial', { origin: 'Today', genres: selectedGenres, finishCallback });
  } else if (from.fromProfile) {
    navigate('ProfileDetail');
  } else {
    closeSelf(screen, from.fromGenreSelection ? 2 : 1);
    finishCallback?.(picked);
  }
  choices.resetItems(category);
}
