import type { TextStyle } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { OnboardingManager } from '../OnboardingManager';

const { CLUB_EVENTS, ONBOARDING_EVENTS } = Constants;

export interface InAppMessage {
  text: string;
  style?: TextStyle;
  /** For messages that ask the user to turn on notifications: adds a bell, a link and a "Dismiss" button. */
  request?: {
    link: string;
    onLink(): void;
    onDismiss(): void;
    onShow(): void;
    onHide(): void;
  };
  /** Milliseconds until the message hides automatically. */
  hidesAfter?: number;
}

const permission = (text: string, name: string, from: string, snooze: () => void): InAppMessage => ({
  text,
  request: {
    link: 'Turn On Notifications',
    onLink() {
      snooze();
      push('NotificationSettings', { fromMessage: from });
    },
    onDismiss: snooze,
    onShow: () => track(`Notification Permission ${name} In App Message Shown`),
    onHide: () => track(`Notification Permission ${name} In App Message Dismissed`),
  },
});

const MESSAGES: Record<string, InAppMessage> = {
  [CLUB_EVENTS.SHOW_IN_APP_INVITE_SENT_MSG_MODAL]: {
    text: ' Your invitations have been sent!',
    style: { fontWeight: 'normal', textAlign: 'center', borderWidth: 0 },
    hidesAfter: 3500,
  },
  [ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOLLOW_USER]: permission(
    'Curious to know what your friends are talking about?',
    'Follow User',
    'Followed User',
    () => OnboardingManager.setPermissionFollowUserInAppMessageComplete(),
  ),
  [ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS]: permission(
    'Don’t miss out on future events.',
    'Events',
    'Events',
    () => OnboardingManager.setPermissionEventsInAppMessageComplete(),
  ),
};

export const messageOfType = (type?: string): InAppMessage => (type && MESSAGES[type]) || { text: '' };
