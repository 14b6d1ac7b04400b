import type { User } from '@/core/types';
import { members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import type { TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import { userPropsWithPrefix } from '../groups/userProps';
import { telemetry } from '../telemetry';

const send = telemetry.trackFBEvent;

/** Reports an action, such as saving an item, as Facebook's purchase event. Nothing is actually purchased. */
const valued = (type: string, props: object = {}) => send('fb_mobile_purchase', { ...props, fb_content_type: type });
const valuedIn = (type: string) => (location: TrackingOrigin, category?: string) =>
  valued(type, { Location: location, Category: category });
const ofCategory = (event: string) => (category?: string) => send(event, { Category: category });
const ofType =
  (event: string, name = 'Type') =>
  (type?: string) =>
    send(event, { [name]: type });
const alone = (event: string) => () => send(event);

/** Events for Facebook's advertising. The other event tables send them together with their own events. */
export const facebookEvents = members({
  _fbTrackAddRecommendation: valuedIn('Recommendation'),
  _fbTrackSeenItem: valuedIn('Seen it'),
  _fbTrackSaveRecommendation: valuedIn('Save'),
  _fbTrackAnsweredAnAsk: (category?: string) => valued('Suggestion', { Category: category }),
  _fbTrackAddTip: (type: string) => valued(type),
  _fbTrackItemInteraction: (type: string, location: TrackingOrigin) => valued(type, { Location: location }),

  _fbTrackCreateAnAsk: ofCategory('Create an Ask'),
  _fbTrackCreatedList: ofCategory('Created List'),
  _fbTrackUnlockAchievement: ofCategory('fb_mobile_achievement_unlocked'),
  _fbTrackLike: ofType('Like'),
  _fbTrackLevelAchieved: ofType('fb_mobile_level_achieved'),
  _fbTrackFollowedUser: ofType('Followed a User', 'User Type'),
  _fbTrackViewedContent: ofType('fb_mobile_content_view', 'fb_content_type'),
  _fbTrackFeedSession: (number: number) => send('Feed Session Number', { 'Session Number': number }),
  _fbTrackSearch: (query?: string, category?: string) =>
    send('fb_mobile_search', { fb_search_string: query, Category: category }),

  _fbTrackAddedItemToList: (title?: string, category?: string) =>
    send('fb_mobile_add_to_wishlist', { 'List Title': title, Category: category }),
  _fbTrackFollowedList: ({ title, categories, reason, curator, owner }: TrackedList) =>
    send('Follow a List', {
      'List Title': title,
      Category: categoryValue(categories),
      'Curated By': reason ? 'Suggested' : curator?.firstName,
      ...userPropsWithPrefix(owner, 'Author'),
    }),

  _fbTrackShare: (type: string, author: User | string | null | undefined, category?: string) =>
    send('Share', { Type: type, Category: category, ...userPropsWithPrefix(author, 'Author') }),
  _fbTrackInviteFriends: alone('Invite Friends'),
  _fbTrackInviteToGroup: alone('Invite To Group'),
  _fbTrackInviteToDiscussion: alone('Invite To Discussion'),
});
