import { event, members } from '@/analytics/event';
import { accountEvents } from '@/analytics/events/accounts';
import { alertEvents } from '@/analytics/events/alerts';
import { appRatingEvents } from '@/analytics/events/appRating';
import { arcadeEvents } from '@/analytics/events/arcade';
import { askEvents } from '@/analytics/events/asks';
import { commentEvents } from '@/analytics/events/comments';
import { discoverEvents } from '@/analytics/events/discover';
import { discussionEvents } from '@/analytics/events/discussions';
import { facebookEvents } from '@/analytics/events/facebook';
import { feedEvents } from '@/analytics/events/feeds';
import { groupEvents, inTab } from '@/analytics/events/groups';
import { itemEvents, testIfUnlockedWithEnoughRecsForItem } from '@/analytics/events/items';
import { linkEvents } from '@/analytics/events/links';
import { listEvents } from '@/analytics/events/lists';
import { liveEvents } from '@/analytics/events/liveEvents';
import { marketingEvents } from '@/analytics/events/marketing';
import { notificationEvents } from '@/analytics/events/notifications';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { peopleEvents } from '@/analytics/events/people';
import { searchEvents } from '@/analytics/events/search';
import { sessionEvents } from '@/analytics/events/sessions';
import { sharingEvents } from '@/analytics/events/sharing';
import { todayEvents } from '@/analytics/events/today';
import { todayCardEvents } from '@/analytics/events/todayCards';
import { tvEvents, tvProps } from '@/analytics/events/tv';
import { categoryValue } from '@/analytics/groups/categoryValue';
import { clubProps } from '@/analytics/groups/groupProps';
import { hasTip, itemProps, itemPropsOnly } from '@/analytics/groups/itemProps';
import { listProps, sparkProps } from '@/analytics/groups/listProps';
import { notificationProps } from '@/analytics/groups/notificationProps';
import {
  cleanDiscoverMechanism,
  originProps,
  replaceParentOrigin,
  setPageOrigin,
  setSublocation,
  type TrackingOrigin,
} from '@/analytics/groups/originProps';
import { askProps, commentProps, discussionProps, postProps, promoProps } from '@/analytics/groups/postProps';
import { quizProps } from '@/analytics/groups/quizProps';
import { suggestionProps } from '@/analytics/groups/suggestionProps';
import { defaultProps, ownProps, userPropsWithPrefix, variantProps } from '@/analytics/groups/userProps';
import { telemetry } from '@/analytics/telemetry';

type Person = Parameters<typeof userPropsWithPrefix>[0];

type Maker = (...about: never[]) => unknown;

/** Wraps functions so that they return no properties for a malformed record instead of throwing. */
const orNone = <Table extends Record<string, Maker>>(table: Table) =>
  Object.fromEntries(
    Object.entries(table).map(([name, make]) => [
      name,
      (...about: never[]) => {
        try {
          return make(...about);
        } catch {
          return {};
        }
      },
    ]),
  ) as Table;

const groups = orNone({
  _getUserPropsWithPrefix: userPropsWithPrefix,
  _getUserProps: (user: Person) => userPropsWithPrefix(user, 'User'),
  _getAuthorProps: (user: Person) => userPropsWithPrefix(user, 'Author'),
  _getSharedUserProps: (user: Person) => userPropsWithPrefix(user, 'Shared User'),
  _getUserVariantsProps: variantProps,
  _getOriginPropsFromString: (origin?: string | null) => originProps(origin),
  _getOriginProps: originProps,
  _replaceParentOriginString: (origin: TrackingOrigin, location: string) => replaceParentOrigin(origin ?? '', location),
  _getCategoryProp: categoryValue,
  _constructDefaultProps: defaultProps,
  _constructItemProps: itemProps,
  _constructItemPropsOnly: itemPropsOnly,
  _itemHasTip: hasTip,
  _constructSuggestionProps: suggestionProps,
  _constructListProps: listProps,
  _constructSparkProps: sparkProps,
  _constructAskProps: askProps,
  _constructNotificationProps: notificationProps,
  _constructClubProps: clubProps,
  _constructDiscussionProps: discussionProps,
  _constructPostProps: postProps,
  _constructCommentProps: commentProps,
  _constructQuizProps: quizProps,
  getPromoTrackingProps: promoProps,
  testIfUnlockedWithEnoughRecsForItem,
  setSublocation,
  setPageOrigin,
  replaceParentOrigin,
  cleanDiscoverMechanism,
});

