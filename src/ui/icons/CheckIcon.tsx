import { Path } from 'react-native-svg';
import { drawIcon } from './drawIcon';

export const CheckIcon = drawIcon('CheckIcon', {
  size: 10,
  paints: { fill: '#FF7C61' },
  box: (size) => [1.3 * size, size],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      d="M12 .8a.9.9 0 0 1 .02 1.27L5.6 8.75a.9.9 0 0 1-1.3 0L.95 5.3a.9.9 0 1 1 1.3-1.25l2.7 2.78L10.73.82A.9.9 0 0 1 12 .8Z"
    />
  ),
});
