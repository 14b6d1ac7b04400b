import { useState } from 'react';
import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { buyBooks } from '@/analytics/tracking/buyBooks';
import { ItemService } from '@/api/ItemService';
import { push } from '@/app/nav/navigationRef';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Colors } from '@/ui/theme/palettes';

interface Props {
  item: Item;
  thirdPartyId?: string | number;
  /** The book's catalogue record, where it is at hand. */
  thirdPartyData?: Item;
  origin?: string;
  extraTrackingProps?: object;
  /** "light" for dark grounds. */
  mode?: 'light' | 'dark';
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** Opens the shops that sell a book. */
export function BuyNowBooksIcon(props: Props) {
  const { item, thirdPartyId, thirdPartyData, origin, extraTrackingProps, mode, color, style } = props;
  const [fetched, setFetched] = useState<{ of?: string | number; book: Item }>();
  const known = thirdPartyData ?? (fetched?.of === thirdPartyId ? fetched?.book : undefined);
  const open = (book: Item) =>
    push('WhereToBuyBooksModal', { thirdPartyData: book, item, origin, extraTrackingProps });

  const press = () => {
    buyBooks.didTapBuyNow(origin, item, extraTrackingProps);
    if (known) return open(known);
    ItemService.getItemByThirdPartyId(thirdPartyId, 'Books', (_error, book) => {
      if (!book) return;
      setFetched({ of: thirdPartyId, book });
      open(book);
    });
  };

  return (
    <TouchableButton aria-label="Buy this book" hitSlop={10} style={[styles.target, style]} onPress={press}>
      <Image
        source={ZephrinImages.ShoppingBagLogo}
        resizeMode="contain"
        tintColor={color ?? (mode === 'light' ? Colors.WHITE : Colors.BLACK)}
        style={styles.bag}
      />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  target: { width: 42, height: 42, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  bag: { width: 20, height: 20 },
});
