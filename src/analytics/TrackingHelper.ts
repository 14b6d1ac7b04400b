import { notificationProps } from './groups/notificationProps';
import { originProps, setPageOrigin } from './groups/originProps';
import { promoProps } from './groups/postProps';
import { quizProps } from './groups/quizProps';
import { accounts } from './tracking/accounts';
import { alerts } from './tracking/alerts';
import { appRatingEvents } from './tracking/appRating';
import { bundles } from './tracking/bundles';
import { comments } from './tracking/comments';
import { follows } from './tracking/follows';
import { items } from './tracking/items';
import { itemStates } from './tracking/itemStates';
import { links } from './tracking/links';
import { lists } from './tracking/lists';
import { memberships } from './tracking/memberships';
import { notifications } from './tracking/notifications';
import { posts } from './tracking/posts';
import { quizzes } from './tracking/quizzes';
import { reactions } from './tracking/reactions';
import { sessions } from './tracking/sessions';
import { sharing } from './tracking/sharing';
import { todayCards } from './tracking/todayCards';
import { todayStack } from './tracking/todayStack';
import { unlocking } from './tracking/unlocking';

/** Every report on the use of the app. Screens and services import the one table that they need. */
export const TrackingHelper = {
  ...accounts,
  ...alerts,
  ...appRatingEvents,
  ...bundles,
  ...comments,
  ...follows,
  ...items,
  ...itemStates,
  ...links,
  ...lists,
  ...memberships,
  ...notifications,
  ...posts,
  ...quizzes,
  ...reactions,
  ...sessions,
  ...sharing,
  ...todayCards,
  ...todayStack,
  ...unlocking,
  setPageOrigin,
  getPromoTrackingProps: promoProps,
  _getOriginProps: originProps,
  _constructQuizProps: quizProps,
  _constructNotificationProps: notificationProps,
};
