import { StyleSheet, View } from 'react-native';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { TouchableButton } from '../TouchableButton';

interface Props {
  count: number;
  current: number;
  onPress: (index: number) => void;
}

export const PageDots = ({ count, current, onPress }: Props) => (
  <View role="tablist" style={styles.row}>
    {Array.from({ length: count }, (_, index) => (
      <TouchableButton
        key={index}
        role="tab"
        aria-label={`Page ${index + 1}`}
        aria-selected={index === current}
        style={styles.touch}
        onPress={() => onPress(index)}
      >
        <View style={[styles.dot, index === current ? null : styles.other]} />
      </TouchableButton>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', justifyContent: 'center' },
  touch: { ...touchSquare, flexShrink: 1 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: DefaultColors.WHITE },
  other: { backgroundColor: DefaultColors.WHITE_50, transform: [{ scale: 0.6 }] },
});
