import { event, members } from '../event';
import { user } from '../parts';

const report = (name: string) => event(`Friends Feed - ${name}`, user, { origin: 'Friends Feed' });

export const FriendsFeedTracking = members({
  didLoadScreen: report('Did Load Screen'),
  didPullToRefresh: report('Did Pull To Refresh'),
  didScrollToFetchMore: report('Did Reach List End Fetching More Feed'),
});
