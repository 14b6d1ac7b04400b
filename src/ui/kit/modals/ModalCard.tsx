import type { ReactNode } from 'react';
import {
  Platform,
  Pressable,
  ScrollView,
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
/** Phones enlarge text up to three times. From this scale on, a card may be taller than the window. */
const LARGE_FONT_SCALE = 1.5;

export function ModalCard({ style, onPress, children }: Props) {
  const { Colors } = useTheme().Theme;
  const { height, fontScale } = useWindowDimensions();
  const look = [
    styles.card,
    { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE },
    style,
    Platform.OS === 'web' &&
      height < MIN_WINDOW_HEIGHT && { maxHeight: height - MARGIN_Y, overflow: 'auto' as 'scroll' },
  ];
  const card = onPress ? (
    <Pressable accessible={false} role="none" tabIndex={-1} style={look} onPress={onPress}>
      {children}
    </Pressable>
  ) : (
    <View style={look}>{children}</View>
  );
  if (Platform.OS === 'web' || fontScale < LARGE_FONT_SCALE) return card;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroller}>
      {card}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, alignSelf: 'stretch' },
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
