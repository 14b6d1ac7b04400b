import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useTheme } from '@/ui/theme/useTheme';

/** A page that ends at the top edge of the tab bar, or of the keyboard while it is open. */
export function AboveTabBar({ children }: { children: ReactNode }) {
  const { Layout } = useTheme().Theme;
  const keyboard = useKeyboardHeight();
  return (
    <View style={[Layout.background, styles.page, { paddingBottom: keyboard || Constants.ACTION_TAB_BAR_HEIGHT }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
