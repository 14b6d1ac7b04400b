import { letters } from './letters';

const [WIDTH, HEIGHT] = [440, 72];

/** A publisher's name in white letters on nothing, to be laid over pictures. */
export const drawLogo = (name: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${letters(
    name,
    4,
    52,
    48,
    '#ffffff',
    'font-family="Inter ExtraBold" letter-spacing="-1"',
  )}</svg>`;

const COLOURS = ['#e5304b', '#2f7cf6', '#0f9d6b', '#8b5cf6'];

/** A streaming service's name in its own colour, in the middle of a card. */
export function drawServiceLogo(name: string) {
  const colour = COLOURS[name.length % COLOURS.length]!;
  const [width, height] = [640, 432];
  const text = letters(
    name,
    width / 2,
    height / 2 + 30,
    84,
    colour,
    'text-anchor="middle" font-family="Inter ExtraBold" letter-spacing="-2"',
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${text}</svg>`;
}
