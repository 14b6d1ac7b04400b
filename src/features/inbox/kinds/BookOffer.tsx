import { Image, StyleSheet, Text, View } from 'react-native';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import type { InboxMessage } from '@/core/InboxMessage';
import type { Item } from '@/core/types';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { origin } from './targets';

const LOGOS: Record<string, keyof typeof ZephrinImages> = {
  Bookshop: 'BookshopBooksLogo',
  Amazon: 'AmazonBooksLogo',
  Apple: 'AppleBooksLogo',
  Simon: 'SimonSBooksCorpLogo',
};

interface Props {
  book: Item;
  offer: NonNullable<InboxMessage['meta']>;
  onOpen(): void;
}

export function BookOffer({ book, offer, onOpen }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { advertiser, link } = offer;
  const buy = () => {
    if (!link) return;
    BuyBooksTracking.didTapBuyNowLink(origin, book, { Advertiser: advertiser, Link: link });
    void links.open(link);
  };
  return (
    <View style={styles.offer}>
      <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.BLACK }]}>{book.title}</Text>
      <View style={styles.row}>
        <TouchableButton aria-label={`See ${book.title ?? 'the book'}`} onPress={onOpen}>
          {book.image ? (
            <ZephrinImage source={{ uri: book.image }} resizeMode="contain" style={styles.cover} />
          ) : (
            <View style={[styles.cover, styles.missing]}>
              <Image source={ZephrinImages.KorvantaPlaceholder} alt="" resizeMode="contain" style={styles.cover} />
            </View>
          )}
        </TouchableButton>
        <View style={styles.column}>
          <Advertiser {...offer} />
          {link ? (
            <TouchableButton hitSlop={10} style={[styles.buy, { backgroundColor: Colors.BLACK }]} onPress={buy}>
              <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.semiBold, { color: Colors.WHITE }]}>
                Buy Now
              </Text>
            </TouchableButton>
          ) : (
            <BuyNowBooksButton
              origin={origin}
              item={book}
              mode="dark"
              thirdPartyId={book.thirdPartyId}
              style={styles.shops}
            />
          )}
        </View>
        <View style={styles.room} />
        {advertiser ? <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>Paid link</Text> : null}
      </View>
    </View>
  );
}

function Advertiser({ advertiser = '', advertiserImage }: Props['offer']) {
  const { Colors, TextStyles } = useTheme().Theme;
  const logo = LOGOS[advertiser];
  if (advertiserImage)
    return <AutoScaleImage source={{ uri: advertiserImage }} width={130} maxHeight={65} alt={advertiser} />;
  if (logo)
    return <ZephrinImage source={ZephrinImages[logo]} alt={advertiser} resizeMode="contain" style={styles.logo} />;
  return advertiser ? <Text style={[TextStyles.regular, { color: Colors.BLACK }]}>{advertiser}</Text> : null;
}

const styles = StyleSheet.create({
  offer: { marginTop: 16, gap: 16 },
  row: { flexDirection: 'row', gap: 12 },
  cover: { width: 60, height: 80 },
  missing: { backgroundColor: DefaultColors.BLACK },
  column: { maxHeight: 120, justifyContent: 'space-between', alignItems: 'flex-start', gap: 8 },
  logo: { width: 130, height: 32 },
  buy: { width: 74, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  shops: { marginTop: 20 },
  room: { flex: 1 },
});
