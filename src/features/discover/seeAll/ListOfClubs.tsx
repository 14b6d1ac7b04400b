import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { ClubsService } from '@/api/ClubsService';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { messageOf, NO_REASON } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import { useNewestOnly } from '@/core/newestOnly';
import { idOf, recordOf } from '@/core/refs';
import { TextHelper } from '@/core/TextHelper';
import type { Failure } from '@/core/types';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import { GroupCreationWidget } from '@/features/groups/components/GroupCreationWidget';
import { InfoIcon } from '@/features/groups/components/InfoIcon';
import { AddButton } from '@/features/items/components/add/AddButton';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { useReturn } from '@/nav/useReturn';
import { RefreshControl } from '@/platform/RefreshControl';
import { recent } from '@/records/recent';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { MoreButton } from '@/ui/kit/MoreButton';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ClubBandStreamingCard, GroupGround } from '../components/bands/ClubBandCard';
import { colorAt, openGroup, type Group } from '../components/bands/groupLook';
import { MemberCoins } from './MemberCoins';
import { pageStyles } from './pageStyles';

const MAX_COLLAPSED = 3;
const ICON = 63;

const FILMS = 'TV & Movies';

/** Returns a category's display name. Links may spell the category differently, such as "tvandmovies". */
const displayCategory = (name = '') =>
  name.toLowerCase() === 'tvandmovies' || isScreenplayCategory(name) ? FILMS : TextHelper.autoCapitalize(name);

interface Groups {
  own: Group[];
  suggested: Group[];
  /** Set if the user's own groups couldn't be loaded and none are displayed. */
  error?: Failure | null;
}

export function ListOfClubs({ navigation, route }: ScreenProps<'ListOfClubs'>) {
  const { Layout } = useTheme().Theme;
  const { category: named = '', origin: from = 'Unknown' } = route.params ?? {};
  const category = displayCategory(named);
  const origin = setPageOrigin(from, 'List of Clubs');

  const last = recent.of<Groups>(`groups ${category}`);
  const isLate = useIsLate(category);
  const [loaded, setGroups] = useState<Groups | null>(null);
  const groups = loaded ?? (isLate ? last.get() : null);
  const [isRefreshing, setRefreshing] = useState(false);
  const newest = useNewestOnly();
  const load = useStable(() => {
    const own = ClubsService.getMyClubsWithMembers(category === FILMS ? 'Screenplay' : category).then(
      (found) => ({ found: found as Group[], error: null }),
      ({ error }: { error?: Failure }) => ({ found: [], error: error ?? NO_REASON }),
    );
    const suggested = new Promise<Group[] | null>((done) =>
      ClubsService.discoverNewClubsWithCategory(category, (error, found) => done(error ? null : (found ?? []))),
    );
    void Promise.all([own, suggested]).then(
      newest(([mine, others]) => {
        setRefreshing(false);
        // Keep the displayed groups if a later request fails.
        const before = loaded ?? last.get();
        const next = {
          own: mine.error ? (before?.own ?? []) : mine.found,
          suggested: others ?? before?.suggested ?? [],
          error: mine.error && !before?.own.length ? mine.error : null,
        };
        setGroups(next);
        if (!next.error) last.set(next);
      }),
    );
  });
  useEffect(load, [load]);
  // The user may have joined or created a group on another screen.
  useReturn(navigation, load);

  if (!groups) return <Loader />;
  const open = (group: Group, index: number) =>
    void openGroup(group, {
      origin,
      color: colorAt(category, index),
      onRefused: () => closeSelf({ navigation, route }),
    });
  const row = (group: Group, index: number) => (
    <GroupRow {...{ group, category }} color={colorAt(category, index)} onPress={() => open(group, index)} />
  );
  const refresh = () => {
    setRefreshing(true);
    load();
  };
  const create = () => screens.gotoGroupCreation({ category, origin });
  const closed = groups.own.filter(({ isPrivate }) => isPrivate);
  return (
    <ScrollView
      style={Layout.background}
      contentContainerStyle={pageStyles.content}
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    >
      <Section title="Public" groups={groups.own.filter(({ isPrivate }) => !isPrivate)} row={row} />
      <Section title="Suggested" groups={groups.suggested} row={row} />
      {groups.error ? (
        <Notice
          text={messageOf(groups.error, 'Your groups could not be loaded.')}
          action="Try again"
          onPress={refresh}
        />
      ) : (
        <Section
          title="Private"
          groups={closed}
          row={(group, index) => <PrivateRow group={group} onPress={() => open(group, index)} />}
          beside={
            <TouchableButton
              aria-label="About private groups"
              hitSlop={12}
              onPress={() => push('PrivateSpaceInfoModal')}
            >
              <InfoIcon />
            </TouchableButton>
          }
          last={closed.length ? <GroupCreationWidget {...{ category, origin }} /> : <NoPrivateGroup onPress={create} />}
        />
      )}
    </ScrollView>
  );
}
ListOfClubs.navigationOptions = ({ route }: ScreenProps<'ListOfClubs'>) => {
  const { title, category } = route.params ?? {};
  return NavigationHeaders.defaultHeader(title ?? `${displayCategory(category)} Groups`.trim());
};

