import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { DiscussionCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { Blur } from '@/platform/Blur';
import { TopicView } from '@/ui/kit/TopicView';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { cardStyles } from '../cardStyles';
import { posterHeight } from '../PosterRow';

const POSTER_WIDTH = 82.35;
/** How far the poster and the text next to it extend below the picture. */
const POSTER_OVERHANG = 77;
/** How far the text extends below the picture if there is no poster. */
const LABEL_OVERHANG = 32;

export function DiscussionHead({ discussion }: { discussion: DiscussionCard }) {
  const { TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const { attachment, club } = discussion;
  return (
    <View style={[styles.head, { height: height * 0.32, marginBottom: attachment ? POSTER_OVERHANG : LABEL_OVERHANG }]}>
      <View style={styles.picture}>
        <ZephrinImage
          source={{ uri: attachment?.image }}
          resizeMode="cover"
          blurRadius={Device.isAndroid() ? 20 : 0} // on Android, `Blur` only darkens the picture
          style={StyleSheet.absoluteFill}
        />
        <Blur blurType="dark" blurAmount={60} style={StyleSheet.absoluteFill} />
        <View style={[StyleSheet.absoluteFill, styles.shade]} />
      </View>
      <View style={[styles.row, cardStyles.column, { bottom: attachment ? -POSTER_OVERHANG : -LABEL_OVERHANG }]}>
        {attachment ? (
          <View style={[styles.poster, { height: posterHeight(attachment.categories?.[0], POSTER_WIDTH) }]}>
            <ItemDisplayImage item={attachment} hideEars style={styles.cover} />
          </View>
        ) : null}
        <View style={[styles.words, { height: attachment ? POSTER_OVERHANG : LABEL_OVERHANG }]}>
          <TopicView club={club} attachment={attachment} customView tagType="Discussion" />
          {attachment ? (
            <Text numberOfLines={2} style={[TextStyles.h5_5, TextStyles.semiBold, styles.title]}>
              {attachment.title}
            </Text>
          ) : null}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  /** Shrinks to make room for a long post in a short window. */
  head: { flexShrink: 1 },
  picture: { flex: 1, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    marginHorizontal: 'auto',
    paddingHorizontal: Constants.PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 14,
  },
  poster: {
    width: POSTER_WIDTH,
    borderRadius: 4,
    overflow: 'hidden',
    boxShadow: [{ offsetX: 0, offsetY: 6, blurRadius: 16, color: 'rgba(0, 0, 0, 0.35)' }],
  },
  cover: { resizeMode: 'cover' },
  words: { flex: 1, paddingTop: 10, gap: 6 },
  title: { color: DefaultColors.BLACK, lineHeight: 21 },
});
