import { Image, StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import type { FullItem, Seller } from '@/core/FullItem';
import type { Item } from '@/core/types';
import { links } from '@/platform/links';
import { settings } from '@/platform/settings';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

export interface BuyProps {
  /** The catalog record of the book. */
  thirdPartyData: FullItem;
  item: Item;
  origin?: string;
  extraTrackingProps?: object;
}

function signOf(name = '', isLight: boolean) {
  const signs: Record<string, number | object> = {
    Amazon: isLight ? ZephrinImages.AmazonBooksLogo : ZephrinImages.AmazonBooksLogoDark,
    'Apple Books': ZephrinImages.AppleBooksLogo,
    ThriftBooks: ZephrinImages.ThriftBooksLogo,
    [settings.BOOK_MARKETPLACE || 'Bookshop']: ZephrinImages.BookshopBooksLogo,
  };
  return Object.hasOwn(signs, name) ? signs[name] : undefined;
}

export function WhereToBuyBooksList({ thirdPartyData, item, origin, extraTrackingProps }: BuyProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { whereToBuy, ISBN: isbn } = thirdPartyData;
  const sellers = whereToBuy ?? [];
  if (!sellers.length) {
    return (
      <View style={styles.none}>
        <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>Sorry, no purchase options found</Text>
      </View>
    );
  }
  const open = (destination?: string, destinationLink?: string) => {
    if (!destinationLink) return;
    const about = { item, thirdPartyData, origin, isbn, extraTrackingProps };
    itemEvents.trackWhereToBuy({ ...about, destination, destinationLink });
    void links.open(destinationLink);
  };
  return (
    <View style={styles.sellers}>
      {sellers.map((seller, at) => (
        <TouchableButton
          key={`${seller.name}${at}`}
          role="link"
          aria-label={`Buy from ${seller.name ?? 'this shop'}`}
          style={[styles.seller, { borderColor: Colors.ITEM_OUTLINE }]}
          onPress={() => open(seller.name, seller.link)}
        >
          <Sign {...seller} />
          <View style={styles.buy}>
            <Text style={[TextStyles.h4, TextStyles.semiBold]}>Buy</Text>
            <ChevronRightIcon fill={Colors.BLACK} />
          </View>
        </TouchableButton>
      ))}
    </View>
  );
}

function Sign({ name, image }: Seller) {
  const { themeName, TextStyles } = useTheme().Theme;
  const own = signOf(name, themeName === 'light');
  // Most logos are designed for a white background.
  const needsGround = themeName === 'dark' && name !== 'Amazon';
  if (own) {
    return (
      <View style={[styles.sign, needsGround && styles.ground]}>
        <Image source={own} alt="" resizeMode="contain" style={styles.own} />
      </View>
    );
  }
  if (image) {
    return <ZephrinImage source={{ uri: image }} alt="" style={[styles.picture, needsGround && styles.ground]} />;
  }
  return (
    <View style={[styles.sign, styles.named]}>
      <Text numberOfLines={1} style={[TextStyles.h4, TextStyles.semiBold, styles.name]}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  none: { height: 70, alignItems: 'center', justifyContent: 'center' },
  sellers: { gap: 10, paddingVertical: 5 },
  seller: {
    height: 70,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
  },
  sign: { minWidth: 160, height: 46, borderRadius: 8, padding: 8, justifyContent: 'center' },
  ground: { backgroundColor: '#fff' },
  own: { width: 144, height: 32 },
  picture: { width: 160, height: 42, borderRadius: 8, resizeMode: 'contain' },
  named: { backgroundColor: '#000', alignItems: 'center' },
  name: { color: '#fff' },
  buy: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
