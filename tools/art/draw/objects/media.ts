import { clip } from '../svg';
import { box, dot, ink, line, lit, paper, shape, shine, star, white } from './shape';
import type { Thing } from './shape';

const tv: Thing = (t) =>
  line('M34 76L26 90M66 76L74 90', t.deep, 6) +
  box(5, 14, 90, 64, 11, ink) +
  box(11, 20, 78, 52, 6, lit(t)) +
  shape('M11 26a6 6 0 0 1 6-6H58L30 72H17a6 6 0 0 1-6-6Z', white, 'opacity=".16"') +
  shape('M43 35a3 3 0 0 1 4.600-2.500L62 43a3 3 0 0 1 0 5L47 57.500A3 3 0 0 1 43 55Z', white);

const stripes = (y: number) => [0, 1, 2, 3].map((i) => shape(`M${14 + i * 22} ${y}h11l-8 16h-11Z`, white)).join('');

const clapper: Thing = (t) =>
  `<g transform="rotate(-14 12 34)">${box(10, 18, 80, 16, 5, ink)}<g clip-path="${clip(box(10, 18, 80, 16, 5, white))}">${stripes(18)}</g></g>` +
  box(10, 36, 80, 52, 9, lit(t)) +
  `<g clip-path="${clip(box(10, 36, 80, 26, 9, white))}">${box(10, 36, 80, 15, 0, ink)}${stripes(35.5)}</g>` +
  box(20, 62, 36, 6, 3, white, 'opacity=".9"') +
  box(20, 73, 24, 6, 3, white, 'opacity=".6"') +
  dot(74, 71, 7, white, 'opacity=".9"');

const ticket: Thing = (t) =>
  `<g transform="rotate(-14 50 50)">` +
  shape(
    'M6 32a7 7 0 0 1 7-7H87a7 7 0 0 1 7 7V41a9 9 0 0 0 0 18V68a7 7 0 0 1-7 7H13a7 7 0 0 1-7-7V59a9 9 0 0 0 0-18Z',
    lit(t),
  ) +
  line('M68 33V67', white, 3.5, 'stroke-dasharray="1 8" opacity=".9"') +
  star(40, 50, 17, white) +
  '</g>';

const book: Thing = (t) =>
  shape('M24 14a8 8 0 0 1 8-8H76a5 5 0 0 1 5 5V89a5 5 0 0 1-5 5H32a8 8 0 0 1-8-8Z', t.deep) +
  box(30, 78, 49, 11, 2, white) +
  line('M35 83.500H76', paper, 2) +
  shape('M24 14a8 8 0 0 1 8-8H76a5 5 0 0 1 5 5V73a5 5 0 0 1-5 5H32a8 8 0 0 0-8 8Z', lit(t)) +
  shape('M24 14a8 8 0 0 1 8-8h4V78H32a8 8 0 0 0-8 8Z', t.deep, 'opacity=".45"') +
  box(46, 22, 26, 7, 3.5, white) +
  box(50, 34, 18, 5, 2.5, white, 'opacity=".7"') +
  shape('M62 78h9V97l-4.500-4L62 97Z', '#ffb45c');

const spine = (x: number, y: number, w: number, fill: string) =>
  box(x, y, w, 19, 5, fill) +
  shape(`M${x + w - 18} ${y + 4}h18v11h-18a5.500 5.500 0 0 1 0-11Z`, white) +
  box(x + 12, y + 7.5, 20, 4, 2, white, 'opacity=".75"');

const books: Thing = (t) =>
  spine(8, 70, 82, t.deep) + spine(16, 50, 74, lit(t)) + spine(10, 30, 70, t.light) + star(46, 17, 10, '#ffb45c');

const headphones: Thing = (t) =>
  line('M19 60V48a31 31 0 0 1 62 0V60', lit(t), 9) +
  shine('M29 31a25 25 0 0 1 14-9', 3.5) +
  box(24, 54, 12, 34, 6, t.deep) +
  box(64, 54, 12, 34, 6, t.deep) +
  box(8, 52, 22, 38, 11, lit(t)) +
  box(70, 52, 22, 38, 11, lit(t)) +
  shine('M15 62V72', 4) +
  shine('M77 62V72', 4);

const mic: Thing = (t) =>
  line('M22 42a28 28 0 0 0 56 0M50 71V88M34 90H66', ink, 7) +
  box(33, 6, 34, 56, 17, lit(t)) +
  line('M46 22H60M46 32H60M46 42H60', white, 4, 'opacity=".75"');

const play: Thing = (t) =>
  dot(50, 50, 42, lit(t)) +
  shine('M22 36a32 32 0 0 1 16-14') +
  shape('M40 34a4 4 0 0 1 6-3.500L70 46.500a4 4 0 0 1 0 7L46 69.500A4 4 0 0 1 40 66Z', white);

const phone: Thing = (t) =>
  box(24, 3, 52, 94, 13, ink) +
  box(29, 8, 42, 84, 9, lit(t)) +
  box(43, 11, 14, 4, 2, ink) +
  box(35, 22, 30, 32, 5, white) +
  star(50, 38, 9, t.base) +
  box(35, 60, 30, 6, 3, white, 'opacity=".9"') +
  box(35, 71, 19, 6, 3, white, 'opacity=".6"');

const pad: Thing = (t) =>
  shape(
    'M28 26H72A21 21 0 0 1 92.500 42.500L98 66A11.500 11.500 0 0 1 77.500 75.500L69 64H31L22.500 75.500A11.500 11.500 0 0 1 2 66L7.500 42.500A21 21 0 0 1 28 26Z',
    lit(t),
  ) +
  shine('M28 32H58', 3.5) +
  line('M31 39V53M24 46H38', white, 6.5) +
  dot(64, 50, 5, white) +
  dot(75, 42, 5, '#ffd980');

const poster: Thing = (t) =>
  box(14, 4, 72, 92, 8, ink) +
  box(21, 11, 58, 78, 4, lit(t)) +
  dot(62, 31, 9, '#ffd980') +
  `<g clip-path="${clip(box(21, 11, 58, 78, 4, white))}">${shape('M14 78L38 46L54 66L64 54L92 84V96H14Z', white, 'opacity=".92"')}${shape('M38 46L47 58L38 62L30 57Z', t.light)}</g>`;

export const media = { tv, clapper, ticket, book, books, headphones, mic, play, phone, pad, poster };
