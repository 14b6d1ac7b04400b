import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function Section({ title, style, children }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View
      role={title ? 'region' : undefined}
      aria-label={title}
      style={[styles.section, { backgroundColor: Colors.WHITE, borderBottomColor: Colors.ITEM_SEPARATOR }, style]}
    >
      {title ? (
        <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
          {title}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: Constants.FEED_SIDE, paddingVertical: 24, borderBottomWidth: 8 },
  title: { marginBottom: 20, lineHeight: 24 },
});
