import { analyticsStarted, setPeopleProperties } from '@/core/analytics';
import { Device } from '@/core/Device';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { crashes, product } from '@/platform/analytics';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { stageFlags } from '@/session/stages/stageFlags';
import { analyticsHooks } from './analyticsHooks';
import { registration } from './registration';
import { telemetry } from './telemetry';

const identityOf = (user: User) => ({
  ...registration(user),
  firstName: user.firstName,
  lastName: user.lastName,
  email: user.email,
  handle: user.handle,
  'Account Age': processState.accountAge,
});

export const userIdentity = {
  setMixpanelUserIdentity(user: User & { tasteProfileVariantForToday?: string }) {
    ownership.setGlobalAccountAge();
    void userIdentity.setCrashlyticsUser(user);
    telemetry.setMixpanelCommonProperty({
      'User Id': user._id,
      ...identityOf(user),
      'Quiz Test': telemetry.getDisplayQuizVariant(),
    });
    if (analyticsStarted()) product.identify(user._id);
    setPeopleProperties({
      'Follower Count': user.followers?.length ?? 0,
      'Following Count': user.following?.length ?? 0,
      'Taste Profile Variant': user.tasteProfileVariantForToday,
      'Registration Platform': `${Device.isAndroid() ? 'Android' : 'iOS'} App`,
    });
    analyticsHooks.setPostRegistrationAttribution();
    void telemetry.setUpdateVersion();
    stageFlags.markCompleteForExistingUsers();
  },

  async setCrashlyticsUser(user: User) {
    try {
      const texts = Object.entries(identityOf(user)).map(([name, value]) => [name, String(value ?? '')]);
      const attributes: Record<string, string> = Object.fromEntries(texts);
      await Promise.all([crashes.setUser(user._id), crashes.setAttributes(attributes)]);
    } catch (error) {
      KVLogger.logError(error);
    }
  },
};
