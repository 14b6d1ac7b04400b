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
