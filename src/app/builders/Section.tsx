import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { useTheme } from '@/ui/theme/useTheme';

export type Samples = Record<string, () => ReactNode>;

export function Section({ title, samples }: { title: string; samples: Samples }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="region" aria-label={title} style={styles.section}>
      <Text role="heading" style={[TextStyles.h3, TextStyles.weightBold]}>
        {title}
      </Text>
      {Object.entries(samples).map(([name, Sample]) => (
        <View key={name} style={[styles.sample, { borderTopColor: Colors.ITEM_SEPARATOR }]}>
          <Text style={[TextStyles.small, { color: Colors.BLACK_70 }]}>{name}</Text>
          <ErrorBoundary>
            <Sample />
          </ErrorBoundary>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, marginBottom: 40 },
  sample: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: 10, gap: 12 },
});
