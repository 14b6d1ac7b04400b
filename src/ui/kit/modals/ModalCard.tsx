import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Called when the card is pressed, except on its buttons. */
  onPress?(): void;
  children: ReactNode;
}

export function ModalCard({ style, onPress, children }: Props) {
  const { Colors } = useTheme().Theme;
  const look = [styles.card, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }, style];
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
