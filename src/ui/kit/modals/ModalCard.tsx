import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

/** The card of a small modal. On a tablet or a desktop it stays a card. */
export function ModalCard({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.card, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // The edge is all that tells the card from a dark page.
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
