import { coverFrame } from './coverFrame';

const phone = { width: 390, height: 844 };

test.each([
  ['frames a small poster', [300, 450], { left: 45, top: 80, bottom: 530, isFull: false }],
  ['crops a wide picture to a poster as wide as the screen', [800, 400], { left: 0, top: 132, bottom: 717 }],
  ['places a large poster above the text', [600, 900], { left: 0, top: 17, bottom: 602, isFull: false }],
  ['places a square picture above the text', [1080, 1080], { left: 0, top: 212, bottom: 602, isFull: false }],
  ['fills the screen with a picture of the same shape', [1170, 2532], { left: 0, top: 0, bottom: 844, isFull: true }],
  ['enlarges a tiny picture', [100, 80], { left: 68.5, top: 132, bottom: 511.5 }],
])('%s', (_, [width, height], expected) => {
  const frame = coverFrame({ width: width!, height: height! }, phone, 100, 'Movies');
  const left = (phone.width - frame.width) / 2;
  const rounded = { ...frame, left, top: Math.round(frame.top), bottom: frame.top + frame.height };
  expect(rounded).toMatchObject({ ...expected, bottom: expect.closeTo(expected.bottom, 0) });
});
