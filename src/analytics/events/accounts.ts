import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';
import { screens } from '@/platform/analytics';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { aboveAnalytics } from '../aboveAnalytics';
import { event, members } from '../event';
import { marketingProfile } from '../marketingProfile';
import { telemetry } from '../telemetry';
import { userIdentity } from '../userIdentity';

interface Entry {
  user: User;
  /** How the user came in: one of `Constants.REGISTRATION_MECHANISM`. */
  mechanism: string;
}

/** The marketing service wants to hear of a new user when it knows them. */
const KNOWN_MS = 5000;

function identify(user: User) {
  userIdentity.setMixpanelUserIdentity(user);
  marketingProfile.setBrazeUser(user);
}

const setUpTracking = (done?: () => void) =>
  aboveAnalytics.setupTrackingDependentManagers(() => {
    telemetry.setAppsFlierUserId(session.userId);
    done?.();
  });

/** Whether this session's sign-up is on its way to the services. */
let isTelling = () => false;

/** New accounts, log-ins and the end of an account. */
export const accountEvents = members({
  registered({ user, mechanism }: Entry) {
    screens.event('sign_up', { mechanism });
    telemetry.setMixpanelAlias(user);
    identify(user);
    track('Registered', { Mechanism: mechanism, Interface: 'app' });
    const trackInBraze = session.unlessEnded(() => telemetry.trackBrazeEvent('Registered', { Mechanism: mechanism }));
    setTimeout(trackInBraze, KNOWN_MS);
    telemetry.setMixpanelCommonProperty({ 'Registration App Version': deviceInfo.version() });
    if (processState.useTVOnboardingFlow) accountEvents.onboardedFromTV();
    CacheManager.setItem(Constants.REGISTERED_MECHANISM, mechanism);
    if (Device.isAndroid()) accountEvents.setupPostRegistrationTrackingIfNeeded();
  },

  /** Tells the services that bring in new users of a sign-up, once, as soon as the user has said whether they may know. */
  setupPostRegistrationTrackingIfNeeded() {
    if (isTelling()) return;
    const isSameSession = session.createCheck();
    isTelling = isSameSession;
    const end = () => void (isTelling = () => false);
    void CacheManager.getItemWithPromise<string>(Constants.REGISTERED_MECHANISM).then((mechanism) => {
      if (!isSameSession()) return;
      if (!mechanism) return end();
      setUpTracking(() => {
        if (!isSameSession()) return;
        end();
        telemetry.trackAppsFlyer('Registered', { Mechanism: mechanism });
        telemetry.trackFBEvent('fb_mobile_complete_registration', { fb_registration_method: mechanism });
        CacheManager.removeItem(Constants.REGISTERED_MECHANISM);
      });
    });
  },

  loggedIn({ user, mechanism }: Entry) {
    identify(user);
    track('Logged In', { Mechanism: mechanism, Interface: 'app' });
    setUpTracking();
  },
  /** A TV was connected right after the account was made. */
  onboardedFromTV: event('Onboarded Through TV'),
  accountDeleted: event('Account Deleted'),
});
