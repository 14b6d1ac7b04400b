import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import type { BandLayout } from '@/api/feeds/BandCall';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Page } from '@/core/PagedFeed';
import type { Cursors, Done, FeedEntry } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { invitationLinks } from '@/features/people/invitationLinks';
import { referrals } from '@/features/people/referrals';
import type { ScreenProps } from '@/nav/params';
import { storedPage } from '@/session/cache/storedPage';
import { focus } from '@/session/focus';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { AdViews } from '@/ui/adverts/AdViews';
import { isAdvertPlace, ListWithAdverts } from '@/ui/adverts/ListWithAdverts';
import { AboveTabBar } from '../components/AboveTabBar';
import { DataBand } from '../components/bands/DataBand';
import { retryBands } from '../components/bands/useBand';
import { FeedCard, hasRecord } from '../components/FeedCard';
import { FeedRow, feedStyles } from '../components/FeedRow';
import { useHidden } from '../components/useHidden';
import { CommunityFeedConfig, serverCategory, type CommunityTab } from './CommunityTabsConfig';
import { offerGroup } from './offerGroup';

const { getAdIdFor, getPixelAdIdFor } = AdvertisementManager;

const INVITATIONS_DELAY_MS = 1000;

type Row = { band: BandLayout; round: number; key: string } | { entry: FeedEntry; key: string };

const rowOf = (entry: FeedEntry): Row => ({
  entry,
  key: (entry.entry as FeedEntry | undefined)?._id ?? entry._id ?? '',
});
const isShown = (entry?: FeedEntry | null) => entry?.type === 'adView' || hasRecord(entry?.entry);
const keyOf = ({ key }: Row) => key;

type Callback = Parameters<typeof FeedService.getLatestCommunityFeed>[2];
type Reply = Parameters<Callback>[1];

function pageOf(reply: Reply): Page<Row, Cursors> {
  const { feed = [], next } = reply?.feed ?? {};
  const leadsOn = next && Object.values(next).some(Boolean);
  return { rows: feed.filter(isShown).map(rowOf), next: leadsOn && feed.length ? next : null };
}

