import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { discussionEvents } from '@/analytics/events/discussions';
import { groupEvents } from '@/analytics/events/groups';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { FeedEntry } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { Confetti } from '@/platform/Confetti';
import { checks } from '@/session/checks';
import { processState } from '@/session/processState';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { advertsOf, ListWithAdverts } from '@/ui/adverts/ListWithAdverts';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { useHeight } from '@/ui/kit/page/useHeight';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { areNotificationsOff, setNotifications } from '../notifications';
import { GroupBackground } from './GroupBackground';
import { GroupHeader } from './GroupHeader';
import { CLOSE, COMPOSE, GroupRow, PostingIndicator } from './GroupRow';
import { recordIn, type FeedKind } from './useGroupFeeds';
import { type GroupPageProps, useFirstVisit, useGroupPage } from './useGroupPage';

const TABS: { label: string; kind: FeedKind }[] = [
  { label: 'All', kind: 'global' },
  { label: 'Asks', kind: 'asks' },
  { label: 'Discussions', kind: 'discussions' },
  { label: 'Lists', kind: 'lists' },
];
const BAR_HEIGHT = Constants.STATUS_BAR_HEIGHT + 44;
const TAB_ROW_HEIGHT = 48;
const MIN_HEADER_HEIGHT = 150 + Constants.ACTION_TAB_BAR_HEIGHT;

const closeComposer = () => EventEmitterManager.emit(null, CLOSE);

