import type { Props } from '../messages';
import { scrollsTo, spotOn } from './touch';
import type { View } from './view';

const SCREEN = { width: 400, height: 800 };
let tags = 0;

function box(props: Props, [x, y, width, height]: [number, number, number, number], ...children: View[]): View {
  const frame = { x, y, width, height, pageX: x, pageY: y };
  return { tag: ++tags, name: 'RCTView', props, children, frame };
}

const button = () => box({ accessible: true }, [100, 700, 200, 50]);
const whole = [0, 0, 400, 800] as [number, number, number, number];
const onTop = { backgroundColor: 1 };

const spotUnder = (cover: Props) => {
  const wanted = button();
  const page = [box({}, whole, wanted, box(cover, whole))];
  return spotOn(page, wanted, page, SCREEN);
};

test('finds no point for a button under another view', () => {
  expect(spotUnder(onTop)).toBeUndefined();
});

test.each<[string, Props]>([
  ['lets touches through', { ...onTop, pointerEvents: 'none' }],
  ['can only be pressed at its children', { ...onTop, pointerEvents: 'box-none' }],
  ['has a lower z-index', { ...onTop, zIndex: -1 }],
  ['only lays out others', { flex: 1 }],
  ['is not displayed', { ...onTop, display: 'none' }],
])('finds the center of a button under a view that %s', (_, cover) => {
  expect(spotUnder(cover)).toEqual({ x: 200, y: 725 });
});

test('finds no point for a button behind the keyboard or outside its scroll view', () => {
  const wanted = button();
  const page = [box({}, whole, wanted)];
  expect(spotOn(page, wanted, page, { ...SCREEN, height: 500 })).toBeUndefined();
  const list = [{ ...box({}, [0, 0, 400, 600], wanted), name: 'RCTScrollView' }];
  expect(spotOn(list, wanted, list, SCREEN)).toBeUndefined();
});

test('scrolls a distant row to the center of its list, but not past the end', () => {
  const row = (y: number) => box(onTop, [0, y, 400, 100]);
  const list = {
    ...box({}, [0, 100, 400, 600]),
    name: 'RCTScrollView',
    offset: { x: 0, y: 0 },
    content: { width: 400, height: 3000 },
  };
  const reached = (y: number) => scrollsTo(row(y), [list], SCREEN).map(({ to }) => to.y);
  expect([reached(1350), reached(2950), reached(350)]).toEqual([[1000], [2400], []]);
});
