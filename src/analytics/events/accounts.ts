import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';
import { screens } from '@/platform/analytics';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { analyticsHooks } from '../analyticsHooks';
import { event, members } from '../event';
import { marketingProfile } from '../marketingProfile';
import { telemetry } from '../telemetry';
import { userIdentity } from '../userIdentity';

interface Entry {
  user: User;
  /** One of `Constants.REGISTRATION_MECHANISM`. */
  mechanism: string;
}

/** Time that the marketing service needs to register a new user. */
const MARKETING_DELAY_MS = 5000;

function identify(user: User) {
  userIdentity.setMixpanelUserIdentity(user);
  marketingProfile.setBrazeUser(user);
}

const setUpTracking = (done?: () => void) =>
  analyticsHooks.setupTrackingDependentManagers(() => {
    telemetry.setAppsFlierUserId(session.userId);
    done?.();
  });

/** Returns whether the sign-up of the current session is being reported. */
let isReporting = () => false;

export const accountEvents = members({
  registered({ user, mechanism }: Entry) {
    screens.event('sign_up', { mechanism });
    telemetry.setMixpanelAlias(user);
    identify(user);
    track('Registered', { Mechanism: mechanism, Interface: 'app' });
    const trackInBraze = session.unlessEnded(() => telemetry.trackBrazeEvent('Registered', { Mechanism: mechanism }));
    setTimeout(trackInBraze, MARKETING_DELAY_MS);
    telemetry.setMixpanelCommonProperty({ 'Registration App Version': deviceInfo.version() });
    if (processState.useTVOnboardingFlow) accountEvents.onboardedFromTV();
    CacheManager.setItem(Constants.REGISTERED_MECHANISM, mechanism);
    if (Device.isAndroid()) accountEvents.setupPostRegistrationTrackingIfNeeded();
  },

  /** Reports a sign-up once to the attribution services, after the user has allowed or denied tracking. */
  setupPostRegistrationTrackingIfNeeded() {
    if (isReporting()) return;
    const isSameSession = session.createCheck();
    isReporting = isSameSession;
    const end = () => void (isReporting = () => false);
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
  /** The user signed up through a link from their TV, or linked a TV right after signing up. */
  onboardedFromTV: event('Onboarded Through TV'),
  accountDeleted: event('Account Deleted'),
});
