import { Path } from 'react-native-svg';
import { drawIcon } from './drawIcon';

export const PlusIcon = drawIcon('PlusIcon', {
  size: 27,
  paints: { fill: '#1C1C1E' },
  view: [27, 27],
  shapes: ({ fill }) => (
    <Path
      fill={fill}
      d="M13.5 4.5c.7 0 1.2.55 1.2 1.2v6.6h6.6a1.2 1.2 0 1 1 0 2.4h-6.6v6.6a1.2 1.2 0 1 1-2.4 0v-6.6H5.7a1.2 1.2 0 1 1 0-2.4h6.6V5.7c0-.65.55-1.2 1.2-1.2Z"
    />
  ),
});
