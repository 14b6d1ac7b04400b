import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ClubsService } from '@/api/ClubsService';
import { getFullName } from '@/core/personNames';
import type { Ask, Club, Item, List, User } from '@/core/types';
import { FollowLink } from '@/features/people/components/FollowLink';
import { askSharing } from '@/features/sharing/askSharing';
import { withoutMarks } from '@/features/today/cards/list/collection';
import { closeSelf } from '@/nav/closeSelf';
import { jumpToTab, push } from '@/nav/navigationRef';
import type { RouteName, ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Pages that are about no one thing, as users would call them. */
const PLACES: { [Name in RouteName]?: string } = {
  GroupCreationModal: 'New group',
  ListOfClubs: 'Groups',
  ListOfDiscussions: 'Discussions',
  StreamingServiceSelection: 'Streaming services',
};

/** What a page may be about. */
interface Subject {
  item?: Item;
  user?: User;
  list?: List;
  ask?: Ask;
  club?: Club;
  origin?: string;
}

/** Reads the parameters. A link brings texts only, also where a record belongs. */
function subjectOf({ params = {} }: ScreenProps['route']): Subject {
  const { origin } = params as { origin?: string };
  return { ...Object.fromEntries(Object.entries(params).filter(([, value]) => typeof value === 'object')), origin };
}

/** Most ways to a group bring only the id: it is looked up. */
function useSubject(route: ScreenProps['route']): Subject {
  const [found, setFound] = useState<Subject>();
  const { name, params = {} } = route;
  const { clubId } = params as { clubId?: string };

  useEffect(() => {
    let isOpen = true;
    const show = (subject: Subject) => void (isOpen && setFound(subject));
    if (name === 'ClubDetail' && clubId) ClubsService.getById(clubId, (_error, club) => club && show({ club }));
    return () => void (isOpen = false);
  }, [name, clubId]);
  return { ...subjectOf(route), ...found };
}

type Action = [label: string, act: () => void];

/** What can be done already with what the user wanted to see. */
function actionsFor({ item, user, ask, origin }: Subject): Action[] {
  if (item) return [['See the title', () => push('ItemDetail', { item, origin })]];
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
      {user ? <Avatar user={user} size={96} /> : null}
      <Text role="heading" style={[TextStyles.h2, TextStyles.weightBold, styles.text]}>
        {name || place || 'Coming soon'}
      </Text>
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
});
