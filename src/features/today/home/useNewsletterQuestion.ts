import { useEffect } from 'react';
import { Device } from '@/core/Device';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { push } from '@/nav/navigationRef';

/** Lets the page appear first. */
const DELAY_MS = 1000;

/** Users who sign up by email are asked in the form. */
const cameByProvider = () => AuthManager.fbConnected() || AuthManager.googleConnected() || AuthManager.appleConnected();

/** Asks users in Canada once whether they want the newsletter. */
export function useNewsletterQuestion() {
  useEffect(() => {
    const timer = setTimeout(() => {
      const isOpen = !OnboardingManager.CAMarketingStatusComplete();
      if (isOpen && Device.isCanadianLocale() && cameByProvider()) push('CanadianMarketingModal');
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
}
