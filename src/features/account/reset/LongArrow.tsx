import { Path } from 'react-native-svg';
import { drawIcon } from '@/ui/icons/drawIcon';

/** Points on to the next step. */
export const LongArrow = drawIcon('LongArrow', {
  size: 16,
  paints: { stroke: 'white' },
  view: [16, 16],
  shapes: ({ stroke }) => (
    <Path d="M1.5 8h13M10 3.5 14.5 8 10 12.5" stroke={stroke} strokeWidth={1.8} strokeLinecap="round" fill="none" />
  ),
});