type Extra = object | null;
const send = (name: string, ...parts: (Extra | undefined)[]) => event(name, ...parts.map((part) => part ?? {}))();

const senders = members({
  _trackFBEvent: telemetry.trackFBEvent,
  _trackBrazeEvent: telemetry.trackBrazeEvent,
  _trackItemEvent: (
    name: string,
    item: Parameters<typeof itemProps>[0],
    origin: TrackingOrigin,
    withTip?: boolean,
    extra?: Extra,
  ) => send(name, itemProps(item, origin, withTip), extra),
  _trackListEvent: (name: string, list: Parameters<typeof listProps>[0], origin: TrackingOrigin, extra?: Extra) =>
    send(name, listProps(list, origin), extra),
  _trackSparkEvent: (name: string, spark: Parameters<typeof sparkProps>[0], origin: TrackingOrigin, extra?: Extra) =>
    send(name, sparkProps(spark), originProps(origin), extra),
  _trackAskEvent: (name: string, ask: Parameters<typeof askProps>[0], origin: TrackingOrigin, extra?: Extra) =>
    send(name, askProps(ask, origin), extra),
  _trackNotificationEvent: (name: string, note: Parameters<typeof notificationProps>[0], extra?: Extra) =>
    send(name, notificationProps(note), extra),
  _trackClubEvent: (name: string, club: Parameters<typeof clubProps>[0], origin: TrackingOrigin, extra?: Extra) =>
    send(name, clubProps(club), inTab(origin), extra),
  _trackClubEventEvent: (
    name: string,
    clubEvent: { _id: string; name?: string } | null | undefined,
    club: Parameters<typeof clubProps>[0],
    origin: TrackingOrigin,
    extra?: Extra,
  ) => liveEvents.logClubEvent({ ...extra, eventName: name, clubEvent, club, origin }),
  _trackDiscussionEvent: (
    name: string,
    discussion: Parameters<typeof discussionProps>[0],
    origin: TrackingOrigin,
    extra?: Extra,
  ) => send(name, discussionProps(discussion), originProps(origin), extra),
  _trackPostEvent: (name: string, post: Parameters<typeof postProps>[0], origin: TrackingOrigin, extra?: Extra) =>
    send(name, postProps(post, origin), ownProps(), itemPropsOnly(post?.itemInfo), extra),
  _trackCommentEvent: (
    name: string,
    comment: Parameters<typeof commentProps>[0],
    origin: TrackingOrigin,
    extra?: Extra,
  ) => send(name, commentProps(comment), originProps(origin), extra),
  _trackTVEvent: (name: string, props?: Extra) => send(name, tvProps(), props),
});

/** All analytics events, for tests and tools. The app imports their tables directly. */
export const TrackingHelper = {
  ...accountEvents,
  ...alertEvents,
  ...appRatingEvents,
  ...arcadeEvents,
  ...askEvents,
  ...commentEvents,
  ...discoverEvents,
  ...discussionEvents,
  ...facebookEvents,
  ...feedEvents,
  ...groupEvents,
  ...itemEvents,
  ...linkEvents,
  ...listEvents,
  ...liveEvents,
  ...marketingEvents,
  ...notificationEvents,
  ...onboardingEvents,
  ...peopleEvents,
  ...searchEvents,
  ...sessionEvents,
  ...sharingEvents,
  ...todayCardEvents,
  ...todayEvents,
  ...tvEvents,
  ...groups,
  ...senders,
};
