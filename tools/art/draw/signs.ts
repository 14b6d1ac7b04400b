import { cut } from './svg';

/** Draws an icon on a 24 x 24 grid, either outlined or filled. */
type Sign = (color: string, line: number, filled: boolean) => string;

const stroke = (d: string, color: string, line: number, fill = 'none') =>
  `<path d="${d}" fill="${fill}" stroke="${color}" stroke-width="${line}" stroke-linecap="round" stroke-linejoin="round"/>`;

const bubble =
  'M3 20l1.300 -3.900c-2.324 -3.437 -1.426 -7.872 2.100 -10.374c3.526 -2.501 8.590 -2.296 11.845 .48c3.255 2.777 3.695 7.266 1.029 10.501c-2.666 3.235 -7.615 4.215 -11.574 2.293z';
const mark = 'M9.700 9.300a2.400 2.400 0 1 1 3.600 2.070c-.85 .5 -1.300 1 -1.300 1.830M12 16.100v.01';

const board = 'M4 11h16v7a2 2 0 0 1 -2 2h-12a2 2 0 0 1 -2 -2z';
const arm = 'M4 11l-.8 -3a1.500 1.500 0 0 1 1.060 -1.840l12.600 -3.380a1.500 1.500 0 0 1 1.840 1.060l.8 2.900z';
const stripes = 'M8.600 5.200l2.900 3.900M13.400 3.900l2.900 3.900';

const heads = 'M5 7a4 4 0 1 0 8 0a4 4 0 1 0 -8 0M3 21v-2a4 4 0 0 1 4 -4h4a4 4 0 0 1 4 4v2';
const behind = 'M16 3.130a4 4 0 0 1 0 7.750M21 21v-2a4 4 0 0 0 -3 -3.850';

const horn = 'M18 8a3 3 0 0 1 0 6';
const cone =
  'M12 8h0l4.524 -3.770a.9 .9 0 0 1 1.476 .692v12.156a.9 .9 0 0 1 -1.476 .692l-4.524 -3.770h-8a1 1 0 0 1 -1 -1v-4a1 1 0 0 1 1 -1z';
const grip = 'M10 14v5a1 1 0 0 1 -1 1h-1a1 1 0 0 1 -1 -1v-5';

const gem = 'M6.500 4h11l4 6l-9.500 10.500l-9.500 -10.500z';
const girdle = 'M3 10h18';

/** The app's own icons, and filled versions that the icon set lacks. */
export const signs: Record<string, Sign> = {
  ask: (color, line, filled) =>
    filled
      ? `<g mask="${cut(24, 24, stroke(mark, '#000', line))}">${stroke(bubble, color, line, color)}</g>`
      : stroke(bubble, color, line) + stroke(mark, color, line),
  clapper: (color, line, filled) =>
    filled
      ? `<g mask="${cut(24, 24, stroke(stripes, '#000', line * 0.8) + stroke('M2 11.200h20', '#000', line * 0.6))}">${stroke(board, color, line, color)}${stroke(arm, color, line, color)}</g>`
      : stroke(board, color, line) + stroke(arm, color, line) + stroke(stripes, color, line),
  friends: (color, line, filled) =>
    stroke(heads, color, line, filled ? color : 'none') + stroke(behind, color, line, filled ? color : 'none'),
  gem: (color, line, filled) =>
    filled
      ? `<g mask="${cut(24, 24, stroke(girdle, '#000', line * 0.6))}">${stroke(gem, color, line, color)}</g>`
      : stroke(gem, color, line) + stroke(girdle, color, line),
  horn: (color, line, filled) =>
    stroke(horn, color, line) +
    stroke(cone, color, line, filled ? color : 'none') +
    stroke(grip, color, line, filled ? color : 'none'),
};