export function CommunityHome({ navigation, route }: ScreenProps) {
  const { categoryTab: tab } = route.params as { categoryTab: CommunityTab };
  const category = serverCategory(tab);
  const origin = `Community - ${tab.title}`;
  const composeEventName = `communityComposeEvent-${tab.title}` as const;
  const closeEvent = `closeCommunityComposeEvent-${tab.title}` as const;

  const load = (cursor: Cursors | undefined, done: Done<Page<Row, Cursors>>) => {
    const callback: Callback = (error, reply) => done(error ?? reply?.error, pageOf(reply));
    if (cursor) FeedService.getCommunityFeed(category, cursor, callback);
    else FeedService.getLatestCommunityFeed(category, true, callback);
  };
  const [recent] = useState(() => storedPage(FeedService.getCommunityFeedCacheKey(category), pageOf));
  const feed = usePagedFeed<Row, Cursors>({ load, keyOf, recent });
  useHidden(feed.change, (row) => ('entry' in row ? { record: row.entry.entry as object } : {}), feed.reload);

  const retry = () => {
    retryBands();
    feed.retry();
  };
  const [round, setRound] = useState(0);
  const refreshBands = () => setRound((before) => before + 1);
  /** Whether to refresh the page when the user returns to this tab. */
  const isDirty = useRef(false);
  const refresh = () => {
    isDirty.current = false;
    refreshBands();
    feed.refresh();
  };
  const bands = useMemo(
    () =>
      CommunityFeedConfig.getDefaultFeedLayoutForCategoryTab(tab).map((band): Row => ({
        band,
        round,
        key: band.key ?? '',
      })),
    [tab, round],
  );
  const rows = useMemo(() => [...bands, ...feed.rows], [bands, feed.rows]);

  const adverts = useMemo(() => {
    const lead = getPixelAdIdFor('COMMUNITY_LEAD', tab.title);
    const inFeed = getPixelAdIdFor('COMMUNITY_FEED', tab.title);
    const afterAsks = bands.findIndex((row) => 'band' in row && row.band.type === 'ask') + 1;
    const unitBefore = (row: Row, index: number) =>
      'band' in row ? afterAsks > 0 && index === afterAsks && lead : isAdvertPlace(index - bands.length, 10) && inFeed;
    return { units: [lead, inFeed], unitBefore };
  }, [tab, bands]);

  const list = useRef<FlatList>(null);
  const onRefresh = useStable(refresh);
  const onLongAbsence = useStable(() => {
    isDirty.current = !navigation.isFocused() || !feed.renew();
    if (!isDirty.current) refreshBands();
  });
  const onFocus = useStable(() => {
    if (!isDirty.current) return;
    isDirty.current = false;
    refreshBands();
    feed.reload();
  });
  const onTabPress = useStable((pressed: string) => {
    if (pressed !== 'Community' || focus.tab !== 'Community' || !navigation.isFocused()) return;
    list.current?.scrollToOffset({ offset: 0, animated: true });
    if (isDirty.current) refresh();
  });
  useEffect(() => navigation.addListener('focus', onFocus), [navigation, onFocus]);
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, Constants.NAV.TAB_ON_PRESS, ([pressed]) => onTabPress(pressed)),
      EventEmitterManager.addListener(null, Constants.APP_REFRESH, onRefresh),
      EventEmitterManager.addListener(null, Constants.HEARTBEAT_EVENTS.SESSION_ACTIVE, onLongAbsence),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [onTabPress, onRefresh, onLongAbsence]);

  /** The day on which the page last checked whether to offer the user a group. */
  const offeredOn = useRef('');
  const checkInvitations = () => {
    const isInFront = () => navigation.isFocused();
    const today = new Date().toDateString();
    if (offeredOn.current !== today) offerGroup(category, isInFront);
    offeredOn.current = today;
    // Check for invitations that the user opened before signing in.
    void referrals.referralCheck('Community', isInFront).then(invitationLinks.referralInvitedbyCheck);
  };
  // Delayed, to skip users who only pass through this tab.
  const greet = useStable(() => {
    const timer = setTimeout(checkInvitations, INVITATIONS_DELAY_MS);
    return () => clearTimeout(timer);
  });
  useFocusEffect(greet);

  const onSeen = (row: Row, isViewable: boolean) => {
    if ('band' in row) EventEmitterManager.emit(null, `VIEWED_BAND_${row.band.key}`, { isViewable });
    else if (isViewable) feedEvents.viewedCardType({ type: row.entry.type, origin: 'Community', item: row.entry });
  };
  const renderRow = useStable((row: Row) =>
    'band' in row ? (
      <DataBand bandLayout={row.band} round={row.round} categories={tab.categories} origin={origin} isWatched />
    ) : row.entry.type === 'adView' ? (
      <AdViews.SimpleAdView adUnitID={getAdIdFor('MY_FEED')} />
    ) : (
      <FeedRow>
        <FeedCard
          type={row.entry.type}
          subType={row.entry.subType as string | undefined}
          record={row.entry.entry as object}
          {...{ origin, composeEventName }}
          feedStyleCard
        />
      </FeedRow>
    ),
  );
  return (
    <AboveTabBar>
      <CommentScreenWrapper {...{ navigation, composeEventName, closeEvent, origin }}>
        <ListWithAdverts
          adverts={adverts}
          ref={list}
          // If the first page fails, show the error below the bands, in place of the posts.
          feed={{ ...feed, rows, refresh, retry, failed: feed.failed === 'first' ? 'more' : feed.failed }}
          row={renderRow}
          label="Posts"
          empty=""
          placeholder={400}
          style={feedStyles.list}
          contentContainerStyle={feedStyles.content}
          onSeen={onSeen}
          onScrollBeginDrag={() => EventEmitterManager.emit(null, closeEvent)}
        />
      </CommentScreenWrapper>
    </AboveTabBar>
  );
}
