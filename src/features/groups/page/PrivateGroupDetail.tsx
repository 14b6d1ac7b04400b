import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { UserService } from '@/api/UserService';
import { setPeopleProperties } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { messageOf } from '@/core/messageOf';
import type { Ask, FeedEntry } from '@/core/types';
import { useStable } from '@/core/useStable';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { DataBand } from '@/features/discover/components/bands/DataBand';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { dialogs } from '@/platform/dialogs';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { processState } from '@/session/processState';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Notice } from '@/ui/kit/Notice';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { PagedList } from '@/ui/kit/PagedList';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTopGround } from '@/ui/theme/barStyle';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { BarBackground } from './GroupBackground';
import { CLOSE, COMPOSE, GroupRow, PostingIndicator, RaisedCard } from './GroupRow';
import { PrivateGroupNudgeCard } from './PrivateGroupNudgeCard';
import { PrivateHeader } from './PrivateHeader';
import { PrivatePostCard } from './PrivatePostCard';
import { recordIn, type FeedKind } from './useGroupFeeds';
import { RELOAD_ACTIVITY, type GroupPageProps, useFirstVisit, useGroupPage } from './useGroupPage';

const TABS: { label: string; kind: FeedKind }[] = [
  { label: 'All', kind: 'global' },
  { label: 'Asks', kind: 'asks' },
  { label: 'Discussions', kind: 'discussions' },
  { label: 'Items', kind: 'posts' },
  { label: 'Lists', kind: 'lists' },
];

const closeComposer = () => EventEmitterManager.emit(null, CLOSE);

