import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Gradient } from '@/platform/Gradient';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: ReactNode;
  /** Buttons at the foot of the page. */
  actions: ReactNode;
}

/** A page without a header: something to look at in the middle, what to do next at the foot. */
export function WarmPage({ children, actions }: Props) {
  const { Colors, Layout } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={Layout.background}>
      <Gradient colors={[Colors.ORANGE_BACKGROUND, Colors.KV_ORANGE_0]} style={[Layout.container, styles.page]}>
        <View style={styles.middle}>{children}</View>
        <View style={[styles.actions, { paddingBottom: bottom + 20 }]}>{actions}</View>
      </Gradient>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingHorizontal: 24 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  actions: { width: '100%', maxWidth: 400, gap: 12 },
});
