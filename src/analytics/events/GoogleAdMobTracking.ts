import { event, members } from '../event';
import { user } from '../parts';

const PLACES: Record<string, string> = {
  ask: 'Ask results',
  myFeed: 'My Feed',
  groupFeed: 'Communities all feed',
  discoverTrendingFeed: 'Discover trending feed',
  list: 'List view',
  pixel: 'Pixel view',
  image: 'Image view',
};

const report =
  (name: string) =>
  (place: string, unit?: string, extra: object = {}) =>
    event(name, user, { Location: PLACES[place], AdUnit: unit, Interface: 'app' }, extra)();

export const GoogleAdMobTracking = members({
  didViewAdUnit: report('Ad Shown'),
  didClickAdUnit: report('Google Ad Unit Clicked'),
});
