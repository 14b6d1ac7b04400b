import { Path, Rect } from 'react-native-svg';
import { drawIcon } from './drawIcon';

const PETAL = 'M45 45C34.2 36 34.2 19.8 45 12.6 55.8 19.8 55.8 36 45 45Z';

export const VeskLogo = drawIcon('VeskLogo', {
  size: 90,
  view: [90, 90],
  shapes: () => (
    <>
      <Rect width={90} height={90} fill="#5AFAFF" />
      {[45, 135, 225, 315].map((turn) => (
        <Path key={turn} d={PETAL} fill="#0A116F" transform={`rotate(${turn} 45 45)`} />
      ))}
    </>
  ),
});
