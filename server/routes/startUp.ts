import { checkHandle } from '../accounts/rules';
import type { Routes } from '../http/Call';
import { providers } from '../records/providers';

/** What the app asks for before or while somebody signs in. */
export const startUp: Routes = {
  'GET appConfigPath': () => ({
    pick5Items: { Books: 10, 'TV & Movies': 20, Podcasts: 5, Restaurants: 3 },
    referralRewardType: 'amazon',
  }),
  'GET getUserFeaturesPath': () => ({ featureCohorts: { cohorts: [] } }),
  'POST heartbeatPath': () => ({ success: true }),
  'GET streamingConfigPath': () => providers,
  'GET handleAvailabilityPath': ({ service, params }) => {
    checkHandle(service.world, params.handleName ?? '');
    return { available: true };
  },
};
