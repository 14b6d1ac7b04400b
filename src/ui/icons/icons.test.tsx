import { readdirSync } from 'node:fs';
import { render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import Svg, { Path } from 'react-native-svg';
import * as IconIndex from './IconIndex';

const { CheckMark, ChevronRightIcon, InfoIcon, SearchIcon, SparkleIcon, StarIcon } = IconIndex;

const frameOf = (Icon: ComponentType<{ size?: number }>, size?: number) => {
  const { width, height, viewBox } = render(<Icon size={size} />).UNSAFE_getByType(Svg).props;
  return [width, height, viewBox];
};

test.each([
  ['a check mark in whole points', CheckMark, 10, [14, 10, '0 0 14 10']],
  ['a chevron that keeps its scale', ChevronRightIcon, 20, [12, 20, '0 0 12 20']],
  ['a sparkle', SparkleIcon, undefined, [24, 25, '0 0 24 25']],
  ['an information mark', InfoIcon, undefined, [15, 14, '0 0 14 15']],
  ['a magnifier that grows', SearchIcon, 48, [48, 48, '0 0 24 24']],
])('renders %s in the right frame', (_name, icon, size, frame) => {
  expect(frameOf(icon, size)).toEqual(frame);
});

test.each([
  [undefined, ['gold']],
  ['empty' as const, ['grey']],
  ['half' as const, ['grey', 'gold']],
])('renders a star of type %p in %p', (type, colors) => {
  const { UNSAFE_getAllByType } = render(<StarIcon type={type} color="gold" stroke="grey" />);
  expect(UNSAFE_getAllByType(Path).map(({ props }) => props.fill)).toEqual(colors);
});

test('exports every icon from the index', () => {
  const files = readdirSync(__dirname).filter((file) => /^[A-Z]\w+\.tsx$/.test(file) && file !== 'Glyph.tsx');
  for (const file of files) expect(IconIndex).toMatchObject(require(`./${file}`));
});
