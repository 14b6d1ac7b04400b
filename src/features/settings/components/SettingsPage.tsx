import { Children, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { Separator } from '@/ui/kit/Separator';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  head?: ReactNode;
  foot?: ReactNode;
  children?: ReactNode;
}

export function SettingsPage({ head, foot, children }: Props) {
  const { Layout } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView style={Layout.background} contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}>
      {head}
      {Children.map(children, (row) =>
        row ? (
          <View>
            {row}
            <Separator />
          </View>
        ) : null,
      )}
      {foot}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 8 },
});
