import { Animated, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { display } from '@/core/items/display';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { BandCardProps } from './BandRow';

const MAX_LARGE_TITLE_LENGTH = 16;
const shade = (offsetX: number, offsetY: number, opacity: number) => ({
  boxShadow: [{ offsetX, offsetY, blurRadius: 15, color: `rgba(0, 0, 0, ${opacity})` }],
});

export const posterHeight = (category: string | undefined, width: number) =>
  width * (Constants.ITEM_IMAGE_SCALING[category ?? ''] ?? 1);

export function ItemBandCard({
  data: item,
  origin,
  upstreamAnimationValue: value,
  itemWidth = 140,
}: BandCardProps<Item>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { categories, thirdPartyId } = item;
  const title = nameOf(item);
  const isLong = title.length > MAX_LARGE_TITLE_LENGTH;
  const height = posterHeight(categories?.[0], itemWidth);
  const subtitle = display.getDisplayAuthor(item) || display.getDisplaySubcategories(item);
  const follow = (from: number, to: number, output: number[]) =>
    value?.interpolate({ inputRange: [from, to], outputRange: output, extrapolate: 'clamp' });

  return (
    <TouchableButton
      role="link"
      aria-label={title}
      activeOpacity={0.8}
      onPress={() => push('ItemDetail', { item: { ...item }, thirdPartyId, type: categories?.[0], origin })}
    >
      <View style={[styles.poster, shade(4, 16, 0.2), { width: itemWidth, height, backgroundColor: Colors.EEEEEE }]}>
        {/* A larger shadow that fades in on the active card. Animating the first one would repaint it each frame. */}
        <Animated.View style={[StyleSheet.absoluteFill, shade(8, 28, 0.2), { opacity: value }]} />
        <View style={[styles.picture, { borderColor: Colors.BLACK_08, backgroundColor: Colors.EEEEEE }]}>
          <ItemDisplayImage item={item} style={styles.cover} />
        </View>
      </View>
      <Animated.View
        style={[
          styles.details,
          {
            opacity: follow(0.5, 0.6, [0, 1]),
            transform: [{ translateY: follow(0, 0.6, [-56, 0]) ?? 0 }, { scale: follow(0, 0.6, [0.5, 1]) ?? 1 }],
          },
        ]}
      >
        <Text
          allowFontScaling={false}
          numberOfLines={3}
          style={[TextStyles.defaultWithSize(isLong ? 14 : 17), TextStyles.semiBold, { lineHeight: isLong ? 16 : 20 }]}
        >
          {title}
        </Text>
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[
            isLong ? TextStyles.defaultWithSize(11) : TextStyles.regular,
            { lineHeight: isLong ? 12 : 16, color: Colors.MEDIUM_GREY },
          ]}
        >
          {subtitle}
        </Text>
      </Animated.View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  poster: { borderRadius: 4 },
  picture: { flex: 1, borderWidth: 1, overflow: 'hidden', borderRadius: 4 },
  cover: { resizeMode: 'cover' },
  // Tall enough for the longest title, so that the row's height doesn't change while scrolling.
  details: { width: 144, height: 62, marginTop: 6, marginBottom: -10, paddingRight: 16 },
});
