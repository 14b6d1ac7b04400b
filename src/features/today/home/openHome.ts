import { sessionEvents } from '@/analytics/events/sessions';
import { UserService } from '@/api/UserService';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { push } from '@/platform/push';
import { session } from '@/session/session';
import type { TodayStore } from '../TodayStore';

/** What the first tab starts when it first shows. */
export function openHome(todayStore: TodayStore) {
  const { todayOrigin: origin } = todayStore;
  sessionEvents.initiatedSession({ sessionName: 'Today', category: todayStore.activeCategoriesDisplay, origin });
  AppSessionManager.initializeSession('Today', () => OnboardingManager.checkHomeIntroStatus());
  push.cancel();
  // Also brings the number of unread notifications and messages.
  UserService.getUserById(session.userId, 'firstName,lastName,profileImageURL', null, () => {});
  // After a failure the user decides when to try again.
  if (!todayStore.todayFeedFetched && !todayStore.todayFeedFailed) void todayStore.initialize();
}
