import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ShoppingBag } from './ShoppingBag';
import { useWhereToBuy, type BuyProps } from './useWhereToBuy';

interface Props extends BuyProps {
  /** "light" for dark backgrounds. */
  mode?: 'light' | 'dark';
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function BuyNowBooksIcon({ mode, color, style, ...book }: Props) {
  const { Colors } = useTheme().Theme;
  const { open, isLoading } = useWhereToBuy(book);
  return (
    <TouchableButton
      aria-label="Buy this book"
      aria-busy={isLoading}
      hitSlop={10}
      style={[styles.target, style]}
      onPress={open}
    >
      <ShoppingBag
        size={20}
        color={color ?? (mode === 'light' ? DefaultColors.WHITE : Colors.BLACK)}
        isLoading={isLoading}
      />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  target: { width: 42, height: 42, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
