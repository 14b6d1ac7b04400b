import { Path } from 'react-native-svg';
import { drawIcon } from './drawIcon';

/** A filled circle with a transparent check mark. */
export const CheckCircle = drawIcon('CheckCircle', {
  size: 24,
  view: [24, 24],
  paints: { fill: '#F9F9F9' },
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      fillRule="evenodd"
      d="M12 1a11 11 0 1 0 0 22 11 11 0 0 0 0-22Zm5.6 7.2a1.05 1.05 0 0 1 .05 1.5l-6.5 7a1.05 1.05 0 0 1-1.52.03l-3.3-3.3a1.05 1.05 0 0 1 1.5-1.5l2.5 2.52 5.77-6.2a1.05 1.05 0 0 1 1.5-.05Z"
    />
  ),
});
