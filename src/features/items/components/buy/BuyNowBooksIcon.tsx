import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { useWhereToBuy, type BuyProps } from './useWhereToBuy';

interface Props extends BuyProps {
  /** "light" for dark backgrounds. */
  mode?: 'light' | 'dark';
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function BuyNowBooksIcon({ mode, color, style, ...book }: Props) {
  const { Colors } = useTheme().Theme;
  const open = useWhereToBuy(book);
  return (
    <TouchableButton aria-label="Buy this book" hitSlop={10} style={[styles.target, style]} onPress={open}>
      <Image
        source={ZephrinImages.ShoppingBagLogo}
        alt=""
        resizeMode="contain"
        tintColor={color ?? (mode === 'light' ? DefaultColors.WHITE : Colors.BLACK)}
        style={styles.bag}
      />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  target: { width: 42, height: 42, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  bag: { width: 20, height: 20 },
});
