import { Path } from 'react-native-svg';
import { drawIcon } from './drawIcon';

export const CheckMark = drawIcon('CheckMark', {
  size: 17,
  paints: { fill: '#FE4BB6' },
  box: (size) => [Math.floor((size * 24) / 17), size],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      d="M21.9 1.2a1.5 1.5 0 0 1 .05 2.12L10.3 15.4a1.5 1.5 0 0 1-2.16 0L2.05 9.1A1.5 1.5 0 0 1 4.2 7l5.02 5.2L19.78 1.24a1.5 1.5 0 0 1 2.12-.04Z"
    />
  ),
});
