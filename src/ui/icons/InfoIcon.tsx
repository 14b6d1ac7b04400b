import { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon } from './drawIcon';

export const InfoIcon = drawIcon('InfoIcon', {
  size: 15,
  paints: { fill: Colors.BLACK },
  box: (size) => [size, size - 1],
  view: (size) => [size - 1, size],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M7 .7a6.8 6.8 0 1 0 0 13.6A6.8 6.8 0 0 0 7 .7Zm0 1.2a5.6 5.6 0 1 1 0 11.2A5.6 5.6 0 0 1 7 1.9Zm0 1.9a.85.85 0 1 0 0 1.7.85.85 0 0 0 0-1.7Zm-.65 2.7h1.3V11h-1.3V6.5Z"
    />
  ),
});
