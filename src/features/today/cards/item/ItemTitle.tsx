import { StyleSheet, Text, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import { nameOf } from '@/core/nameOf';
import { BuyNowBooksIcon } from '@/features/items/components/buy/BuyNowBooksIcon';
import { NetworkRatedDisplay, type NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { StarRatingDisplay } from '@/features/items/components/ratings/StarRatingDisplay';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CardPress } from '../CardPress';
import { factsOf } from './factsOf';

interface Props {
  item: ItemCard;
  networkItemRatings?: NetworkRatings;
  origin: string;
  onPress(): void;
}

export function ItemTitle({ item, networkItemRatings, origin, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { facts, author, published } = factsOf(item);
  return (
    <CardPress style={({ pressed }) => pressed && styles.pressed} onPress={onPress}>
      <View style={styles.row}>
        <TouchableButton
          aria-label={`${nameOf(item)}, open details`}
          activeOpacity={0.7}
          style={styles.opener}
          onPress={onPress}
        >
          <Text
            role="heading"
            aria-level={2}
            numberOfLines={2}
            style={[TextStyles.h3, TextStyles.semiBold, styles.title]}
          >
            {item.title}
          </Text>
        </TouchableButton>
        {item.categories?.[0] === 'Books' ? (
          <BuyNowBooksIcon
            item={item}
            thirdPartyId={item.thirdPartyId}
            color={DefaultColors.WHITE}
            origin="New Today Item Card"
            style={styles.buy}
          />
        ) : null}
      </View>
      <Text style={[TextStyles.small, styles.facts]}>
        {facts}
        {author ? (
          <>
            {' by '}
            <Text style={styles.author}>{author}</Text>
          </>
        ) : null}
        {published}
      </Text>
      <NetworkItemRatingsView item={item} networkItemRatings={networkItemRatings} origin={origin} />
    </CardPress>
  );
}

function NetworkItemRatingsView({ item, networkItemRatings, origin }: Omit<Props, 'onPress'>) {
  const byFriends = !!networkItemRatings?.featuredRatings?.length;
  return (
    <View style={styles.ratings}>
      {byFriends || item.sponsored ? (
        <NetworkRatedDisplay
          item={item}
          networkItemRatings={networkItemRatings}
          avatarStyle={styles.face}
          textColor={DefaultColors.WHITE_70}
          origin={origin}
        />
      ) : (
        <StarRatingDisplay item={item} textColor={DefaultColors.WHITE_70} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // `zIndex` keeps the shop button's touch area in front of the text below. Otherwise, that text would take some of the
  // presses.
  row: { flexDirection: 'row', alignItems: 'flex-start', zIndex: 1 },
  pressed: { opacity: 0.7 },
  opener: { flex: 1 },
  title: { color: DefaultColors.WHITE, lineHeight: 24, letterSpacing: -0.2 },
  buy: { width: 32, height: 24, marginRight: -6 },
  facts: { color: DefaultColors.WHITE_70, lineHeight: 16, marginTop: 4 },
  author: { fontStyle: 'italic' },
  ratings: { marginTop: 12 },
  face: { borderColor: DefaultColors.BLACK, backgroundColor: 'transparent' },
});
