import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

/** The card of a small modal. On a tablet or a desktop it stays a card. */
export function ModalCard({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  return (
    <View role="dialog" aria-modal style={[styles.card, { backgroundColor: Colors.WHITE }, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 420, alignSelf: 'center', alignItems: 'center', gap: 16, borderRadius: 8 },
});
