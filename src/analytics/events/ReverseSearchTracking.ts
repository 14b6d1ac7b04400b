import { event, members } from '../event';
import type { TrackingOrigin } from '../groups/originProps';
import { user } from '../parts';

/** Events about searches for friends by email address or phone number. */
export const ReverseSearchTracking = members({
  didTapSearch: (searchType: 'email' | 'phone', searchValue: string, origin: TrackingOrigin) =>
    event('Reverse Search Invite - Did Tap Search', user, { origin, searchType, searchValue })(),
});
