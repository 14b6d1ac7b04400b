import { family } from '../http/family';
import { text } from '../http/read';
import { without } from '../records/titles';

/**
 * Booked ads. A unit's path starts with the advertiser's account. Test builds request units that start with "vorlin_".
 */
export const adverts = family({
  'GET advertPath': ({ service, query }) => {
    const unit = text(query.unit).replace(/^\/?[^/]+\/(vorlin_)?/, '');
    const advert = service.world.adverts.first((one) => one.unit === unit);
    return { advert: advert ? without(advert, ['unit']) : null };
  },
});
