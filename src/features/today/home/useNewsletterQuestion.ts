import { useEffect } from 'react';
import { Device } from '@/core/Device';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { navigationRef, push } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { session } from '@/session/session';

/** Delay that lets the page appear first. */
const DELAY_MS = 1000;

/**
 * Whether the user signed in with Facebook, Google or Apple. Users who signed up with an email address have already
 * answered the newsletter question in the sign-up form.
 */
const cameByProvider = () => AuthManager.fbConnected() || AuthManager.googleConnected() || AuthManager.appleConnected();

/** Whether to ask the user. They may already have subscribed on another device, which `emailOptIn` shows. */
const isDue = () => !OnboardingManager.CAMarketingStatusComplete() && !session.user.emailOptIn && cameByProvider();
const isElsewhere = () => navigationRef.getCurrentRoute()?.name !== 'Today';

/** Asks users with a Canadian locale whether they want the newsletter, while the Today tab is visible. */
export function useNewsletterQuestion() {
  useEffect(() => {
    const ask = () => {
      if (Device.isCanadianLocale() && isDue()) {
        promptQueue.showInTurn(() => push('CanadianMarketingModal'), { isDue, isUntimely: isElsewhere });
      }
    };
    const timer = setTimeout(ask, DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
}
