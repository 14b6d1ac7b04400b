import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useTheme } from '../theme/useTheme';

interface Props {
  header: ReactNode;
  /** Centered content, for an empty tab or one that isn't available yet. */
  notice?: { title: string; text: string };
  children?: ReactNode;
}

/** Layout of a main tab, with space for the tab bar. */
export function TabPage({ header, notice, children }: Props) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  return (
    <View style={[Layout.background, { paddingBottom: Constants.ACTION_TAB_BAR_HEIGHT }]}>
      {header}
      {notice ? (
        <View style={styles.notice}>
          <Text style={[TextStyles.h4, TextStyles.weightBold, styles.text]}>{notice.title}</Text>
          <Text style={[TextStyles.h6, styles.text, { color: Colors.BLACK_70 }]}>{notice.text}</Text>
        </View>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 40 },
  text: { textAlign: 'center' },
});
