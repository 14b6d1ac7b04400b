import Svg, { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';

/** A magnifier. */
export const SearchIcon = ({ size = 24, fill = Colors['2C2C2E'] }: { size?: number; fill?: string }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M10.5 3a7.5 7.5 0 1 0 4.55 13.46l4.25 4.24a1 1 0 0 0 1.4-1.4l-4.24-4.25A7.5 7.5 0 0 0 10.5 3Zm-5.5 7.5a5.5 5.5 0 1 1 11 0 5.5 5.5 0 0 1-11 0Z"
    />
  </Svg>
);
