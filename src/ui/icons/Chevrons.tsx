import { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon, roundLine } from './drawIcon';

const narrow = (size: number): [number, number] => [size * 0.6, size];

export const ChevronRightIcon = drawIcon('ChevronRightIcon', {
  size: 14,
  paints: { fill: Colors.BLACK },
  box: narrow,
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M1.1.9a.85.85 0 0 1 1.2 0l5.45 5.5a.85.85 0 0 1 0 1.2L2.3 13.1a.85.85 0 0 1-1.2-1.2L5.95 7 1.1 2.1a.85.85 0 0 1 0-1.2Z"
    />
  ),
});

export const ChevronLeftIcon = drawIcon('ChevronLeftIcon', {
  size: 18,
  paints: { fill: Colors.BLACK },
  box: narrow,
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M9.4 1.2a1 1 0 0 0-1.42 0L.9 8.3a1 1 0 0 0 0 1.4l7.08 7.1a1 1 0 0 0 1.42-1.4L3.02 9 9.4 2.6a1 1 0 0 0 0-1.4Z"
    />
  ),
});

/** A small solid triangle that points down. */
export const ChevronDownIcon = drawIcon('ChevronDownIcon', {
  size: 14,
  paints: { color: '#C7C7CC' },
  view: [14, 14],
  shapes: ({ color }) => <Path d="M3.6 5.4h6.8L7 9.1 3.6 5.4Z" {...roundLine(color)} />,
});

export const ChevronDownOutlineIcon = drawIcon('ChevronDownOutlineIcon', {
  size: 14,
  paints: { color: Colors.BLACK },
  view: [19, 18],
  shapes: ({ color }) => (
    <Path
      fill={color}
      fillRule="evenodd"
      d="M3.1 6a.8.8 0 0 1 1.13 0L9.5 11.27 14.77 6a.8.8 0 1 1 1.13 1.13l-5.83 5.84a.8.8 0 0 1-1.14 0L3.1 7.13A.8.8 0 0 1 3.1 6Z"
    />
  ),
});
