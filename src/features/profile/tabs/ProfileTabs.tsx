import { observer } from 'mobx-react-lite';
import { startTransition, useEffect, useRef, useState, type ReactElement } from 'react';
import { useWindowDimensions, type FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Feed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { feedStyles } from '@/features/discover/components/FeedRow';
import { hearRemoved } from '@/features/discover/components/useHidden';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { PagedList } from '@/ui/kit/PagedList';
import { CreateAction, EmptyTab } from './EmptyTab';
import { profileFeeds, TAB_NAMES, type Category, type Row, type TabName } from './profileFeeds';
import { CLOSE, COMPOSE, ProfileRow, tellSeen } from './ProfileRow';
import { labelOf, ProfileTabBar, SLIDE_MS } from './ProfileTabBar';

const { EVENTS, ASK_EVENTS } = Constants;

interface Props extends Pick<ScreenProps, 'navigation'> {
  user: User;
  isOwn: boolean;
  /** The number of the user's posts, once it is known. */
  posts?: number;
  first: TabName;
  /** What the first tab is narrowed down to. The others show everything, and so does the first one from then on. */
  firstCategory: Category;
  header: ReactElement;
  /** Reads the person's record again. */
  onRefresh(): void;
}

const nothing = () => {};
const draw = ({ key, ...row }: Row) => <ProfileRow key={key} {...row} />;

/** What somebody does here, a tab for each kind. A tab loads when it is first opened, and stays as it was. */
export const ProfileTabs = observer(function ProfileTabs(props: Props) {
  const { navigation, user, isOwn, posts, header, onRefresh } = props;
  const { veskStore } = useStores();
  const [all] = useState(() => profileFeeds(user, isOwn));
  const [category, setCategory] = useState(props.firstCategory);
  const [narrowed] = useState(() => (category === 'All' ? all : profileFeeds(user, isOwn, category)));
  const feeds = category === 'All' ? all : narrowed;
  const [tab, setTab] = useState(props.first);
  /** Where the tab bar's mark goes; a tab that has to be loaded follows once it is there. */
  const [marked, setMarked] = useState(tab);
  const coming = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(coming.current), []);
  const list = useRef<FlatList>(null);

  const { chats } = veskStore;
  const questions: Feed<Row> = {
    ...chats.state,
    rows: tab === 'Vesk' ? chats.rows.map((chat) => ({ key: chat.transactionId, tab: 'Vesk', record: chat })) : [],
    keyOf: ({ key }) => key,
    refresh: chats.refresh,
    more: chats.more,
    retry: chats.retry,
  };
  const feed: Feed<Row> = tab === 'Vesk' ? questions : feeds[tab];

  // A tab first draws what fits on the screen, so that it is there at once, and then the rest.
  const [isBrief, setBrief] = useState(true);
  const hasRows = feed.rows.length > 0;
  const { height } = useWindowDimensions();
  const rowHeight = tab === 'Activity' || tab === 'Recs' ? 400 : 112;
  useEffect(() => {
    if (!isBrief || !hasRows) return undefined;
    const frame = requestAnimationFrame(() => startTransition(() => setBrief(false)));
    return () => cancelAnimationFrame(frame);
  }, [isBrief, hasRows]);

  /** What was loaded before the user last asked for news: it loads again when it is next opened. */
  const outdated = useRef(new Set<TabName>());
  // Posts were added or deleted while another screen was open. A refresh would lose the place of a user who has scrolled.
  const offset = useRef(0);
  const known = useRef(posts);
  const renew = useStable(() => {
    if (known.current !== undefined && known.current !== posts) {
      if (tab === 'Activity' && offset.current < height) feeds.Activity.refresh();
      else outdated.current.add('Activity');
    }
    known.current = posts;
  });
  useEffect(renew, [renew, posts]);
  const open = (next: TabName) => {
    if (outdated.current.delete(next)) (next === 'Vesk' ? chats : all[next]).refresh();
    setBrief(true);
    setTab(next);
    setCategory('All');
  };
  const choose = (next: TabName) => {
    clearTimeout(coming.current);
    setMarked(next);
    if (next === tab) {
      setCategory('All');
      if (next === 'Activity') list.current?.scrollToOffset({ offset: 0 });
      return;
    }
    const { rows, ended } = next === 'Vesk' ? chats : all[next];
    // Whoever only passes over a tab on the way to another one loads nothing.
    if (rows.length || ended) open(next);
    else coming.current = setTimeout(() => open(next), SLIDE_MS);
  };

  const begin = useStable(() => void (!feed.rows.length && feed.more()));
  useEffect(begin, [begin, tab, category]);
  useEffect(() => {
    const hear = EventEmitterManager.addListener;
    const subscriptions = [
      hear(null, EVENTS.UPDATE_LIST_COMPLETE, all.Lists.refresh),
      ...(isOwn
        ? [
            hear(null, EVENTS.TRIGGER_REFRESH_LIST, all.Lists.refresh),
            hear(null, ASK_EVENTS.ASKS_REFRESH, all.Asks.refresh),
          ]
        : []),
    ];
    const stopHearing = hearRemoved((isGone) => {
      for (const { Activity } of [all, narrowed]) Activity.change((rows) => rows.filter((row) => !isGone(row)));
    });
    return () => {
      stopHearing();
      subscriptions.forEach((subscription) => subscription.remove());
      for (const one of [...Object.values(all), ...Object.values(narrowed)]) one.stop();
    };
  }, [all, narrowed, isOwn]);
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
    <CommentScreenWrapper navigation={navigation} composeEventName={COMPOSE} closeEvent={CLOSE} origin="ProfileDetail">
      <PagedList
        ref={list}
        feed={{
          rows: isBrief ? feed.rows.slice(0, Math.max(1, Math.floor(height / rowHeight))) : feed.rows,
          busy: feed.busy,
          error: feed.error,
          failed: feed.failed,
          ended: feed.ended,
          keyOf: feed.keyOf,
          more: isBrief && hasRows ? nothing : feed.more,
          retry: feed.retry,
          refresh,
        }}
        row={draw}
        label={labelOf(tab)}
        empty={<EmptyTab {...{ tab, user, isOwn, category }} />}
        placeholder={rowHeight}
        header={
          <>
            {header}
            <ProfileTabBar active={marked} isOwn={isOwn} onChange={choose} />
            {isOwn && (tab === 'Lists' || tab === 'Asks') ? <CreateAction tab={tab} /> : null}
          </>
        }
        style={feedStyles.list}
        contentContainerStyle={feedStyles.content}
        onSeen={tellSeen}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => void (offset.current = nativeEvent.contentOffset.y)}
        onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
      />
    </CommentScreenWrapper>
  );
});
