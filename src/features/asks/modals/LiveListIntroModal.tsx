import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import type { ListedItem } from '@/core/types';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { checks } from '@/session/checks';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { Avatar } from '@/ui/kit/Avatar';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { useTheme } from '@/ui/theme/useTheme';

const DISPLAY_MS = 4000;
const MAX_FACES = 8;

/** Returns a random selection of the users who have rated an item in the list, except publishers. */
function facesOf(items: ListedItem[]) {
  const people = new Map(items.flatMap(({ userLikes }) => userLikes ?? []).map((user) => [user._id, user]));
  return Array.from(people.values())
    .filter(({ status }) => status !== Constants.USER_STATUS.PUBLISHER)
    .map((user) => ({ user, place: Math.random() }))
    .sort((one, other) => one.place - other.place)
    .slice(0, MAX_FACES)
    .map(({ user }) => user);
}

export function LiveListIntroModal({ navigation, route }: ScreenProps<'LiveListIntroModal'>) {
  const { list, origin = 'Live List Intro Modal' } = route.params ?? {};
  const { TextStyles } = useTheme().Theme;
  const items: ListedItem[] = list?.items ?? [];
  const [faces] = useState(() => facesOf(items));
  const ratings = items.reduce((sum, { totalRecommendations = 0 }) => sum + totalRecommendations, 0);
  const people = list?.totalUniqueUser ?? 0;

  const close = () => closeSelf({ navigation, route });
  const begin = useStable(() => {
    if (list) listEvents.trackLiveListIntroModal({ list, origin });
    const timer = setTimeout(close, DISPLAY_MS);
    return () => clearTimeout(timer);
  });
  useEffect(begin, [begin]);

  return (
    <Layer label="Ratings so far" onClose={close}>
      <ModalCard style={styles.card}>
        <View style={styles.faces}>
          {faces.map((user, at) => (
            <Avatar key={user._id} user={user} size={48} style={{ marginLeft: at ? -18 : 0, zIndex: -at }} />
          ))}
        </View>
        <Text style={[TextStyles.h1_5, TextStyles.weightMedium, styles.text]}>
          {`${checks.abbreviateNumber(ratings)} ${ratings === 1 ? 'Rating' : 'Ratings'} From\n`}
          {`${checks.abbreviateNumber(people)} ${people === 1 ? 'Person' : 'People'} So Far!`}
        </Text>
        <LoaderAnimation style={styles.loader} />
      </ModalCard>
    </Layer>
  );
}
LiveListIntroModal.navigationOptions = { headerShown: false };

export default LiveListIntroModal;

const styles = StyleSheet.create({
  card: {
    maxWidth: 335,
    paddingBottom: 24,
    gap: 20,
  },
  faces: { height: 74, paddingTop: 30, flexDirection: 'row' },
  text: { textAlign: 'center', lineHeight: 32 },
  loader: { width: 67, height: 67 },
});
