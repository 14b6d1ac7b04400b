import { StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';
import { drawIcon, roundLine, type IconProps } from './drawIcon';

export const TriangleDownIcon = drawIcon('TriangleDownIcon', {
  size: 7,
  paints: { stroke: '#C7C7CC' },
  box: (size) => [2 * size, size],
  shapes: ({ stroke }) => <Path d="M2 1.2h10L7 5.8 2 1.2Z" {...roundLine(stroke)} />,
});

export const TriangleUpIcon = (props: IconProps<'stroke'>) => (
  <View style={styles.flipped}>
    <TriangleDownIcon {...props} />
  </View>
);

const styles = StyleSheet.create({ flipped: { transform: [{ rotateX: '180deg' }] } });