/** The page of a private group. Nonmembers can't see its posts. */
export const PrivateGroupDetail = observer(function PrivateGroupDetail(props: GroupPageProps) {
  const { navigation } = props;
  useTopGround('dark');
  const [{ label, kind }, setShown] = useState(() => {
    const { tab } = (props.route.params ?? {}) as { tab?: string };
    return TABS.find((one) => one.label.toLowerCase() === tab) ?? TABS[0]!;
  });
  const [isComposing, setComposing] = useState(false);
  const { Colors, TextStyles } = useTheme().Theme;
  const page = useGroupPage(props, { label, kind, showAll: () => setShown(TABS[0]!) });
  const { club, isOwner, isMember, mayRead, origin, invitedBy, reloadEvents } = page;
  const isAlone = isOwner && club.memberCount === 1;

  useFirstVisit(page, () => {});
  useEffect(() => {
    if (isOwner) setPeopleProperties({ [`${isAlone ? 'Inactive' : 'Active'} Group Owner`]: club._id });
  }, [isOwner, isAlone, club._id]);

  /** Displays the invitation if an invitation link opened the page and the user isn't a member yet. */
  function invitation() {
    processState.groupJoinFromDeeplink = null;
    if (!invitedBy) return;
    if (isMember) return;
    OnboardingManager.enableAllWalkthroughs();
    UserService.getUserById(invitedBy, 'firstName,lastName,handle,profileImageURL', null, (error, user) => {
      if (!navigation.isFocused()) return;
      if (error || !user) {
        // Without the inviter, there is no invitation to display.
        dialogs.alert(messageOf(error, 'The invitation could not be loaded. Please try again.'), undefined, [
          { text: 'OK' },
        ]);
        return page.back();
      }
      push('PrivateGroupFirstJoinModal', {
        club: { ...club },
        user,
        origin: `Deeplink | ${club.name}`,
        join: () => void page.joinByLink(`Deeplink | ${club.name}`).then((error) => error || page.refresh()),
        onLater: page.back,
      });
    });
  }

  const greet = useStable(invitation);
  useEffect(greet, [greet]);

  const newEvent = () =>
    screens.gotoCreateClubEvent({
      category: Constants.SINGULAR_CATEGORY[club.category ?? ''],
      origin: `Private Group Details | ${club.name}`,
      club: { ...club },
      onEventCreated: reloadEvents,
    });
  const showOptions = () => {
    const actions: Record<string, () => void> = {
      'Edit Group Settings'() {
        groupEvents.trackEditGroupSettings({ club, origin: 'Group Details' });
        push('GroupCreationDetail', { club: { ...club } });
      },
      Invite: page.invite,
      'Create a Live Event': newEvent,
    };
    const options = [...Object.keys(actions), 'Cancel'];
    overlays.showActionSheet({ title: club.name, options, cancelButtonIndex: options.length - 1 }, (index) =>
      actions[options[index] ?? '']?.(),
    );
  };

  const band = {
    privateClubActivity: true,
    club,
    type: 'privateGroupActivity',
    key: RELOAD_ACTIVITY,
    title: 'Recent Group Activity',
    enableCache: false,
    enableShuffle: false,
  };
  const header = (
    <>
      <PrivateHeader page={page} />
      {mayRead && !club.disabledClubActivityFeed ? (
        <View style={styles.band}>
          <DataBand bandLayout={band as never} categories={[club.category ?? '']} origin={origin} />
        </View>
      ) : null}
      {isAlone ? <PrivateGroupNudgeCard club={club} /> : null}
    </>
  );
  const drawRow = (row: FeedEntry) =>
    row.type === 'ask' && recordIn(row)._id ? (
      <RaisedCard>
        <PrivatePostCard ask={recordIn(row) as Ask} origin={origin} composeEventName={COMPOSE} />
      </RaisedCard>
    ) : (
      <GroupRow row={row} club={club} origin={origin} />
    );

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <View style={styles.bar}>
        <BarBackground club={club} color={page.params.headerBackgroundColor} />
        <View style={styles.title}>
          <ZephrinImage
            source={ZephrinImages.LockIcon}
            alt="Private"
            tintColor={DefaultColors.WHITE}
            style={styles.lock}
          />
          <Text style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>
            {isScreenplayCategory(club.category) ? 'TV & Movies' : club.category} Group
          </Text>
        </View>
        <PageBar tint={DefaultColors.WHITE} onBack={page.back}>
          {isMember ? (
            <WalkthroughAnchor id="privategroups.settings.edit">
              <BarButton
                label="Group options"
                icon={ZephrinImages.OverflowMenuIcon}
                tint={DefaultColors.WHITE}
                onPress={showOptions}
              />
            </WalkthroughAnchor>
          ) : null}
        </PageBar>
      </View>
      <CommentScreenWrapper
        navigation={navigation}
        composeEventName={COMPOSE}
        closeEvent={CLOSE}
        origin={origin}
        hideAutoTags
        onComposeChange={setComposing}
      >
        {mayRead && !isComposing ? (
          <FloatingButton
            text="New Post"
            icon={page.isPosting && <PostingIndicator />}
            onPress={page.startDiscussion}
          />
        ) : null}
        {mayRead ? (
          <PagedList
            key={kind}
            ref={page.list}
            feed={page.feedOf(kind)}
            row={drawRow}
            label={label === 'All' ? 'Posts' : label}
            empty={`No ${label === 'All' ? 'posts' : label} yet! Be the first to create one.`}
            placeholder={280}
            header={header}
            onScrollBeginDrag={closeComposer}
            contentContainerStyle={styles.list}
          />
        ) : (
          <>
            {header}
            <Notice text="Only members can read what is posted here." />
          </>
        )}
      </CommentScreenWrapper>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { height: Constants.STATUS_BAR_HEIGHT + 44, paddingTop: Constants.STATUS_BAR_HEIGHT },
  title: {
    position: 'absolute',
    top: Constants.STATUS_BAR_HEIGHT,
    left: 0,
    right: 0,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    pointerEvents: 'none',
  },
  lock: { width: 18, height: 18 },
  white: { color: DefaultColors.WHITE },
  band: Columns.reading,
  list: { paddingBottom: 160 },
});
