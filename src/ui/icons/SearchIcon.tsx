import { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon } from './drawIcon';

export const SearchIcon = drawIcon('SearchIcon', {
  size: 24,
  paints: { fill: Colors['2C2C2E'] },
  view: [24, 24],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M10.5 3a7.5 7.5 0 1 0 4.55 13.46l4.25 4.24a1 1 0 0 0 1.4-1.4l-4.24-4.25A7.5 7.5 0 0 0 10.5 3Zm-5.5 7.5a5.5 5.5 0 1 1 11 0 5.5 5.5 0 0 1-11 0Z"
    />
  ),
});

export const SearchIconBolder = drawIcon('SearchIconBolder', {
  size: 18,
  paints: { fill: Colors['2C2C2E'] },
  view: [18, 18],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M7.75 1.5a6.25 6.25 0 1 0 3.6 11.36l3.5 3.5a1.1 1.1 0 0 0 1.56-1.56l-3.5-3.5A6.25 6.25 0 0 0 7.75 1.5ZM3.7 7.75a4.05 4.05 0 1 1 8.1 0 4.05 4.05 0 0 1-8.1 0Z"
    />
  ),
});
