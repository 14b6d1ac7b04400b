import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { Gradient } from '@/platform/Gradient';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { ThemeContext, useTheme } from '@/ui/theme/useTheme';
import { lightTheme } from './lightTheme';

interface Props {
  item: Item;
  /** The user's review. Without it, the card shows the item's title, year and age rating. */
  review?: string | null;
  rating?: number | null;
  /** Displays "Find it on" before the app's logo. Set this if the user hasn't reviewed the item. */
  isNew?: boolean;
}

const POSTER = 98;
/** Title lengths above which the font is smaller, so that the title fits on the card. */
const [LONG_TITLE_LENGTH, VERY_LONG_TITLE_LENGTH] = [40, 80];

/** The picture that is shared with an item's link. */
export const ItemShareCard = (props: Props) => (
  <ThemeContext value={lightTheme}>
    <Card {...props} />
  </ThemeContext>
);

function Card({ item, review, rating, isNew = false }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [category = ''] = item.categories ?? [];
  const backdrop = item.imageBackdrop ?? item.image;
  return (
    <View style={styles.card}>
      {backdrop ? (
        <ZephrinImage source={{ uri: backdrop }} alt="" resizeMode="cover" style={StyleSheet.absoluteFill} />
      ) : null}
      <Gradient colors={SHADE} style={[StyleSheet.absoluteFill, styles.shade]} />
      <View style={[styles.poster, { height: POSTER * (Constants.ITEM_IMAGE_SCALING[category] ?? 1) }]}>
        <ItemDisplayImage item={item} hideEars style={styles.cover} />
      </View>
      <View style={styles.column}>
        {review ? (
          <>
            <Text
              allowFontScaling={false}
              numberOfLines={4}
              style={[TextStyles.h5, TextStyles.semiBold, styles.review]}
            >
              {`"${review.trim()}"`}
            </Text>
            <View style={styles.author}>
              <Avatar user={session.user} size={30} />
              {rating ? <StarRatingStatic rating={rating} starSize={18} isOwn /> : null}
            </View>
          </>
        ) : (
          <Facts item={item} category={category} />
        )}
      </View>
      {isNew ? (
        <Text allowFontScaling={false} style={[TextStyles.xSmall, styles.find]}>
          Find it on
        </Text>
      ) : null}
      <Image source={ZephrinImages.WelcomeLogo} alt="" tintColor={DefaultColors.WHITE} style={styles.wordmark} />
    </View>
  );
}

function Facts({ item, category }: { item: Item; category: string }) {
  const { TextStyles } = useTheme().Theme;
  const { releaseDate, contentRating } = item;
  const title = item.title ?? '';
  const facts = [Constants.SINGULAR_SHARE[category], releaseDate?.split('-')[0], contentRating];
  const isVeryLong = title.length > VERY_LONG_TITLE_LENGTH;
  const size = isVeryLong ? TextStyles.small : title.length > LONG_TITLE_LENGTH ? TextStyles.regular : TextStyles.h4;
  return (
    <>
      <Text
        allowFontScaling={false}
        numberOfLines={isVeryLong ? 7 : 4}
        style={[size, TextStyles.semiBold, styles.title, isVeryLong && styles.close]}
      >
        {title}
      </Text>
      <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, styles.facts]}>
        {facts.filter(Boolean).join(' ')}
      </Text>
    </>
  );
}

const SHADE = [DefaultColors.BLACK_70, DefaultColors.BLACK] as const;

const styles = StyleSheet.create({
  card: {
    width: 342,
    height: 184,
    borderRadius: 8,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: DefaultColors.BLACK,
  },
  shade: { opacity: 0.8 },
  poster: { width: POSTER, marginLeft: 16, borderRadius: 4, overflow: 'hidden' },
  cover: { resizeMode: 'cover' },
  column: { flex: 1, paddingHorizontal: 16, gap: 6 },
  review: { color: DefaultColors.WHITE, lineHeight: 20 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { maxWidth: 180, color: DefaultColors.WHITE, lineHeight: 21 },
  close: { lineHeight: 15 },
  facts: { color: DefaultColors.WHITE },
  find: { position: 'absolute', right: 82, bottom: 15, color: DefaultColors.WHITE },
  wordmark: { position: 'absolute', right: 17, bottom: 17, width: 61, height: 9, resizeMode: 'contain' },
});
