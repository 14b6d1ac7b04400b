import { CLUB_GRADIENTS } from '@/ui/theme/colors/gradients';
import { parseCssGradient } from './parseCssGradient';

const layer = (angle: number, colors: string[], locations: number[]) => ({ angle, colors, locations });

test.each([
  [CLUB_GRADIENTS.orange, [layer(168, ['rgba(235,102,93,1)', 'rgba(250,179,129,1)'], [0.0329, 0.9446])]],
  [
    // Layers from bottom to top. Stops above 100% are clamped.
    CLUB_GRADIENTS.midnight,
    [
      layer(0, ['rgba(74,74,74,1)', 'rgba(74,74,74,1)'], [0, 1]),
      layer(167, ['rgba(74,74,74,1)', 'rgba(110,81,99,1)'], [0.271, 1]),
      layer(355, ['rgba(255,127,204,0.2)', 'rgba(255,127,204,0)'], [0.0017, 0.8256]),
      layer(0, ['rgba(0,0,0,0.2)', 'rgba(0,0,0,0.2)'], [0, 1]),
    ],
  ],
  ['linear-gradient(90deg, #ff0000 0%, #00ff00 100%)', [layer(90, ['#ff0000', '#00ff00'], [0, 1])]],
  [
    'linear-gradient(-10deg, rgba(1, 2, 3, 1), rgba(4, 5, 6, 1), rgba(7, 8, 9, 1))',
    [layer(-10, ['rgba(1, 2, 3, 1)', 'rgba(4, 5, 6, 1)', 'rgba(7, 8, 9, 1)'], [0, 0.5, 1])],
  ],
  ['linear-gradient(0deg, rgba(1, 2, 3, 1) -10%)', [layer(0, ['rgba(1, 2, 3, 1)'], [0])]],
  ['linear-gradient(to right, red, blue)', null],
  [undefined, null],
])('parses a CSS gradient if its syntax is supported: %s', (text, layers) => {
  const rounded = parseCssGradient(text)?.map(({ locations, ...others }) => ({
    ...others,
    locations: locations.map((location) => Number(location.toFixed(6))),
  }));
  expect(rounded ?? null).toEqual(layers);
});
