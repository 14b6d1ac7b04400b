import { CommonActions, type NavigationAction } from '@react-navigation/native';
import { notificationEvents } from '@/analytics/events/notifications';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { OnboardingManager } from './OnboardingManager';
import { deviceToken } from './permission/deviceToken';
import { permissionFlows } from './permissionFlows';

const QUESTION = 'NotificationPermissionWithCategory';
const MODAL = 'NotificationPermissionModal';

/** The `session.epoch` in which the app last offered notifications about a series. It does so once per session. */
let seriesOfferedIn = -1;

interface Navigation {
  dispatch(action: NavigationAction): void;
}

const savedToken = () => new Promise<string | null>((resolve) => deviceToken.getSavedToken(resolve));
const authorized = () => new Promise<boolean>((resolve) => permissionFlows.isAuthorized(resolve));

export const permissionPrompts = {
  /** The last step of a sign-in: opens the app, or first asks for permission to send notifications. */
  async tokenAndPermissionCheck(navigation: Navigation, showProgressBar?: boolean, resetAction?: NavigationAction) {
    const isSameSession = session.createCheck();
    const token = await savedToken();
    const granted = !token && (await authorized());
    if (!isSameSession()) return;
    if (token) {
      void deviceToken.updateUserWithToken(token);
    } else if (granted) {
      track('Android notifications allowed', { location: 'Onboarding' });
      permissionFlows.initiateRequestPermissionFlow('Onboarding');
      OnboardingManager.setNotificationStatusComplete();
    } else {
      const routes = [{ name: QUESTION, params: { showProgressBar } }];
      return navigation.dispatch(resetAction ?? CommonActions.reset({ index: 0, routes }));
    }
    OnboardingManager.finishOnboarding();
  },

  /**
   * Offers notifications to a user who has just recommended a returning series. Does nothing during the setup, which
   * has its own prompt for notifications.
   */
  async handleNotificationPermission({ thirdPartyId, categories }: Item) {
    if (phase.current === 'setUp') return;
    const isSameSession = session.createCheck();
    const dismissed = await CacheManager.getItemWithPromise(Constants.NOTE_PERMISSION_ON_REC_DISMISSED);
    if (dismissed || (await authorized()) || !isSameSession()) return;
    ItemService.getItemByThirdPartyId(thirdPartyId, categories?.[0], (_error, item) => {
      if (item?.status !== 'Returning Series' || seriesOfferedIn === session.epoch) return;
      seriesOfferedIn = session.epoch;
      // Queued, because the user may be writing a review.
      promptQueue.showInTurn(() => push(MODAL), { isDue: isSameSession });
    });
  },

  trackAndChangeSettingForAskReplies: () =>
    UserService.updateSetting('askReplies', true, () =>
      notificationEvents.reportNotificationSetting({ setting: ['askReplies', true], location: 'Ask Modal' }),
    ),

  verifyAndSetAskPushPermission: () =>
    permissionFlows.initiateRequestPermissionFlowWithBackup('Ask', (granted) => {
      if (granted) permissionPrompts.trackAndChangeSettingForAskReplies();
    }),
};
