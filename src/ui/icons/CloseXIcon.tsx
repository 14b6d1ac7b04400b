import { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon } from './drawIcon';

export const CloseXIcon = drawIcon('CloseXIcon', {
  size: 20,
  paints: { fill: Colors.BLACK },
  view: [20, 20],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      opacity={0.6}
      d="M4.3 4.3a1 1 0 0 1 1.4 0L10 8.6l4.3-4.3a1 1 0 1 1 1.4 1.4L11.4 10l4.3 4.3a1 1 0 0 1-1.4 1.4L10 11.4l-4.3 4.3a1 1 0 0 1-1.4-1.4L8.6 10 4.3 5.7a1 1 0 0 1 0-1.4Z"
    />
  ),
});