/** The page of a public group. */
export const ClubDetail = observer(function ClubDetail(props: GroupPageProps) {
  const { navigation } = props;
  const [tab, setTab] = useState(() => {
    const wanted = (props.route.params as { tab?: string } | undefined)?.tab;
    return Math.max(
      0,
      TABS.findIndex(({ label }) => label.toLowerCase() === wanted),
    );
  });
  const [seen, setSeen] = useState([tab]);
  const { height: content, measured } = useHeight();
  const [isComposing, setComposing] = useState(false);
  const [celebrates, setCelebrates] = useState(false);
  const { TextStyles } = useTheme().Theme;
  const page = useGroupPage(props, { ...TABS[tab]!, showAll: () => change(0) });
  const { club, isOwner, isMember, origin, params, invitedBy, reloadEvents } = page;

  const unit = AdvertisementManager.getPixelAdIdFor('COMMUNITY_DETAIL_FEED', club.category);

  useFirstVisit(page, () => setCelebrates(true));
  useEffect(() => {
    const isLinked = params.clubId && !params.itemId;
    groupEvents.trackViewedGroupTab({ club, origin, tab: isLinked ? TABS[tab]!.kind : 'All' });
    if (!isLinked) return;
    processState.groupJoinFromDeeplink = null;
    // `path` is set if the page was reloaded or reopened with the browser's Back button. The user may have left the
    // group since opening the link, so don't join again.
    if (props.route.path) return;
    const welcome = () => {
      if (invitedBy) OnboardingManager.checkGroupJoinStatus({ club: { ...club } }, navigation.isFocused);
    };
    if (invitedBy) OnboardingManager.enableAllWalkthroughs();
    if (isMember) return welcome();
    // Join if the user opened a link to the group or an invitation, but not if they opened the group from a card in the
    // app. Only links contain a tab.
    if (params.tab || invitedBy) void page.joinByLink(`Deeplink | ${club.name}`).then((error) => error || welcome());
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);

  const change = (next: number) => {
    if (next === tab) return;
    groupEvents.trackViewedGroupTab({ club, origin, tab: TABS[next]!.kind });
    const feed = page.feedOf(TABS[next]!.kind);
    // The tab was empty, but others may have posted since.
    if (feed.ended && !feed.rows.length && !feed.busy) feed.refresh();
    setSeen((before) => [...new Set([...before, next])]);
    setTab(next);
  };

  const compose = () => {
    const about = { origin, source: 'Group' };
    const category = Constants.SINGULAR_CATEGORY[club.category ?? ''];
    const copy = { ...club };
    const actions: Record<string, () => void> = {
      Ask() {
        discussionEvents.startedAskPost({ ...about, club });
        push('CreateAskModal', { category, location: origin, forClub: true, club: copy });
      },
      List() {
        discussionEvents.startedListPost(about);
        const request = { category: club.category, items: [], origin, forClub: true, club: copy };
        screens.gotoCreateList(club.category ?? '', request);
      },
      Discussion: page.startDiscussion,
      ...((isOwner || checks.isDebug()) && {
        Event: () => screens.gotoCreateClubEvent({ category, origin, club: copy, onEventCreated: reloadEvents }),
      }),
    };
    const options = [...Object.keys(actions), 'Cancel'];
    const sheet = { title: 'What do you want to post?', options, cancelButtonIndex: options.length - 1 };
    overlays.showActionSheet(sheet, (index) => {
      const start = actions[options[index] ?? ''];
      if (!start) return;
      page.composes();
      start();
    });
  };

  const showOptions = () => {
    const isSilent = areNotificationsOff(club);
    const actions: Record<string, () => void> = {
      ...(isOwner && { Edit: () => push('GroupCreationDetail', { club: { ...club } }) }),
      Share: page.share,
      [`Turn ${isSilent ? 'On' : 'Off'} Group Notifications`]: () => setNotifications(club, isSilent, origin),
      ...(!isOwner && { [isMember ? 'Leave Group' : 'Join Group']: page.joinOrLeave }),
    };
    const options = [...Object.keys(actions), 'Cancel'];
    const destructiveButtonIndex = isMember && !isOwner ? options.indexOf('Leave Group') : undefined;
    const sheet = { title: club.name, options, cancelButtonIndex: options.length - 1, destructiveButtonIndex };
    overlays.showActionSheet(sheet, (index) => actions[options[index] ?? '']?.());
  };

  const tell = (row: FeedEntry, isInView: boolean) => {
    if (!isInView) return;
    const thing = recordIn(row) as object;
    if (row.type === 'ask') askEvents.viewedAskCard({ ask: thing, origin });
    if (row.type === 'list') listEvents.viewedListCard({ list: thing, origin });
    if (row.type === 'discussion') discussionEvents.viewedDiscussionCard({ discussion: thing, origin });
  };

  return (
    <View style={styles.page}>
      <CommentScreenWrapper
        navigation={navigation}
        composeEventName={COMPOSE}
        closeEvent={CLOSE}
        origin={origin}
        onComposeChange={setComposing}
      >
        <TwoListPage
          active={tab}
          onChange={change}
          action={
            isComposing ? null : (
              <FloatingButton text="Post to Group" icon={page.isPosting && <PostingIndicator />} onPress={compose} />
            )
          }
          headerHeight={Math.max(MIN_HEADER_HEIGHT, BAR_HEIGHT + content + TAB_ROW_HEIGHT)}
          background={<GroupBackground club={club} color={params.headerBackgroundColor} />}
          header={
            <View {...measured} style={styles.header}>
              <GroupHeader page={page} />
            </View>
          }
          title={
            <Text numberOfLines={1} style={[TextStyles.h5, TextStyles.bold, styles.title]}>
              {club.name}
            </Text>
          }
          bar={
            <PageBar tint={DefaultColors.WHITE} onBack={page.back}>
              <BarButton
                label="Group options"
                icon={ZephrinImages.OverflowMenuIcon}
                tint={DefaultColors.WHITE}
                onPress={showOptions}
              />
            </PageBar>
          }
          tabs={TABS.map(({ label, kind }, index) => ({
            label,
            list: ({ contentContainerStyle, ref, ...list }) =>
              seen.includes(index) ? (
                <ListWithAdverts
                  adverts={advertsOf(unit, 5, index && 1)}
                  {...list}
                  ref={(shown) => {
                    ref(shown);
                    if (index === tab && shown) page.list.current = shown;
                  }}
                  feed={page.feedOf(kind)}
                  row={(row) => <GroupRow row={row} club={club} origin={origin} />}
                  label={index ? label : 'Posts'}
                  empty={`No ${index ? label : 'posts'} yet! Be the first to create one.`}
                  placeholder={280}
                  onSeen={tell}
                  onScrollBeginDrag={closeComposer}
                  contentContainerStyle={[contentContainerStyle, styles.list]}
                />
              ) : (
                <View />
              ),
          }))}
        />
      </CommentScreenWrapper>
      {celebrates ? (
        <Confetti
          colors={DefaultColors.CONFETTI_COLORS}
          origin={{ x: -10, y: 0 }}
          count={200}
          fadeOut
          onEnd={() => setCelebrates(false)}
        />
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { pointerEvents: 'box-none' },
  title: { color: DefaultColors.WHITE },
  list: { paddingBottom: 120 },
});
