import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AboveKeyboard } from './AboveKeyboard';

interface Props {
  /** Stands above the form, from edge to edge. */
  banner?: ReactNode;
  /** Stands right under the form, which is no higher than it must be then. */
  foot?: ReactNode;
  children: ReactNode;
}

/** A page to fill in. The field that is being typed in stays above the keyboard; a tap beside the fields closes that. */
export function FormPage({ banner, foot, children }: Props) {
  const { Layout } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard style={Layout.background}>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        style={foot ? styles.least : null}
        contentContainerStyle={{ paddingBottom: bottom + 32 }}
      >
        {banner}
        <View style={styles.form}>{children}</View>
      </ScrollView>
      {foot}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  least: { flexGrow: 0 },
  form: { ...Columns.form, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 4 },
});
