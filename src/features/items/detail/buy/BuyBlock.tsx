import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';
import { WhereToBuyBooksList, type BuyProps } from './WhereToBuyBooksList';

/** Discloses that the links are affiliate links. */
export function PaidLinks({ isNear = false }: { isNear?: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Text
      style={[TextStyles.regular, TextStyles.center, { color: Colors.BLACK_65 }, isNear ? styles.near : styles.far]}
    >
      Paid Links
    </Text>
  );
}

/** Lists the shops that sell a book: in a box with a close button if `onClose` is set, otherwise in a section. */
export function BuyBlock({ onClose, ...props }: BuyProps & { onClose?: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { whereToBuy } = props.thirdPartyData;
  if (!whereToBuy) return null;
  const shops = (
    <>
      <WhereToBuyBooksList {...props} />
      {whereToBuy.length ? <PaidLinks isNear={!!onClose} /> : null}
    </>
  );
  if (!onClose) return <Section title="Buy Now">{shops}</Section>;
  return (
    <View role="region" aria-label="Buy Now" style={[styles.inline, { borderColor: Colors.ITEM_OUTLINE }]}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
          Buy Now
        </Text>
        <TouchableButton aria-label="Close" hitSlop={14} onPress={onClose}>
          <Image source={ZephrinImages.DismissXClose} alt="" tintColor={Colors.BLACK} style={styles.close} />
        </TouchableButton>
      </View>
      {shops}
    </View>
  );
}

const styles = StyleSheet.create({
  far: { marginTop: 50, marginBottom: 32 },
  near: { marginTop: 8, marginBottom: 12 },
  inline: { width: '100%', borderWidth: 1, borderRadius: 8, paddingHorizontal: 12, paddingTop: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 6 },
  close: { width: 16, height: 16, opacity: 0.6 },
});
