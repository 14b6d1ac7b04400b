import { family } from '../http/family';
import { text } from '../http/read';
import { without } from '../records/titles';

/**
 * Ads by ad unit. Requested units start with the app's account at the ad network, followed by "vorlin_" in test builds.
 */
export const adverts = family({
  'GET advertPath': ({ service, query }) => {
    const unit = text(query.unit).replace(/^\/?[^/]+\/(vorlin_)?/, '');
    const advert = service.world.adverts.first((one) => one.unit === unit);
    return { advert: advert ? without(advert, ['unit']) : null };
  },
});
