import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { getFullName } from '@/core/personNames';
import type { SuggestedUser } from '@/core/types';
import { withNoun } from '@/core/withNoun';
import { FollowLink } from '@/features/people/components/FollowLink';
import { Gradient } from '@/platform/Gradient';
import { people } from '@/records/tables';
import { UserManager } from '@/records/UserManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { bandCategory } from './bandCategory';

interface Props {
  data: SuggestedUser;
  categories?: string[];
  origin?: string;
  style?: StyleProp<ViewStyle>;
}

export const UserBandCard = observer(function UserBandCard({ data, categories, origin, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const person: SuggestedUser = { ...data, ...people.of(data) };
  const { _id, handle, recommendedCount } = person;
  return (
    <View
      role="article"
      aria-label={getFullName(person)}
      style={[styles.card, { borderColor: Colors.BLACK_15, backgroundColor: Colors.ITEM_BACKGROUND }, style]}
    >
      <Gradient colors={Colors.GRADIENTS.PRIMARY_70} style={styles.cover} />
      <View style={[styles.avatar, { borderColor: DefaultColors.WHITE }]}>
        <Avatar user={person} size={50} enableDefaultOnPress />
      </View>
      <BadgedName
        user={person}
        enableDefaultOnPress
        limitLines={1}
        style={styles.name}
        textStyle={[TextStyles.defaultWithSize(16), TextStyles.bold]}
        verifiedBadgeStyle={styles.badge}
      />
      {handle ? (
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[TextStyles.defaultWithSize(12), { color: Colors.BLACK_50 }]}
        >
          @{handle}
        </Text>
      ) : null}
      {recommendedCount ? (
        <View style={styles.likes}>
          <Image
            source={ZephrinImages.ThumbsUpActive}
            alt=""
            tintColor={DefaultColors.PRIME_TANGERINE}
            style={styles.thumb}
          />
          <Text style={TextStyles.small}>{withNoun(recommendedCount, 'like')}</Text>
        </View>
      ) : null}
      <View style={styles.lower}>
        {UserManager.isFacebookFriends(_id) ? (
          <Text style={[TextStyles.small, styles.centered, { color: Colors.FB_MESSENGER_BLUE }]}>
            You're friends on Facebook
          </Text>
        ) : null}
        <Reason person={data} />
        <FollowLink
          user={person}
          origin={origin}
          category={bandCategory(categories) ?? 'TV & Movies'}
          buttonStyle={[styles.follow, { backgroundColor: Colors.BLACK }]}
          activeTextStyle={{ color: Colors.WHITE }}
          inactiveTextStyle={{ color: Colors.WHITE }}
          loaderColor={Colors.WHITE}
        />
      </View>
    </View>
  );
});

const LABELS: Record<string, string> = {
  books: 'Books',
  podcasts: 'Podcasts',
  restaurants: 'Restaurants',
  places: 'Places',
  shows: 'TV Shows',
  movies: 'Movies',
  Screenplay: 'TV & Movies',
};

function reasonOf(
  person: SuggestedUser,
): [words: string, name?: string, look?: 'semiBold' | 'bold' | 'italic', end?: string] | null {
  const { genres, clubName, category, reasonUser, totalReasonUsersCount: count = 0, cityState } = person;
  if (genres) return [[genres].flat().join(', ')];
  if (clubName) return ['Hosts the ', clubName, 'semiBold', ' group'];
  if (category) return [`Similar interests in ${LABELS[category] ?? category}.`];
  if (reasonUser) return ['Followed by ', getFullName(reasonUser), 'bold', count > 1 ? ` + ${count - 1} more` : ''];
  if (cityState) return ['Popular in ', cityState, 'italic'];
  return person.recommendedCount ? ['Featured Korvantar'] : null;
}

function Reason({ person }: { person: SuggestedUser }) {
  const { TextStyles } = useTheme().Theme;
  const reason = reasonOf(person);
  if (!reason) return null;
  const [words, name, look, end] = reason;
  return (
    <Text numberOfLines={2} style={[TextStyles.regular, styles.centered, styles.reason]}>
      {words}
      {name ? <Text style={look && TextStyles[look]}>{name}</Text> : null}
      {end}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { width: 260, height: 240, borderRadius: 8, borderWidth: 1, alignItems: 'center' },
  cover: { width: '100%', height: 50, borderTopLeftRadius: 7, borderTopRightRadius: 7 },
  avatar: { width: 54, height: 54, borderRadius: 27, borderWidth: 2, marginTop: -27 },
  name: { marginTop: 6, paddingHorizontal: 12, maxWidth: '100%' },
  badge: { width: 12, height: 12 },
  likes: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  thumb: { width: 20, height: 20 },
  lower: { flex: 1, alignSelf: 'stretch', justifyContent: 'space-evenly', alignItems: 'center' },
  centered: { textAlign: 'center' },
  reason: { width: '100%', paddingHorizontal: 8 },
  follow: { borderRadius: 20, paddingHorizontal: 20 },
});
