import { render } from '@testing-library/react-native';
import Svg, { Path } from 'react-native-svg';
import * as IconIndex from './IconIndex';

const { CheckMark, ChevronRightIcon, InfoIcon, SearchIcon, SparkleIcon, StarIcon } = IconIndex;

/** Width, height and the box that the shapes are drawn in. */
const frameOf = (icon: React.ReactElement) => {
  const { width, height, viewBox } = render(icon).UNSAFE_getByType(Svg).props;
  return [width, height, viewBox];
};

test.each([
  ['a tick in whole points', <CheckMark size={10} />, [14, 10, '0 0 14 10']],
  ['a chevron that keeps its scale', <ChevronRightIcon size={20} />, [12, 20, '0 0 12 20']],
  ['a sparkle', <SparkleIcon />, [24, 25, '0 0 24 25']],
  ['an information mark', <InfoIcon />, [15, 14, '0 0 14 15']],
  ['a magnifier that grows', <SearchIcon size={48} />, [48, 48, '0 0 24 24']],
])('%s', (_name, icon, frame) => {
  expect(frameOf(icon)).toEqual(frame);
});

test.each([
  [undefined, ['gold']],
  ['empty' as const, ['grey']],
  ['half' as const, ['grey', 'gold']],
])('a star of type %p is painted in %p', (type, colours) => {
  const { UNSAFE_getAllByType } = render(<StarIcon type={type} color="gold" stroke="grey" />);
  expect(UNSAFE_getAllByType(Path).map(({ props }) => props.fill)).toEqual(colours);
});

test('all 27 icons are in the index', () => {
  expect(Object.keys(IconIndex)).toHaveLength(27);
});
