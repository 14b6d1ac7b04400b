import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useTheme } from '@/ui/theme/useTheme';

/**
 * A page that ends at the top edge of the tab bar. While the keyboard covers the bar, the page ends at the edge of the
 * window, because the field for comments makes room for the keyboard itself.
 */
export function AboveTabBar({ children }: { children: ReactNode }) {
  const { Layout } = useTheme().Theme;
  const isTyping = useKeyboardHeight() > 0;
  return (
    <View style={[Layout.background, styles.page, { paddingBottom: isTyping ? 0 : Constants.ACTION_TAB_BAR_HEIGHT }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
