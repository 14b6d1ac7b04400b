import Svg, { Path } from 'react-native-svg';

/** SVG paths in a 24 x 24 box. */
const SHAPES = {
  back: 'M10.6 4.2a1.4 1.4 0 0 1 0 2L6.2 10.6H20a1.4 1.4 0 0 1 0 2.8H6.2l4.4 4.4a1.4 1.4 0 1 1-2 2L1.8 13a1.4 1.4 0 0 1 0-2l6.8-6.8a1.4 1.4 0 0 1 2 0Z',
  home: 'M11.1 2.9a1.4 1.4 0 0 1 1.8 0l8.6 7.6c.6.6.2 1.5-.6 1.5H19v8a1 1 0 0 1-1 1h-4v-6h-4v6H6a1 1 0 0 1-1-1v-8H3.1c-.8 0-1.2-.9-.6-1.5Z',
  up: 'M12 7.3 20.3 15.6 18.3 17.6 12 11.3 5.7 17.6 3.7 15.6Z',
  right: 'M16.7 12 8.4 20.3 6.4 18.3 12.7 12 6.4 5.7 8.4 3.7Z',
  down: 'M12 16.7 3.7 8.4 5.7 6.4 12 12.7 18.3 6.4 20.3 8.4Z',
  left: 'M7.3 12 15.6 3.7 17.6 5.7 11.3 12 17.6 18.3 15.6 20.3Z',
  undo: 'M9.5 3v4.5h5a6.5 6.5 0 0 1 0 13H7v-3h7.5a3.5 3.5 0 0 0 0-7h-5V15L2.5 9Z',
  star: 'M10.5 3h3v6.4l5.5-3.2 1.5 2.6L15 12l5.5 3.2-1.5 2.6-5.5-3.2V21h-3v-6.4L5 17.8l-1.5-2.6L9 12 3.5 8.8 5 6.2l5.5 3.2Z',
  rewind: 'M11.5 5v14L2 12ZM22 5v14l-9.5-7Z',
  play: 'M6 3.5 20 12 6 20.5Z',
  pause: 'M5.5 4h4.5v16H5.5ZM14 4h4.5v16H14Z',
  forward: 'M12.5 5 22 12l-9.5 7ZM2 5l9.5 7L2 19Z',
  remote:
    'M8.5 1.5h7a2 2 0 0 1 2 2v17a2 2 0 0 1-2 2h-7a2 2 0 0 1-2-2v-17a2 2 0 0 1 2-2ZM12 4.5a2.7 2.7 0 1 0 0 5.4 2.7 2.7 0 0 0 0-5.4ZM9 13v2h2v-2Zm4 0v2h2v-2Zm-4 4v2h2v-2Zm4 0v2h2v-2Z',
};
export type RemoteGlyph = keyof typeof SHAPES;

export const RemoteSign = ({ name, size }: { name: RemoteGlyph; size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path fill="#FFFFFF" fillRule="evenodd" d={SHAPES[name]} />
  </Svg>
);