export default ListOfClubs;

interface SectionProps {
  title: string;
  groups: Group[];
  row(group: Group, index: number): ReactNode;
  beside?: ReactNode;
  /** Shown below the groups, even if there are none. */
  last?: ReactNode;
}

function Section({ title, groups, row, beside, last }: SectionProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isOpen, setOpen] = useState(false);
  if (!groups.length && !last) return null;
  return (
    <View role="region" aria-label={title} style={[styles.section, { borderColor: Colors.BLACK_08 }]}>
      <View style={styles.heading}>
        <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold]}>
          {title}
        </Text>
        {beside}
      </View>
      {groups.slice(0, isOpen ? undefined : MAX_COLLAPSED).map((group, index) => (
        <View key={group._id} style={index > 0 && [styles.next, { borderColor: Colors.E3E3E3 }]}>
          <ErrorBoundary of={group} fallback={null}>
            {row(group, index)}
          </ErrorBoundary>
        </View>
      ))}
      {last}
      {groups.length > MAX_COLLAPSED ? (
        <View style={styles.more}>
          <MoreButton text={isOpen ? 'See Less' : 'See More'} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
        </View>
      ) : null}
    </View>
  );
}

interface RowProps {
  group: Group;
  onPress(): void;
}

const GroupRow = observer(function GroupRow({
  group,
  category,
  color,
  onPress,
}: RowProps & { category: string; color: string }) {
  const { TextStyles } = useTheme().Theme;
  const isOther = idOf(group.owner) !== session.userId && !group.members;
  const { ClubsBooksIcon, ClubsPodcastsIcon, ClubsScreenplayIcon } = ZephrinImages;
  const icon = { Books: ClubsBooksIcon, Podcasts: ClubsPodcastsIcon }[category] ?? ClubsScreenplayIcon;
  return (
    <View style={styles.row}>
      <TouchableButton role="link" aria-label={`Group: ${nameOf(group)}`} style={styles.open} onPress={onPress}>
        {group.streamingService ? (
          <ClubBandStreamingCard club={group} width={ICON} height={ICON} showText={false} />
        ) : (
          <View style={styles.icon}>
            <GroupGround group={{ ...group, gradientName: null }} color={color} />
            {group.backgroundImage ? null : (
              <Image source={icon} alt="" tintColor={DefaultColors.WHITE} style={styles.sign} />
            )}
          </View>
        )}
        <Text numberOfLines={2} style={[TextStyles.defaultWithSize(17), TextStyles.semiBold, styles.name]}>
          {group.name}
        </Text>
      </TouchableButton>
      {isOther ? <AddButton club={group} isUpvote={false} suggestStyle style={styles.add} /> : null}
    </View>
  );
});

function PrivateRow({ group, onPress }: RowProps) {
  const { TextStyles } = useTheme().Theme;
  const owner = recordOf(group.owner) ?? session.user;
  const others = (group.members ?? []).filter(({ _id }) => _id !== owner?._id);
  return (
    <View style={styles.closed}>
      <TouchableButton
        role="link"
        aria-label={`Group: ${nameOf(group)}`}
        style={StyleSheet.absoluteFill}
        onPress={onPress}
      />
      <Text style={[TextStyles.defaultWithSize(16), TextStyles.semiBold, styles.unseen]}>{group.name}</Text>
      <MemberCoins first={owner} members={others} count={group.memberCount}>
        {group.memberCount === 1 ? (
          <Pill text="Invite" onPress={() => push('ClubDetail', { club: { ...group }, fromTodayAddFriends: true })} />
        ) : null}
      </MemberCoins>
    </View>
  );
}

function NoPrivateGroup({ onPress }: { onPress(): void }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.closed}>
      <Text style={TextStyles.regular}>Share, discuss, and discover what’s current with your friends and family.</Text>
      <MemberCoins first={session.user}>
        <Pill text="Create" onPress={onPress} />
      </MemberCoins>
    </View>
  );
}

function Pill({ text, onPress }: { text: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      style={[styles.pill, { borderColor: Colors.BLACK_15, backgroundColor: Colors.WHITE }]}
      onPress={onPress}
    >
      <Text style={[TextStyles.defaultWithSize(16), TextStyles.semiBold]}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  section: { paddingVertical: 20, borderBottomWidth: 10 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  next: { borderTopWidth: 1 },
  more: { marginTop: 12 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16 },
  open: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: {
    width: ICON,
    height: ICON,
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: { width: 40, height: 40, resizeMode: 'contain' },
  name: { flex: 1 },
  add: { width: 40, height: 40 },
  closed: { paddingVertical: 12, gap: 8 },
  // Lets the link behind the text receive touches.
  unseen: { pointerEvents: 'none' },
  pill: { width: 119, height: 44, borderWidth: 1, borderRadius: 32, alignItems: 'center', justifyContent: 'center' },
});
