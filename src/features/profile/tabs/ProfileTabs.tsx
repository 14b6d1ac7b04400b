import { observer } from 'mobx-react-lite';
import { startTransition, useEffect, useRef, useState, type ReactElement } from 'react';
import { useWindowDimensions, type FlatList, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Feed } from '@/core/PagedFeed';
import type { List, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { feedStyles } from '@/features/discover/components/FeedRow';
import { hearRemoved } from '@/features/discover/components/useHidden';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useResume } from '@/nav/useReturn';
import { isGone } from '@/records/isGone';
import { PagedList } from '@/ui/kit/PagedList';
import { CreateAction, EmptyTab } from './EmptyTab';
import { profileFeeds, TAB_NAMES, type Category, type Row, type TabName } from './profileFeeds';
import { CLOSE_EVENT, COMPOSE_EVENT, ProfileRow, reportView } from './ProfileRow';
import { labelOf, ProfileTabBar, SLIDE_MS } from './ProfileTabBar';

const { EVENTS, ASK_EVENTS } = Constants;

interface Props extends Pick<ScreenProps, 'navigation'> {
  user: User;
  isOwn: boolean;
  /** Number of posts that the user has written. Undefined until it has loaded. */
  posts?: number;
  first: TabName;
  /** Filters the initial tab. The filter is removed when the user chooses a tab. */
  firstCategory: Category;
  header: ReactElement;
  /** Delays the tab bar and the rows, so that they don't move when the header grows. */
  isHeaderLoading?: boolean;
  /** Called when the user refreshes a tab, so that the rest of the profile is refetched too. */
  onRefresh(): void;
}

const nothing = () => {};
const LOADING = { rows: [], busy: 'first', error: null, failed: null, ended: false } as const;
const renderRow = ({ key, ...row }: Row) => <ProfileRow key={key} {...row} />;

/**
 * A user's posts, lists and asks. Each tab loads when it is first opened, except for the Vesk tab, which loads
 * immediately.
 */
