import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { GroupNameForm } from './GroupNameForm';

export const GroupNamePage = (props: ComponentProps<typeof GroupNameForm>) => (
  <ScrollView
    keyboardShouldPersistTaps="handled"
    style={{ backgroundColor: useTheme().Theme.Colors.WHITE }}
    contentContainerStyle={styles.page}
  >
    <GroupNameForm {...props} />
  </ScrollView>
);

const styles = StyleSheet.create({ page: { paddingVertical: 32 } });
