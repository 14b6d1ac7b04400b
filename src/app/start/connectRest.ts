import { analyticsHooks } from '@/analytics/analyticsHooks';
import { serviceHooks } from '@/api/serviceHooks';
import { permissionPrompts } from '@/features/account/permissionPrompts';
import { aboveSession } from '@/features/account/session/aboveSession';
import { showUnlockedCategory } from '@/features/onboarding/picks/unlock';
import { remindOfAge } from '@/features/profile/edit/ageGate';
import { globalRootStore } from '@/features/stores/RootStore';
import { TodayManager } from '@/features/today/TodayManager';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { aboveNav } from '@/nav/aboveNav';
import { addressOf } from '@/nav/addresses';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { followGroups } from '@/records/followGroups';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { pendingWrites } from '@/session/pendingWrites';
import { reminders } from '../push/reminders';
import { connectRefetch } from './connectRefetch';

/**
 * Like `connect`, but for functions that the first screens don't need. Until their code has loaded, they do nothing.
 */
export function connectRest() {
  Object.assign(aboveSession, {
    leaveLiveEvent: () => void globalRootStore.liveEventStore.call.leaveEvent(),
    checkInterests: () => TodayManager.setupWithInterestCheck(),
    resetToday: () => TodayManager.reset(),
  } satisfies Partial<typeof aboveSession>);

  Object.assign(serviceHooks, {
    getTodayUnlockCategory: () => TodayManager.getTodayUnlockCategory(),
    offerNotifications: (item) => void permissionPrompts.handleNotificationPermission(item),
    showUnlockedCategory,
    remindOfRecommendations: (category) => reminders.scheduleRecommendationsReadyReminder(category),
  } satisfies Partial<typeof serviceHooks>);

  Object.assign(analyticsHooks, {
    detailsOfSession(name) {
      const { activeCategoriesDisplay, todayOrigin } = globalRootStore.todayStore;
      return name === 'Today' ? { category: activeCategoriesDisplay, origin: todayOrigin } : {};
    },
  } satisfies Partial<typeof analyticsHooks>);

  Object.assign(aboveNav, {
    addressOf,
    saveItem(item, done) {
      if (itemStates.hasActedOnItem(item)) return done(); // Saving would replace "Read" with "Want to Read".
      globalRootStore.itemStore.bookmark(item, () => {
        if (itemRecords.getItem(item)?.bookmarked) done(); // if saving fails, the store shows the error
      });
    },
  } satisfies typeof aboveNav);

  shell.onPageHide(pendingWrites.storeQueued);
  shell.onPageHide(() => globalRootStore.listStore.storeLists());
  connectRefetch();
  followGroups();
  void startPicture.hasLeft.then(() => {
    void StreamingServiceHelper.setup();
    remindOfAge();
  });
}
