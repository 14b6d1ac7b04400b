import { StyleSheet, View } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { SLIDES } from './slides';

export const PageDots = ({ page }: { page: number }) => (
  <View aria-hidden style={styles.row}>
    {SLIDES.map(({ key }, index) => (
      <View key={key} style={[styles.dot, { backgroundColor: DefaultColors[index === page ? '4F4A4A' : 'E5E5EA'] }]} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', marginBottom: 20 },
  dot: { width: 8, height: 8, borderRadius: 4, marginHorizontal: 7.25 },
});
