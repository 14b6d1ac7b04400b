import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactElement } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Feed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { feedStyles } from '@/features/discover/components/FeedRow';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { PageTabs } from '@/ui/kit/page/PageTabs';
import { PagedList } from '@/ui/kit/PagedList';
import { CreateAction, EmptyTab } from './EmptyTab';
import { profileFeeds, type Row, type TabName } from './profileFeeds';
import { CLOSE, COMPOSE, ProfileRow, tellSeen } from './ProfileRow';

/** The likes have no tab of their own: they show only where somebody is led to them. */
const TABS: { name: TabName; label: string }[] = [
  { name: 'Activity', label: 'Latest' },
  { name: 'Lists', label: 'Lists' },
  { name: 'Asks', label: 'Asks' },
  { name: 'Vesk', label: 'Vesk' },
];
const { EVENTS, ASK_EVENTS } = Constants;

interface Props extends Pick<ScreenProps, 'navigation'> {
  user: User;
  isOwn: boolean;
  first?: string;
  header: ReactElement;
  /** Reads the person's record again. */
  onRefresh(): void;
}

const draw = (row: Row) => <ProfileRow {...row} />;

/** What somebody does here, a tab for each kind. A tab loads when it is first opened, and stays as it was. */
export const ProfileTabs = observer(function ProfileTabs({ navigation, user, isOwn, first, header, onRefresh }: Props) {
  const { veskStore } = useStores();
  const [feeds] = useState(() => profileFeeds(user, isOwn));
  const tabs = TABS.filter(({ name }) => isOwn || name !== 'Vesk');
  const [tab, setTab] = useState<TabName>(
    () => (first === 'Recs' ? first : tabs.find(({ name }) => name === first)?.name) ?? 'Activity',
  );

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

  const begin = useStable(() => void (!feed.rows.length && feed.more()));
  useEffect(begin, [begin, tab]);
  useEffect(() => {
    const hear = EventEmitterManager.addListener;
    const subscriptions = isOwn
      ? [
          hear(null, EVENTS.UPDATE_LIST_COMPLETE, feeds.Lists.refresh),
          hear(null, EVENTS.TRIGGER_REFRESH_LIST, feeds.Lists.refresh),
          hear(null, ASK_EVENTS.ASKS_REFRESH, feeds.Asks.refresh),
        ]
      : [];
    return () => {
      subscriptions.forEach((subscription) => subscription.remove());
      Object.values(feeds).forEach((one) => one.stop());
    };
  }, [feeds, isOwn]);

  const refresh = () => {
    onRefresh();
    feed.refresh();
  };
  return (
    <CommentScreenWrapper navigation={navigation} composeEventName={COMPOSE} closeEvent={CLOSE} origin="ProfileDetail">
      <PagedList
        feed={{
          rows: feed.rows,
          busy: feed.busy,
          error: feed.error,
          failed: feed.failed,
          ended: feed.ended,
          keyOf: feed.keyOf,
          more: feed.more,
          retry: feed.retry,
          refresh,
        }}
        row={draw}
        label={tabs.find(({ name }) => name === tab)?.label ?? 'Likes'}
        empty={<EmptyTab {...{ tab, user, isOwn }} />}
        placeholder={tab === 'Activity' || tab === 'Recs' ? 400 : 112}
        header={
          <>
            {header}
            <PageTabs
              labels={tabs.map(({ label }) => label)}
              active={tabs.findIndex(({ name }) => name === tab)}
              onChange={(at) => setTab(tabs[at]!.name)}
            />
            {isOwn && (tab === 'Lists' || tab === 'Asks') ? <CreateAction tab={tab} /> : null}
          </>
        }
        style={feedStyles.list}
        contentContainerStyle={feedStyles.content}
        onSeen={tellSeen}
        onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
      />
    </CommentScreenWrapper>
  );
});
