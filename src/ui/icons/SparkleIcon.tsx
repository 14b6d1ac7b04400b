import { Path } from 'react-native-svg';
import { drawIcon } from './drawIcon';
import { sparkle } from './sparkle';

export const SparkleIcon = drawIcon('SparkleIcon', {
  size: 24,
  paints: { color: '#1C1C1E' },
  box: (size) => [size, (size * 25) / 24],
  view: [24, 25],
  shapes: ({ color }) => (
    <Path
      d={sparkle(10, 10.5, 8.6) + sparkle(19, 20, 3.4)}
      fill={color}
      stroke={color}
      strokeWidth={1.2531}
      strokeLinejoin="round"
    />
  ),
});
