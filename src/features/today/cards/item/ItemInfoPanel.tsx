import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import type { NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { TouchableItemView } from '@/features/items/components/views/TouchableItemView';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { cardStyles } from '../cardStyles';
import { SponsoredButton } from '../SponsoredButton';
import { GenrePills } from './GenrePills';
import { ItemTitle } from './ItemTitle';
import { WhyBox } from './WhyBox';

interface Props {
  item: ItemCard;
  active: boolean;
  networkItemRatings?: NetworkRatings;
  origin: string;
  onOpen(): void;
  onOpenTip(): void;
}

/**
 * The text of an item's card. If the card shows a trailer instead of the poster, the poster appears beside the text.
 */
export const ItemInfoPanel = memo(function ItemInfoPanel(props: Props) {
  const { item, active, networkItemRatings, origin, onOpen, onOpenTip } = props;
  return (
    <View style={[cardStyles.panel, styles.panel]}>
      <View style={styles.row}>
        {item.kvTrailerUrl ? (
          <TouchableItemView item={item} newFeedCard showBottomEars hideBuyNow onPress={onOpen} />
        ) : null}
        <View style={styles.column}>
          <ItemTitle item={item} networkItemRatings={networkItemRatings} origin={origin} onPress={onOpen} />
          <GenrePills item={item} />
        </View>
      </View>
      <WhyBox item={item} onPress={onOpen} onTipPress={onOpenTip} />
      {item.sponsoredCta ? <SponsoredButton item={item} active={active} /> : null}
      {item.sponsored ? (
        <View style={styles.badge}>
          <SponsoredBadge type="naked" />
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { minHeight: 172, maxHeight: 300 },
  row: { flexDirection: 'row', gap: 16 },
  column: { flex: 1 },
  badge: { marginTop: 12 },
});