export const ProfileTabs = observer(function ProfileTabs(props: Props) {
  const { navigation, user, isOwn, posts, header, isHeaderLoading = false, onRefresh } = props;
  const { veskStore } = useStores();
  const [hasShortLists, setHasShortLists] = useState(false);
  const feedsOf = (filter?: Category) => profileFeeds(user, isOwn, filter, () => setHasShortLists(true));
  const [all] = useState(() => feedsOf());
  const [category, setCategory] = useState(props.firstCategory);
  const [filtered] = useState(() => (category === 'All' ? all : feedsOf(category)));
  const feeds = category === 'All' ? all : filtered;
  const [tab, setTab] = useState(props.first);
  /** The tab that is highlighted in the tab bar. If it isn't loaded yet, it opens after the tab bar's animation. */
  const [marked, setMarked] = useState(tab);
  const pendingOpen = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pendingOpen.current), []);
  const list = useRef<FlatList>(null);

  const { chats } = veskStore;
  const chatFeed: Feed<Row> = {
    ...chats.state,
    rows: tab === 'Vesk' ? chats.rows.map((chat) => ({ key: chat.transactionId, tab: 'Vesk', record: chat })) : [],
    keyOf: ({ key }) => key,
    refresh: chats.refresh,
    more: chats.more,
    retry: chats.retry,
  };
  const feed: Feed<Row> = tab === 'Vesk' ? chatFeed : feeds[tab];
  // The person may have posted in the meantime, or the user may have done so on another device.
  useResume(navigation, (tab === 'Vesk' ? chats : feeds[tab]).renew);
  // Hide a deleted list immediately, before the server has responded and the tab has reloaded.
  const rows = tab === 'Lists' ? feed.rows.filter(({ record }) => !isGone(record as List)) : feed.rows;

  // Initially render only the rows that fit on the screen, so that the tab opens without delay.
  const [isBrief, setBrief] = useState(true);
  const hasRows = feed.rows.length > 0;
  const { height } = useWindowDimensions();
  const rowHeight = tab === 'Activity' || tab === 'Recs' ? 400 : 112;
  useEffect(() => {
    if (!isBrief || !hasRows) return undefined;
    const frame = requestAnimationFrame(() => startTransition(() => setBrief(false)));
    return () => cancelAnimationFrame(frame);
  }, [isBrief, hasRows]);

  /**
   * Tabs to refetch when they are next opened, because another tab was refreshed or the number of posts has changed.
   */
  const outdated = useRef(new Set<TabName>());
  // Refresh the Activity tab when the number of posts has changed, for example on another screen. If the user has
  // scrolled down or has another tab open, wait until they come back.
  const offset = useRef(0);
  const countedPosts = useRef(posts);
  const refreshIfChanged = useStable(() => {
    if (countedPosts.current !== undefined && countedPosts.current !== posts) {
      if (tab === 'Activity' && offset.current < height) feeds.Activity.refresh();
      else outdated.current.add('Activity');
    }
    countedPosts.current = posts;
  });
  useEffect(refreshIfChanged, [refreshIfChanged, posts]);
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Browsers also report an offset of 0 when another page covers this one.
    if (!nativeEvent.layoutMeasurement.height) return;
    offset.current = nativeEvent.contentOffset.y;
    if (tab === 'Activity' && offset.current < height && outdated.current.delete(tab)) feeds.Activity.refresh();
  };
  const open = (next: TabName) => {
    if (outdated.current.delete(next)) (next === 'Vesk' ? chats : all[next]).refresh();
    setBrief(true);
    setTab(next);
    setCategory('All');
  };
  const choose = (next: TabName) => {
    clearTimeout(pendingOpen.current);
    setMarked(next);
    if (next === tab) {
      setCategory('All');
      if (next === 'Activity') list.current?.scrollToOffset({ offset: 0 });
      return;
    }
    const { rows, ended } = next === 'Vesk' ? chats : all[next];
    // Wait for the animation, so that tabs that the user leaves immediately aren't loaded.
    if (rows.length || ended) open(next);
    else pendingOpen.current = setTimeout(() => open(next), SLIDE_MS);
  };

  const loadFirst = useStable(() => void (!feed.rows.length && feed.more()));
  useEffect(loadFirst, [loadFirst, tab, category]);
  useEffect(() => {
    const listen = EventEmitterManager.addListener;
    const subscriptions = [
      listen(null, EVENTS.UPDATE_LIST_COMPLETE, all.Lists.reload),
      ...(isOwn
        ? [
            listen(null, EVENTS.TRIGGER_REFRESH_LIST, all.Lists.reload),
            listen(null, ASK_EVENTS.ASKS_REFRESH, all.Asks.reload),
          ]
        : []),
    ];
    const stopHearing = hearRemoved((isGone) => {
      for (const { Activity } of [all, filtered]) Activity.change((rows) => rows.filter((row) => !isGone(row)));
    });
    return () => {
      stopHearing();
      subscriptions.forEach((subscription) => subscription.remove());
      for (const one of [...Object.values(all), ...Object.values(filtered)]) one.stop();
    };
  }, [all, filtered, isOwn]);
  useEffect(() => {
    if (!isOwn) return;
    veskStore.chats.refresh();
    void veskStore.fetchVeskPhoneNumber();
  }, [isOwn, veskStore]);

  const refresh = () => {
    onRefresh();
    feed.refresh();
    outdated.current = new Set(TAB_NAMES.filter((one) => one !== tab));
  };
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE_EVENT}
      closeEvent={CLOSE_EVENT}
      origin="ProfileDetail"
    >
      <PagedList
        ref={list}
        feed={{
          rows: isBrief ? rows.slice(0, Math.max(1, Math.floor(height / rowHeight))) : rows,
          busy: feed.busy,
          error: feed.error,
          failed: feed.failed,
          ended: feed.ended,
          keyOf: feed.keyOf,
          more: isBrief && hasRows ? nothing : feed.more,
          retry: feed.retry,
          refresh,
          ...(isHeaderLoading && LOADING),
        }}
        row={renderRow}
        label={labelOf(tab)}
        empty={<EmptyTab {...{ tab, user, isOwn, category, hasShortLists }} />}
        placeholder={rowHeight}
        header={
          <>
            {header}
            {isHeaderLoading ? null : <ProfileTabBar active={marked} isOwn={isOwn} onChange={choose} />}
            {isOwn && !isHeaderLoading && (tab === 'Lists' || tab === 'Asks') ? <CreateAction tab={tab} /> : null}
          </>
        }
        style={feedStyles.list}
        contentContainerStyle={feedStyles.content}
        onSeen={reportView}
        scrollEventThrottle={100}
        onScroll={follow}
        onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE_EVENT)}
      />
    </CommentScreenWrapper>
  );
});
