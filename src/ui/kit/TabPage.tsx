import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { useTheme } from '../theme/useTheme';
import { TouchableButton } from './TouchableButton';

interface Props {
  title: string;
  /** Stands in the middle while there is nothing else to show: in a tab that is still to come, or an empty one. */
  notice?: { title: string; text: string };
  /** Stands in the header, before the way to the settings. */
  action?: ReactNode;
  children?: ReactNode;
}

/** A main tab with its own header, clear of the tab bar. */
export function TabPage({ title, notice, action, children }: Props) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  return (
    <View style={[Layout.background, { paddingTop: top, paddingBottom: Constants.ACTION_TAB_BAR_HEIGHT }]}>
      <View style={styles.header}>
        <Text role="heading" style={[TextStyles.h2, TextStyles.weightBold, styles.title]}>
          {title}
        </Text>
        {action}
        <TouchableButton hitSlop={14} onPress={() => push('ProfileSettings')}>
          <Text style={[TextStyles.h6, { color: Colors.PRIMARY_BLUE }]}>Settings</Text>
        </TouchableButton>
      </View>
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
  // As wide as the lists below it, however wide the window is.
  header: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  title: { flex: 1 },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 40 },
  text: { textAlign: 'center' },
});
