import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AboveKeyboard } from './AboveKeyboard';

interface Props {
  banner?: ReactNode;
  /** Content that stays visible below the scrolling form, such as suggestions for the focused field. */
  foot?: ReactNode;
  children: ReactNode;
  ref?: Ref<ScrollView>;
}

/** Keeps the focused field above the keyboard, and closes the keyboard on a tap outside the fields. */
export function FormPage({ banner, foot, children, ref }: Props) {
  const { Layout } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard style={Layout.background}>
      <ScrollView
        ref={ref}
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
  least: { flexGrow: 0, flexShrink: 0.1 },
  form: { ...Columns.form, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 4 },
});
