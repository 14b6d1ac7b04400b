import { Circle, ClipPath, Defs, G, Rect } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon } from './drawIcon';

const ring = (size: number, stroke: string) => (
  <Circle cx={size / 2} cy={size / 2} r={size / 2 - 0.5} stroke={stroke} fill="none" />
);

/** An unselected radio button. */
export const BulletOpenIcon = drawIcon('BulletOpenIcon', {
  size: 24,
  paints: { stroke: Colors.BLACK },
  shapes: ({ size, stroke }) => ring(size, stroke),
});

/** A selected radio button. */
export const BulletFilledIcon = drawIcon('BulletFilledIcon', {
  size: 24,
  paints: { stroke: Colors.PRIMARY_BLUE, fill: Colors.PRIMARY_BLUE },
  shapes: ({ size, stroke, fill, id }) => (
    <>
      <Defs>
        <ClipPath id={id}>
          <Rect y={0.5} width={size} height={size} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${id})`}>
        {ring(size, stroke)}
        <Circle cx={size / 2} cy={size / 2} r={size * 0.35} fill={fill} stroke={stroke} strokeWidth={2} />
      </G>
    </>
  ),
});
