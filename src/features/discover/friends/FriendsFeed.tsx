import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import { FriendsFeedTracking } from '@/analytics/events/FriendsFeedTracking';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Page } from '@/core/PagedFeed';
import type { Cursors, Done, Failure, FeedPage } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import type { ScreenProps } from '@/nav/params';
import { startGrace } from '@/platform/doubleTaps';
import { UserManager } from '@/records/UserManager';
import { storable, storedPage } from '@/session/cache/storedPage';
import { focus } from '@/session/focus';
import { session } from '@/session/session';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { advertsOf, ListWithAdverts } from '@/ui/adverts/ListWithAdverts';
import { AboveTabBar } from '../components/AboveTabBar';
import { feedStyles } from '../components/FeedRow';
import { useHidden } from '../components/useHidden';
import { FriendsRow, ORIGIN } from './FriendsRow';
import { NoFriends } from './NoFriends';
import { actorOf, contentOf, prepareEntries, type Row } from './prepareEntry';

const COMPOSE = 'friendsFeedComposeEvent';
const CLOSE = 'closeFriendsFeedComposeEvent';
const PAGE = 10;
/** Delay before refreshing the feed after the user follows someone, in case they follow more people. */
const FOLLOW_DELAY_MS = 2000;
const { EVENTS, HEARTBEAT_EVENTS, NAV } = Constants;

const keyOf = ({ key }: Row) => key;

const ADVERTS = advertsOf(AdvertisementManager.getPixelAdIdFor('FRIENDS_FEED'), 10);

const pageOf = ({ feed = [], next }: FeedPage): Page<Row, Cursors> => ({
  rows: prepareEntries(feed),
  next: feed.length ? next : null,
});
const recent = storedPage(Constants.FRIENDS_FEED, pageOf);

function load(cursor: Cursors | undefined, done: Done<Page<Row, Cursors>>) {
  FeedService.getFriendsFeed(session.userId, PAGE, cursor).then(
    (reply) => {
      if (!cursor) recent.store({ ...reply, feed: storable(reply.feed ?? []) });
      done(null, pageOf(reply));
    },
    (error: Failure) => done(error),
  );
}

export const FriendsFeed = observer(function FriendsFeed({ navigation }: ScreenProps<'Friends'>) {
  const feed = usePagedFeed<Row, Cursors>({ load, keyOf, recent });
  useHidden(feed.change, contentOf, feed.reload);
  /**
   * People whom the user has unfollowed since the feed was opened. Their rows return if the user follows them again.
   */
  const [unfollowed, setUnfollowed] = useState<readonly string[]>([]);
  const gone = unfollowed.filter((id) => !UserManager.isFollowing(id));
  const rows = gone.length ? feed.rows.filter((row) => !gone.includes(actorOf(row) ?? '')) : feed.rows;
  const list = useRef<FlatList>(null);
  /** Whether to refresh the feed when the user returns to this tab. */
  const isDirty = useRef(false);

  const reload = () => {
    isDirty.current = false;
    feed.reload();
  };
  const pull = useStable(() => {
    FriendsFeedTracking.didPullToRefresh();
    isDirty.current = false;
    feed.refresh();
  });
  const more = () => {
    if (feed.rows.length && !feed.busy && !feed.ended) FriendsFeedTracking.didScrollToFetchMore();
    feed.more();
  };
  /** Whether the feed has no posts yet. In that case, it is refreshed soon after the user follows someone. */
  const hasNoPosts = !feed.rows.some(({ entry }) => entry.source && !('users' in entry.source));
  const suggestsPeople = hasNoPosts && feed.rows.length > 0;
  const didSuggest = useRef(false);
  useLayoutEffect(() => {
    if (didSuggest.current && !suggestsPeople) startGrace(); // a finger may be on its way to the next "Follow"
    didSuggest.current = suggestsPeople;
  }, [suggestsPeople]);
  const onNews = useStable(() => {
    isDirty.current = true;
    if (focus.tab !== 'Friends' || feed.busy) return;
    if (hasNoPosts) reload();
    else feed.more();
  });
  const onLongAbsence = useStable(() => {
    isDirty.current = focus.tab !== 'Friends' || !feed.renew();
  });
  const refreshTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onFollow = useStable(() => {
    isDirty.current = true;
    // Don't refresh a feed with posts until the user returns to it, because they may be reading it.
    if (focus.tab === 'Friends' && !hasNoPosts) return;
    clearTimeout(refreshTimer.current);
    refreshTimer.current = setTimeout(() => {
      if (isDirty.current && focus.tab === 'Friends') reload();
    }, FOLLOW_DELAY_MS);
  });
  const onRoute = useStable((name?: string) => {
    if (name === 'Friends' && isDirty.current) reload();
  });
  const onTabPress = useStable((tab: string) => {
    if (tab !== 'Friends') return;
    list.current?.scrollToOffset({ offset: 0, animated: true });
    if (!isDirty.current) return;
    isDirty.current = false;
    feed.refresh();
  });

  useEffect(() => {
    FriendsFeedTracking.didLoadScreen();
    const listen = EventEmitterManager.addListener;
    const subscriptions = [
      listen(null, NAV.TAB_ON_PRESS, ([tab]) => onTabPress(tab)),
      listen(null, NAV.GLOBAL_NAV_CHANGE, ([name]) => onRoute(name)),
      listen(null, EVENTS.PROFILE_FOLLOWED, onFollow),
      listen(null, EVENTS.PROFILE_UNFOLLOWED, ([ids]) => setUnfollowed((before) => before.concat(ids))),
      listen(null, HEARTBEAT_EVENTS.SESSION_ACTIVE, onLongAbsence),
      listen(null, EVENTS.PROFILE_FOLLOWED_ALL, onNews),
      listen(null, EVENTS.PROFILE_FOLLOWED_PENDING, onNews),
    ];
    return () => {
      clearTimeout(refreshTimer.current);
      subscriptions.forEach((subscription) => subscription.remove());
    };
  }, [onNews, onFollow, onLongAbsence, onRoute, onTabPress]);

  const renderRow = useStable(({ shown }: Row) => <FriendsRow shown={shown} onChange={reload} />);
  return (
    <AboveTabBar>
      <ExploreSearchHeader origin={ORIGIN} />
      <CommentScreenWrapper navigation={navigation} composeEventName={COMPOSE} closeEvent={CLOSE} origin={ORIGIN}>
        <ListWithAdverts
          adverts={ADVERTS}
          ref={list}
          feed={{ ...feed, rows, refresh: pull, more }}
          row={renderRow}
          label="Posts of friends"
          empty={<NoFriends />}
          placeholder={400}
          style={feedStyles.list}
          contentContainerStyle={feedStyles.content}
          onSeen={({ entry }, isInView) => {
            if (isInView) feedEvents.viewedCardType({ type: entry.type, origin: ORIGIN, item: entry });
          }}
          onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
        />
      </CommentScreenWrapper>
    </AboveTabBar>
  );
});

export default FriendsFeed;
