import { family } from '../http/family';
import { text } from '../http/read';
import { without } from '../records/titles';

/** What advertisers have booked. A unit's address begins with the account; builds for tests ask for "vorlin_" units. */
export const adverts = family({
  'GET advertPath': ({ service, query }) => {
    const unit = text(query.unit).replace(/^\/?[^/]+\/(vorlin_)?/, '');
    const advert = service.world.adverts.first((one) => one.unit === unit);
    return { advert: advert ? without(advert, ['unit']) : null };
  },
});
