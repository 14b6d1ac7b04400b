import { Path, Rect } from 'react-native-svg';
import { drawIcon } from './drawIcon';

export const CheckBoxEmpty = drawIcon('CheckBoxEmpty', {
  size: 24,
  paints: { stroke: '#1C1C1E' },
  shapes: ({ size, stroke }) => (
    <Rect
      x={0.5}
      y={0.5}
      width={size - 1}
      height={size - 1}
      rx={4.83333}
      stroke={stroke}
      strokeOpacity={0.4}
      fill="none"
    />
  ),
});

export const CheckBoxFull = drawIcon('CheckBoxFull', {
  size: 24,
  paints: { fill: '#F9F9F9', stroke: '#007AFF' },
  shapes({ size, fill, stroke }) {
    const square = { x: 0.666667, y: 0.666667, width: 0.94 * size, height: 0.94 * size, rx: 4.66667 };
    return (
      <>
        <Rect {...square} fill={stroke} />
        <Path
          fill={fill}
          d="M17.9 7.3a1.05 1.05 0 0 1 .05 1.5l-7.1 7.7a1.05 1.05 0 0 1-1.52.03l-3.5-3.5a1.05 1.05 0 0 1 1.5-1.5l2.7 2.72L16.4 7.35a1.05 1.05 0 0 1 1.5-.05Z"
        />
        <Rect {...square} stroke={stroke} strokeWidth={1.33333} fill="none" />
      </>
    );
  },
});
