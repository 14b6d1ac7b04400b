import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { FACEBOOK_FRIEND_MODAL } from '@/core/constants/storageKeys';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';
import { permissionFlows } from '@/features/account/permissionFlows';
import { sessionState } from '@/features/account/sessionState';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { navigationRef } from '@/nav/navigationRef';
import type { RouteName } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { snoozes } from '../snoozes';

const { ONBOARDING_EVENTS } = Constants;
const { LAST_SEEN_DATE } = FACEBOOK_FRIEND_MODAL;

/** Whether `page` is the current page. An intro may only cover the page that it explains. */
const isOn = (page: RouteName) => navigationRef.getCurrentRoute()?.name === page;

const NEW_USER_DAYS = 7;
const BADGES_DELAY_MS = 1000;
let badgeTimer: ReturnType<typeof setTimeout> | null = null;

/** Returns a function that offers notifications, unless they are already allowed or the offer is snoozed. */
const offerNotifications = (messageType: string, snooze: keyof typeof snoozes, key: string) => async () => {
  if (!processState.accountAge) return; // On their first day, users have already been asked during the setup.
  const offer = session.unlessEnded((granted: boolean) => {
    if (granted) snoozes[snooze]();
    else promptQueue.showInAppMessage(messageType);
  });
  const until = await CacheManager.getItemWithPromise<string>(key);
  if (until && Date.parse(until) > Date.now()) return;
  permissionFlows.isAuthorized(offer);
};

export const checks = {
  /**
   * Call when the Today tab is shown. New users who miss their intro on the first day, for example because an
   * invitation started the app, can still see it during their first week.
   */
  checkHomeIntroStatus() {
    if (Device.isAndroid() || DeeplinkManager.wasAppLaunchedFromDeeplink() || !promptQueue.isFree()) return;
    ownership.setGlobalAccountAge();
    const age = processState.accountAge ?? NEW_USER_DAYS;
    // Signing up on this device marks the intro for older accounts as complete.
    const isNew = age === 0 || (age < NEW_USER_DAYS && stageFlags.isHomeIntroExistingComplete());
    if (isNew ? stageFlags.isHomeIntroNewComplete() : stageFlags.isHomeIntroExistingComplete()) return;
    promptQueue.showModalWithoutConflict(isNew ? 'HomeIntroNew' : 'HomeIntroExisting', undefined, {
      isDue: () => isOn('Today'),
    });
  },

  /** Call when the search page is shown. `isUnused` tells whether the user still hasn't started a search. */
  checkSearchIntroStatus(isUnused = () => true) {
    if (promptQueue.isFree() && !stageList.isComplete('onboarding.searchIntro')) {
      promptQueue.showModalWithoutConflict('SearchIntro', undefined, {
        isDue: () => isOn('NewFind') && isUnused(),
        isUntimely: () => false, // the search field has focus from the start
      });
    }
  },

  checkNotificationPermissionForEventsInAppMessageStatus: offerNotifications(
    ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS,
    'setPermissionEventsInAppMessageComplete',
    'completeUntil.stagePermissionsEventsMessages',
  ),
  checkNotificationPermissionForFollowInAppMessageStatus: offerNotifications(
    ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOLLOW_USER,
    'setPermissionFollowUserInAppMessageComplete',
    'completeUntil.stagePermissionsFollowUserMessage',
  ),

  /**
   * Suggests following Facebook friends on the first check, and whenever another friend has joined since the last one.
   */
  checkFacebookFriendStatus() {
    const isSameSession = session.createCheck();
    UserService.getFacebookFriends(false, async (_error, found) => {
      const friends = UserService.cleanSuggestedItems(found ?? []).filter(
        ({ _id }) => !UserService.hasSentFollowRequestToUser(_id),
      );
      if (!friends.length || !isSameSession()) return;
      const seen = await CacheManager.getItemWithPromise<string>(LAST_SEEN_DATE);
      if (!isSameSession()) return;
      CacheManager.setItem(LAST_SEEN_DATE, new Date());
      const isNew = ({ createDate }: User) => !seen || Date.parse(createDate ?? '') > Date.parse(seen);
      if (friends.some(isNew)) promptQueue.showFacebookFriendModal(friends);
    });
  },

  /** Updates the user's badges after a like or dislike. */
  checkRecommendStatus() {
    if (badgeTimer) return; // The request that is already scheduled covers this change, too.
    const updateBadges = session.unlessEnded(() =>
      UserService.getBadgesForUser(() => sessionState.refreshCurrentUser()),
    );
    badgeTimer = setTimeout(() => {
      badgeTimer = null;
      updateBadges();
    }, BADGES_DELAY_MS);
  },
};
