import Svg, { ClipPath, Defs, Path, Rect } from 'react-native-svg';

interface StarProps {
  size?: number;
  fill?: string;
}

const STAR =
  'M8.1 1.9a1 1 0 0 1 1.8 0l1.75 3.6 3.95.57a1 1 0 0 1 .56 1.7l-2.87 2.8.68 3.95a1 1 0 0 1-1.46 1.05L9 13.7l-3.51 1.87a1 1 0 0 1-1.46-1.05l.68-3.95-2.87-2.8a1 1 0 0 1 .56-1.7l3.95-.57L8.1 1.9Z';

/** A five-pointed star with rounded points. */
export const StarFullIcon = ({ size = 33, fill }: StarProps) => (
  <Svg width={size} height={size} viewBox="0 0 18 18">
    <Path d={STAR} fill={fill} />
  </Svg>
);

export const StarEmptyIcon = StarFullIcon;

/** The left half lies in one colour over a whole star in the other. */
export const StarHalfIcon = ({ size = 33, fill, stroke }: StarProps & { stroke?: string }) => (
  <Svg width={size} height={size} viewBox="0 0 18 18">
    <Defs>
      <ClipPath id="left">
        <Rect width={9} height={18} />
      </ClipPath>
    </Defs>
    <Path d={STAR} fill={stroke} />
    <Path d={STAR} fill={fill} clipPath="url(#left)" />
  </Svg>
);

interface Props {
  size?: number;
  color?: string;
  stroke?: string;
  type?: 'full' | 'half' | 'empty';
}

/** One star of a rating. */
export function StarIcon({ size, color, stroke, type }: Props) {
  if (type === 'empty') return <StarEmptyIcon size={size} fill={stroke} />;
  if (type === 'half') return <StarHalfIcon size={size} fill={color} stroke={stroke} />;
  return <StarFullIcon size={size} fill={color} />;
}
