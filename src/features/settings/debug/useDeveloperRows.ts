import { Constants } from '@/core/Constants';
import { ABTestingManager } from '@/features/account/ABTestingManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { useStores } from '@/features/stores/StoreContext';
import { TodayCategoryTabsConfig } from '@/features/today/TodayCategoryTabsConfig';
import { push as openScreen } from '@/nav/navigationRef';
import { push } from '@/platform/push';
import { CacheManager } from '@/session/cache/CacheManager';
import { videoCache } from '@/session/cache/videoCache';
import { processState } from '@/session/processState';
import { STAGES } from '@/session/stages/stages';

const CATEGORY_FEEDS = TodayCategoryTabsConfig.map(
  ({ apiCategory }) => `${Constants.TODAY_CATEGORY_FEED}_${apiCategory}`,
);
const FEEDS = [
  ...CATEGORY_FEEDS,
  Constants.TODAY_FEED_PICKED_FOR_YOU,
  Constants.TODAY_FEED_TRENDING_ITEMS,
  Constants.TODAY_FEED_TRENDING_LISTS,
  Constants.TODAY_FEED_VIP_LISTS,
];
/** Delay between removing the cached cards and requesting new ones. */
const REMOVAL_MS = 2000;
const NOTIFICATION_DELAY_MS = 10_000;

function resetTodayWalkthroughs() {
  OnboardingManager.resetStatusCompleteFor(STAGES.STAGE_TODAY_CARD_WALKTHROUGH);
  OnboardingManager.resetStatusCompleteFor(STAGES.STAGE_ASK_CARD_WALKTHROUGH);
}

/** Schedules a notification like the reminder about saved books. */
function testNotification() {
  const title = 'Need a new book to read? 📖';
  const body = 'Check out the books you saved!';
  push.schedule({
    title,
    message: body,
    date: new Date(Math.floor((Date.now() + NOTIFICATION_DELAY_MS) / 1000) * 1000),
    userInfo: { id: Constants.REMINDERS.GENERAL, app_link: 'saves/Books', isLocal: true, message: { title, body } },
  });
}

export function useDeveloperRows(): [title: string, act: () => void][] {
  const { todayStore } = useStores();
  const showToday = (keys: string[], useTodayDemoCards: boolean, useTodayCombinedCards: boolean) => () => {
    CacheManager.removeItems(keys);
    Object.assign(processState, { useTodayDemoCards, useTodayCombinedCards });
    setTimeout(() => void todayStore.initialize(), REMOVAL_MS);
  };
  return [
    ['Debug', () => openScreen('DebugView')],
    ['Year In Review', () => openScreen('YearInReview')],
    ['Korvanta Replay', () => openScreen('KorvantaReplay')],
    ['Reset Today Walkthroughs', resetTodayWalkthroughs],
    ['Clear Video Cache', () => void videoCache.checkAndClearVideoCache(true)],
    [
      'Reset Announcement Modal/Action Button',
      () => OnboardingManager.resetStatusEmptyFor([STAGES.STAGE_TVCONNECT_ANNOUNCEMENT_MODAL]),
    ],
    ['Reset Today Cache', showToday(FEEDS, false, false)],
    ['Today Demo Cards', showToday(CATEGORY_FEEDS, true, false)],
    ['Combo Today Feed (no filter)', showToday(CATEGORY_FEEDS, false, true)],
    ['Reset All Variants and Modals', ABTestingManager.randomizeVariantsForTest],
    ['Test Local Notification', testNotification],
  ];
}
