import { ClipPath, Defs, Path, Rect } from 'react-native-svg';
import { drawIcon } from './drawIcon';
import { sparkle } from './sparkle';
import { starAt } from './starAt';

const STAR = starAt(0);

const whole = (name: string) =>
  drawIcon(name, {
    size: 33,
    paints: { fill: 'black' },
    view: [18, 18],
    shapes: ({ fill }) => <Path d={STAR} fill={fill} />,
  });

export const StarFullIcon = whole('StarFullIcon');
export const StarEmptyIcon = whole('StarEmptyIcon');

/** A star with two colors: `fill` for the left half, `stroke` for the right one. */
export const StarHalfIcon = drawIcon('StarHalfIcon', {
  size: 33,
  paints: { fill: 'black', stroke: 'black' },
  view: [18, 18],
  shapes: ({ fill, stroke, id }) => (
    <>
      <Defs>
        <ClipPath id={id}>
          <Rect width={9} height={18} />
        </ClipPath>
      </Defs>
      <Path d={STAR} fill={stroke} />
      <Path d={STAR} fill={fill} clipPath={`url(#${id})`} />
    </>
  ),
});

interface Props {
  size?: number;
  color?: string;
  stroke?: string;
  type?: 'full' | 'half' | 'empty';
}

export function StarIcon({ size, color, stroke, type }: Props) {
  if (type === 'empty') return <StarEmptyIcon size={size} fill={stroke} />;
  if (type === 'half') return <StarHalfIcon size={size} fill={color} stroke={stroke} />;
  return <StarFullIcon size={size} fill={color} />;
}

export const StarIconFun = drawIcon('StarIconFun', {
  size: 18,
  stretched: true,
  shapes: () => (
    <Path
      d={sparkle(7.2, 10.8, 6.2) + sparkle(14.2, 3.8, 2.8)}
      fill="#FF6F51"
      stroke="#FF6F51"
      strokeWidth={1.0901}
      strokeLinejoin="round"
    />
  ),
});
