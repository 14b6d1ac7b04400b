import { Image, ImageBackground, StyleSheet, Text, View } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { getFullName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { personOf } from '@/records/knownPeople';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { eventListNoun } from '../components/eventListNoun';

function lookOf(category = '') {
  if (isScreenplayCategory(category)) return { picture: ZephrinImages.EventListScreenplay, label: 'Shows' };
  if (category === 'Books') return { picture: ZephrinImages.EventListBooks, label: 'Books' };
  if (category === 'Podcasts') return { picture: ZephrinImages.EventListPodcast, label: 'Podcasts' };
  return { picture: ZephrinImages.EventListIcon, label: 'Items' };
}

/** The list that the server creates from an event's items, or a loader until it exists. */
export function ListCard({ list, hasFailed }: { list: List | null; hasFailed: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (!list) {
    return (
      <View role="status" style={styles.area}>
        {hasFailed ? (
          <Text style={TextStyles.regular}>The list isn’t ready yet. Please check back later.</Text>
        ) : (
          <Loader />
        )}
      </View>
    );
  }
  const club = recordOf(list.club);
  const { picture, label } = lookOf(club?.category);
  const things = eventListNoun(label, list.items);
  const count = list.itemsCount ?? list.items?.length;
  const owner = personOf(club?.owner) ?? personOf(list.owner);
  return (
    <View style={[styles.area, styles.row]}>
      <ImageBackground source={picture} alt="" style={styles.picture} imageStyle={styles.round}>
        <Image source={ZephrinImages.ClubEventSparkle} alt="" resizeMode="contain" style={styles.sparkle} />
        <Text style={[TextStyles.small, TextStyles.semiBold, styles.label]}>
          {count ? `(${count}) ${things}` : things}
        </Text>
      </ImageBackground>
      <View style={styles.words}>
        <Text numberOfLines={3} style={[TextStyles.regular, TextStyles.semiBold, styles.title]}>
          {list.title}
        </Text>
        {owner ? (
          <Text numberOfLines={1} style={[TextStyles.small, { color: Colors['8E8E93'] }]}>
            {getFullName(owner)}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: 104, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row', paddingHorizontal: 56, gap: 12 },
  picture: { width: 93, height: 77 },
  round: { borderRadius: 4 },
  sparkle: { position: 'absolute', top: 8, right: 16, width: 16, height: 16 },
  label: { position: 'absolute', left: 8, bottom: 6, color: DefaultColors.WHITE },
  words: { flex: 1, gap: 4 },
  title: { lineHeight: 18 },
});
