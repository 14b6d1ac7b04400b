import type { ReactNode } from 'react';
import {
  Platform,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Called when the card is pressed, except on its buttons. */
  onPress?(): void;
  children: ReactNode;
}

/** In windows below this height, such as zoomed-in browser pages, cards scroll. */
const MIN_WINDOW_HEIGHT = 600;
/** Total space above and below a card. */
const MARGIN_Y = 40;

export function ModalCard({ style, onPress, children }: Props) {
  const { Colors } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const look = [
    styles.card,
    { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE },
    style,
    Platform.OS === 'web' &&
      height < MIN_WINDOW_HEIGHT && { maxHeight: height - MARGIN_Y, overflow: 'auto' as 'scroll' },
  ];
  if (!onPress) return <View style={look}>{children}</View>;
  return (
    <Pressable accessible={false} role="none" tabIndex={-1} style={look} onPress={onPress}>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // In the dark theme, only the border separates the card from the page.
  card: {
    borderWidth: StyleSheet.hairlineWidth,
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    alignItems: 'center',
    gap: 16,
    borderRadius: 8,
  },
});
