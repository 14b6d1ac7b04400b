import { ClipPath, Defs, G, Path, Rect } from 'react-native-svg';
import { Colors } from '@/ui/theme/palettes';
import { drawIcon } from './drawIcon';

/** A bookmark with a plus: not saved yet. */
export const AddToListIcon = drawIcon('AddToListIcon', {
  size: 24,
  paints: { fill: Colors.BLACK },
  view: [24, 24],
  shapes: ({ fill }) => (
    <>
      <Path
        fill={fill}
        fillRule="evenodd"
        d="M10.8 3.5H6A2.5 2.5 0 0 0 3.5 6v15.2a.9.9 0 0 0 1.4.75L11 17.9l6.1 4.05a.9.9 0 0 0 1.4-.75v-7.6h-1.6v5.9l-5.4-3.6a.9.9 0 0 0-1 0l-5.4 3.6V6a.9.9 0 0 1 .9-.9h4.8V3.5Z"
      />
      <Path
        fill={fill}
        fillRule="evenodd"
        d="M17.3 1.6a5.4 5.4 0 1 0 0 10.8 5.4 5.4 0 0 0 0-10.8Zm0 1.3a4.1 4.1 0 1 1 0 8.2 4.1 4.1 0 0 1 0-8.2Z"
      />
      <Path fill={fill} d="M14.9 6.35h4.8v1.3h-4.8z" />
      <Path fill={fill} d="M16.65 4.6h1.3v4.8h-1.3z" />
    </>
  ),
});

/** A solid bookmark with a check mark: saved. */
export const AddToListFilledIcon = drawIcon('AddToListFilledIcon', {
  size: 24,
  paints: { fill: Colors.BLACK },
  shapes: ({ fill, id }) => (
    <>
      <Defs>
        <ClipPath id={id}>
          <Rect width={29} height={29} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${id})`}>
        <Path
          fill={fill}
          d="M13.9 4H7a3 3 0 0 0-3 3v18.4a1.1 1.1 0 0 0 1.7.9l6.8-4.5 6.8 4.5a1.1 1.1 0 0 0 1.7-.9v-8.92A8 8 0 0 1 13.9 4Z"
        />
        <Path
          fill={fill}
          fillRule="evenodd"
          d="M20.5 2a6.5 6.5 0 1 0 0 13 6.5 6.5 0 0 0 0-13Zm-2.9 5.8 2.05 2.05L23.4 6.1l1 1-4.75 4.75L16.6 8.8Z"
        />
      </G>
    </>
  ),
});
