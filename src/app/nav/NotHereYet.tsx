import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ClubsService } from '@/api/ClubsService';
import { UserService } from '@/api/UserService';
import type { ItemCard } from '@/core/cardTypes';
import { display } from '@/core/items/display';
import { getFullName } from '@/core/personNames';
import type { Ask, Club, List, User } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ItemDetailsView } from '@/features/items/components/views/ItemDetailsView';
import { FollowLink } from '@/features/people/components/FollowLink';
import { askSharing } from '@/features/sharing/askSharing';
import { itemSharing } from '@/features/sharing/itemSharing';
import { listSharing } from '@/features/sharing/listSharing';
import { withoutMarks } from '@/features/today/cards/list/collection';
import { closeSelf } from '@/nav/closeSelf';
import { jumpToTab, push } from '@/nav/navigationRef';
import type { RouteName, ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { Video } from '@/platform/Video';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Pages that are about no one thing, as users would call them. */
const PLACES: { [Name in RouteName]?: string } = {
  About: 'About Korvanta',
  ArcadeHome: 'Games',
  CreateAskModal: 'New ask',
  CreateAskSlideUpModal: 'New ask',
  CreateClubEventModal: 'New event',
  CreateList: 'New list',
  CreateListModal: 'New list',
  Followers: 'Followers',
  FollowingSection: 'Following',
  GroupCreationModal: 'New group',
  Inbox: 'Inbox',
  Invite: 'Invite friends',
  ListOfClubs: 'Groups',
  ListOfDiscussions: 'Discussions',
  NotificationSettings: 'Notifications',
  StreamingServiceSelection: 'Streaming services',
  TVConnectionSettings: 'Your television',
  WhereToBuyBooksModal: 'Where to buy it',
};

/** What a page may be about. */
interface Subject {
  item?: ItemCard;
  user?: User;
  list?: List;
  ask?: Ask;
  club?: Club;
  origin?: string;
}

/** Reads the parameters. A link brings texts only, also where a record belongs. */
function subjectOf({ name, params = {} }: ScreenProps['route']): Subject {
  const { origin } = params as { origin?: string };
  // Without a name it is the user's own profile.
  if (name === 'ProfileDetail' && !Object.keys(params).length) return { user: session.user };
  return { ...Object.fromEntries(Object.entries(params).filter(([, value]) => typeof value === 'object')), origin };
}

/** Most ways to a person or a group bring only the id: they are looked up. */
function useSubject(route: ScreenProps['route']): Subject {
  const [found, setFound] = useState<Subject>();
  const { name, params = {} } = route;
  const { userId, clubId } = params as { userId?: string; clubId?: string };

  useEffect(() => {
    let isOpen = true;
    const show = (subject: Subject) => void (isOpen && setFound(subject));
    if (name === 'ProfileDetail' && userId) {
      UserService.getUserById(userId, null, null, (_error, user) => user && show({ user }));
    }
    if (name === 'ClubDetail' && clubId) ClubsService.getById(clubId, (_error, club) => club && show({ club }));
    return () => void (isOpen = false);
  }, [name, userId, clubId]);
  return { ...subjectOf(route), ...found };
}

type Action = [label: string, act: () => void];

/** What can be done already with what the user wanted to see. */
function actionsFor({ item, user, list, ask, origin }: Subject): Action[] {
  if (item) {
    return [
      ['Read the reviews', () => screens.showItemCommentTray({ item, origin })],
      ['Share', () => itemSharing.showItemSharePreviewTray({ item, origin })],
    ];
  }
  if (list) {
    const { items = [], title } = list;
    const actions: Action[] = [
      ['Comments', () => push('Comments', { list, origin })],
      ['Share', () => listSharing.showItemSharePreviewTray({ list, origin })],
    ];
    if (items.length) actions.unshift(['See the titles', () => push('BundledItemsView', { items, title, origin })]);
    return actions;
  }
  if (ask) {
    return [
      ['Comments', () => push('Comments', { ask, origin })],
      ['Share', () => askSharing.shareAskActionSheet(ask, origin)],
    ];
  }
  return user?._id === session.userId ? [['My Stuff', () => jumpToTab('My Stuff')]] : [];
}

/** Stands where a page will be that has not been built: it names what the user wanted, and offers what works already. */
export function NotHereYet({ navigation, route }: ScreenProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { top, bottom } = useSafeAreaInsets();
  const subject = useSubject(route);
  const { item, user, list, ask, club } = subject;
  const name =
    item?.title ??
    list?.title ??
    (ask && withoutMarks(ask.askText)) ??
    club?.title ??
    club?.name ??
    (user ? getFullName(user) : undefined);
  const { title, headerTitle } = (route.params ?? {}) as { title?: string; headerTitle?: string };
  const place = title ?? headerTitle ?? PLACES[route.name as RouteName];

  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingTop: top + 32, paddingBottom: bottom + 32 }]}
    >
      <ErrorBoundary of={item}>
        {item ? (
          <AboutItem item={item} origin={subject.origin} plays={route.name === 'VideoPlayer'} />
        ) : (
          <>
            {user ? <Avatar user={user} size={96} /> : null}
            <Text role="heading" style={[TextStyles.h2, TextStyles.weightBold, styles.text]}>
              {name || place || 'Coming soon'}
            </Text>
          </>
        )}
      </ErrorBoundary>
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_70 }]}>
        {name ? 'There will be more to see here soon.' : 'This page isn’t here yet. We’re working on it.'}
      </Text>
      <View style={styles.actions}>
        {user ? <FollowLink user={user} origin={subject.origin} /> : null}
        {actionsFor(subject).map(([label, act], at) => (
          <PillButton key={label} quiet={at > 0} text={label} onPress={act} />
        ))}
        <PillButton quiet text="Go back" onPress={() => closeSelf({ navigation, route })} />
      </View>
    </ScrollView>
  );
}
NotHereYet.navigationOptions = { headerShown: false };

/** An item as its row shows it, with what it is about. */
function AboutItem({ item, origin, plays }: { item: ItemCard; origin?: string; plays: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { height } = display.getDefaultImageDimensions(item.categories?.[0] ?? '', { width: POSTER });
  return (
    <>
      {plays && item.kvTrailerUrl ? <Video source={item.kvTrailerUrl} controls style={styles.trailer} /> : null}
      <View role="group" aria-label={item.title} style={styles.item}>
        <View style={[styles.poster, { height, backgroundColor: Colors.BLACK_08 }]}>
          <ItemDisplayImage item={item} />
        </View>
        <ItemDetailsView item={item} origin={origin} />
      </View>
      {item.description ? <Text style={[TextStyles.regular, styles.description]}>{item.description}</Text> : null}
    </>
  );
}

const POSTER = 122;

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 24,
  },
  text: { textAlign: 'center' },
  actions: { width: '100%', maxWidth: 320, gap: 12, marginTop: 8 },
  trailer: { width: '100%', aspectRatio: 16 / 9, borderRadius: 8, overflow: 'hidden' },
  item: { flexDirection: 'row', gap: 16, width: '100%' },
  poster: { width: POSTER, borderRadius: 8, overflow: 'hidden' },
  description: { width: '100%', lineHeight: 20 },
});
