import { track } from '@/core/analytics';
import { KINDS } from '@/core/constants/kinds';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { marketing } from '@/platform/analytics';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { registration } from './registration';
import { telemetry } from './telemetry';

const NO_PHONE = '000-000-0000';

const genderOf = (gender: string) => KINDS.GENDER_DATA.find(({ value }) => value === gender)?.brazeValue ?? 'U';

const profileOf = (user: User) => ({
  firstName: user.firstName,
  lastName: user.lastName,
  email: user.email,
  phoneNumber: user.phoneNumber === NO_PHONE ? null : user.phoneNumber,
  dateOfBirth: user.birthYear && `${user.birthYear}-01-01`,
  gender: user.gender && genderOf(user.gender),
  homeCity: user.cityState,
});

const attributesOf = (user: User) => ({
  ...(user.handle && { Handle: user.handle }),
  ...registration(user),
  'Account Age': processState.accountAge,
  'Logged In': true,
  'Referral Reward Type': session.appConfig?.referralRewardType,
  'Quiz Test': telemetry.getDisplayQuizVariant(),
});

export const marketingProfile = {
  setBrazeUser(user: User) {
    telemetry.setBrazeUserIdentity(user);
    marketingProfile.setBrazeUserAttributes(user);
  },

  setBrazeUserAttributes(user: User) {
    try {
      for (const [field, value] of Object.entries(profileOf(user))) if (value) marketing.setProfile(field, value);
      for (const [name, value] of Object.entries(attributesOf(user))) marketing.attribute(name, value);
    } catch (error) {
      KVLogger.logError(error);
      track('Set Braze User Properties Error', { Error: (error as Error).message });
    }
  },
};
