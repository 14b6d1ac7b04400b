import { FEATURE_FLAGS } from '../../src/core/constants/labels';
import { checkHandle } from '../accounts/rules';
import { family } from '../http/family';
import { record } from '../http/read';
import { providers } from '../records/providers';
import { meetWhere } from '../seed/live';
import { MAX_ZONE_MINUTES } from './games';

/**
 * With this flag, the notification prompt after posting an ask opens the app's own settings instead of the system's.
 */
const FEATURES = [
  { assigned: true, feature: { name: FEATURE_FLAGS.ASK_ENABLE_NOTIFICATIONS_SHOW_INSTRUCTIONS, enabled: true } },
];

/** Requests that the app can send without signing in. */
export const startUp = family({
  'GET appConfigPath': () => ({
    pick5Items: { Books: 10, 'TV & Movies': 20, Podcasts: 5, Restaurants: 3 },
    referralRewardType: 'amazon',
  }),
  'GET getUserFeaturesPath': () => ({ featureCohorts: { cohorts: FEATURES } }),
  'POST heartbeatPath': ({ service, body, user }) => {
    const { timezoneOffset } = record(body.payload);
    if (Number.isInteger(timezoneOffset) && Math.abs(Number(timezoneOffset)) <= MAX_ZONE_MINUTES) {
      meetWhere(service.world, Number(timezoneOffset));
      if (user) user.timezoneOffset = Number(timezoneOffset);
    }
    return { success: true };
  },
  'GET streamingConfigPath': () => providers,
  'GET handleAvailabilityPath': (call) => {
    // Users may change the letter case of their own handle.
    checkHandle(call.service.world, call.params.handleName ?? '', call.user ?? undefined);
    return { available: true };
  },
});
