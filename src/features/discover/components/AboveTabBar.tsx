import { useMemo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { EndsAboveKeyboard, useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useTheme } from '@/ui/theme/useTheme';

/** A page that ends above the tab bar, or above the keyboard while it is open. */
export function AboveTabBar({ children }: { children: ReactNode }) {
  const { Layout } = useTheme().Theme;
  const keyboard = useKeyboardHeight();
  const edges = useSafeAreaInsets();
  const insets = useMemo(() => ({ ...edges, bottom: 0 }), [edges]);
  return (
    <View style={[Layout.background, styles.page, { paddingBottom: keyboard || Constants.ACTION_TAB_BAR_HEIGHT }]}>
      <SafeAreaInsetsContext.Provider value={insets}>
        <EndsAboveKeyboard.Provider value>{children}</EndsAboveKeyboard.Provider>
      </SafeAreaInsetsContext.Provider>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
