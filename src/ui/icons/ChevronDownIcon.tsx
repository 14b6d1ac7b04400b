import Svg, { Path } from 'react-native-svg';

/** A small solid wedge that points down. */
export const ChevronDownIcon = ({ size = 14, color = '#C7C7CC' }: { size?: number; color?: string }) => (
  <Svg width={size} height={size} viewBox="0 0 14 14">
    <Path
      d="M3.6 5.4h6.8L7 9.1 3.6 5.4Z"
      fill={color}
      stroke={color}
      strokeWidth={0.818566}
      strokeMiterlimit={10}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
