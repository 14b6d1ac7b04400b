import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { BuyNowBooksIcon } from '../buy/BuyNowBooksIcon';
import { ItemDisplayImage } from '../images/ItemDisplayImage';
import type { ActiveStreaming } from '../images/ItemDogear';
import { openItem } from './openItem';

interface Props {
  item: Item;
  origin?: string;
  /** Called instead of opening the item's page. */
  onPress?: () => void;
  /** Displays the poster as a small square. */
  feedStyleCard?: boolean;
  newFeedCard?: boolean;
  isSuggestion?: boolean;
  noImage?: boolean;
  hideBuyNow?: boolean;
  activeStreaming?: ActiveStreaming;
  showBottomEars?: boolean;
}

const SMALL_WIDTH = 76.5;
const SUGGESTED_WIDTH = 110;
const STANDARD_WIDTH = 122;

/** An item's poster, which opens the item's page. Books also get a button that shows where to buy them. */
export function TouchableItemView(props: Props) {
  const { item, origin, onPress, feedStyleCard, newFeedCard, isSuggestion, showBottomEars = false } = props;
  const { Colors } = useTheme().Theme;
  if (props.noImage) return null;

  const category = item.categories?.[0] ?? '';
  const width = feedStyleCard || newFeedCard ? SMALL_WIDTH : isSuggestion ? SUGGESTED_WIDTH : STANDARD_WIDTH;
  const height = feedStyleCard ? width : width * (Constants.ITEM_IMAGE_SCALING[category] ?? 1);
  return (
    // Fixed height, so that the buy button stays on the poster in a taller row.
    <View style={{ height }}>
      <TouchableButton
        aria-label={`${nameOf(item)}, open details`}
        activeOpacity={0.6}
        style={[styles.frame, { width, height, borderColor: Colors.BLACK_08, backgroundColor: Colors.BLACK_08 }]}
        onPress={onPress ?? (() => openItem(item, { origin }))}
      >
        <ItemDisplayImage
          item={item}
          activeStreaming={props.activeStreaming}
          hideEars={feedStyleCard}
          showBottomEars={showBottomEars}
          earSize={showBottomEars ? 24 : undefined}
          style={feedStyleCard ? styles.small : undefined}
        />
      </TouchableButton>
      {category === 'Books' && !feedStyleCard && !props.hideBuyNow ? (
        <View style={styles.buy}>
          <View style={styles.ground} />
          <BuyNowBooksIcon item={item} thirdPartyId={item.thirdPartyId} origin={origin} mode="light" />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 8, overflow: 'hidden' },
  small: { borderRadius: 3 },
  buy: { position: 'absolute', right: 11, bottom: 11, alignItems: 'center', justifyContent: 'center' },
  // Keeps the white icon visible on any cover. Small, so that it doesn't hide the title.
  ground: { position: 'absolute', width: 28, height: 28, borderRadius: 14, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
