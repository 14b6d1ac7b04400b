import { StyleSheet, Text, View } from 'react-native';
import { UserDigestTracking } from '@/analytics/events/UserDigestTracking';
import type { Item, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { POSTER_GAP, PosterButton } from '../liked/PosterButton';
import type { Category } from './useDigest';

const MAX_POSTERS = 3;

export function RecentlyLiked({ items, category, user }: { items: Item[]; category: Category; user: User }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.part}>
      <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold]}>
        Recently Liked
      </Text>
      <View style={styles.row}>
        {Array.from({ length: MAX_POSTERS }, (_, at) => (
          <View key={at} style={styles.cell}>
            {items[at] ? (
              <PosterButton
                item={items[at]}
                category={category}
                hideEars
                showUserRating
                isOthers={user._id !== session.userId}
              />
            ) : null}
          </View>
        ))}
      </View>
      <TouchableButton
        style={[styles.button, { borderColor: Colors.BLACK_15 }]}
        onPress={() => {
          UserDigestTracking.didClickSeeMoreRecentlyLikedItems();
          push('RecentlyLikedScreen', { user, items, category });
        }}
      >
        <Text style={[TextStyles.regular, TextStyles.semiBold]}>See More</Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 12 },
  row: { flexDirection: 'row', gap: POSTER_GAP },
  cell: { flex: 1 },
  button: { height: 44, borderWidth: 1, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
});
