import { clip } from '../svg';
import { box, dot, ink, line, lit, paper, shape, shine, star, white } from './shape';
import type { Thing } from './shape';

const speech =
  'M28 10H72A20 20 0 0 1 92 30V54A20 20 0 0 1 72 74H48L30.500 90A4 4 0 0 1 24 87V73.500A20 20 0 0 1 8 54V30A20 20 0 0 1 28 10Z';

const question: Thing = (t) =>
  shape(speech, lit(t)) +
  shine('M19 28a11 11 0 0 1 9-9') +
  line('M39 34.500a11.500 11.500 0 1 1 17 10C51.500 47 50 49 50 53', white, 7.5) +
  dot(50, 63.5, 4.6, white);

const bubble: Thing = (t) =>
  `<g transform="matrix(-1 0 0 1 100 0)">${shape(speech, lit(t))}</g>` +
  shine('M19 28a11 11 0 0 1 9-9') +
  dot(32, 42, 6, white) +
  dot(50, 42, 6, white) +
  dot(68, 42, 6, white);

const heart: Thing = (t) =>
  shape('M50 90C47 90 8 64 8 36A23 23 0 0 1 50 24A23 23 0 0 1 92 36C92 64 53 90 50 90Z', lit(t)) +
  shine('M20 38a13 13 0 0 1 9-13', 5);

const starThing: Thing = (t) => star(50, 53, 46, lit(t), 13);

const head = (x: number, y: number, r: number, fill: string) =>
  dot(x, y, r, fill) + shape(`M${x - r * 1.85} ${y + r * 3.3}a${r * 1.85} ${r * 1.95} 0 0 1 ${r * 3.7} 0Z`, fill);

const people: Thing = (t) =>
  head(22, 38, 10.5, t.light) +
  head(78, 38, 10.5, t.deep) +
  `<g stroke="${white}" stroke-width="4">${head(50, 34, 15, t.base)}</g>` +
  head(50, 34, 15, lit(t));

const person: Thing = (t) =>
  dot(50, 50, 43, lit(t)) +
  `<g clip-path="${clip(dot(50, 50, 43, white))}">${dot(50, 40, 14.5, white)}<ellipse cx="50" cy="84" rx="27" ry="25" fill="${white}"/></g>`;

const bell: Thing = (t) =>
  dot(50, 12, 6.5, t.deep) +
  shape('M37 80a13 13 0 0 0 26 0Z', t.deep) +
  shape(
    'M50 12a25 25 0 0 1 25 25c0 18 3 25 10.500 32.500A6 6 0 0 1 81 80H19a6 6 0 0 1-4.500-10.500C22 62 25 55 25 37A25 25 0 0 1 50 12Z',
    lit(t),
  ) +
  shine('M34 40c0-9 4-15 10-18', 5);

const letter: Thing = (t) =>
  box(8, 34, 84, 56, 9, t.deep) +
  box(19, 8, 62, 60, 6, white) +
  box(29, 19, 30, 6, 3, t.base) +
  box(29, 31, 42, 5, 2.5, paper) +
  box(29, 41, 34, 5, 2.5, paper) +
  shape('M8 43L45 65a10 10 0 0 0 10 0L92 43V81a9 9 0 0 1-9 9H17a9 9 0 0 1-9-9Z', lit(t));

const horn: Thing = (t) =>
  shape('M27 62H42L47 84a5 5 0 0 1-5 6H36a5 5 0 0 1-5-4Z', t.deep) +
  shape('M67 16V80L36 66H19A11 11 0 0 1 8 55V41A11 11 0 0 1 19 30H36Z', lit(t)) +
  box(64, 10, 11, 76, 5.5, t.deep) +
  line('M84 37a15 15 0 0 1 0 22', t.light, 6) +
  shine('M18 38H34', 4);

const link: Thing = (t) =>
  `<g transform="rotate(-45 50 50)">${box(4, 35, 52, 30, 15, 'none', `stroke="${t.base}" stroke-width="10"`)}${box(44, 35, 52, 30, 15, 'none', `stroke="${t.deep}" stroke-width="10"`)}${line('M24 35H41', t.base, 10)}</g>`;

const bar = (y: number, w: number, fill: string) => box(22, y, 56, 11, 5.5, paper) + box(22, y, w, 11, 5.5, fill);

const chart: Thing = (t) =>
  box(10, 12, 80, 78, 13, white) +
  box(22, 23, 30, 6, 3, ink) +
  bar(37, 50, lit(t, 0)) +
  bar(53, 32, t.light) +
  bar(69, 18, t.deep);

const dog: Thing = (t) =>
  box(20, 16, 60, 70, 29, lit(t)) +
  shape('M28 18C10 14 2 42 10 60C14 68 24 64 26 54C28 44 28 34 36 22Z', t.deep) +
  shape('M72 18C90 14 98 42 90 60C86 68 76 64 74 54C72 44 72 34 64 22Z', t.deep) +
  '<ellipse cx="50" cy="67" rx="18" ry="15" fill="#fff"/>' +
  `<ellipse cx="50" cy="59" rx="7" ry="5" fill="${ink}"/>` +
  line('M42 75q8-7 16 0', ink, 3.2) +
  dot(38, 46, 4, ink) +
  dot(62, 46, 4, ink) +
  line('M32 38L41 34M68 38L59 34', ink, 3) +
  shape('M66 52c4 6 5 8 5 10a5 5 0 0 1-10 0c0-2 1-4 5-10Z', '#64b1ff');

export const talk = { question, bubble, heart, star: starThing, people, person, bell, letter, horn, link, chart, dog };
