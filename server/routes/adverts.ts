import { family } from '../http/family';
import { text } from '../http/read';
import { without } from '../records/titles';

/**
 * Returns the ad for an ad unit. Requests contain the unit's name with a prefix: the app's account at the ad network
 * and, in test builds, "vorlin_".
 */
export const adverts = family({
  'GET advertPath': ({ service, query }) => {
    const unit = text(query.unit).replace(/^\/?[^/]+\/(vorlin_)?/, '');
    const advert = service.world.adverts.first((one) => one.unit === unit);
    return { advert: advert ? without(advert, ['unit']) : null };
  },
});
