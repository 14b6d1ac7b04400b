import { letters } from './letters';

const [WIDTH, HEIGHT] = [440, 72];

export const drawLogo = (name: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${letters(
    name,
    4,
    52,
    48,
    '#ffffff',
    'font-family="Inter ExtraBold" letter-spacing="-1"',
  )}</svg>`;

const COLORS = ['#e5304b', '#2f7cf6', '#0f9d6b', '#8b5cf6'];

const colorOf = (name: string) => COLORS[name.length % COLORS.length]!;

export function drawSign(name: string) {
  const width = 360;
  const size = Math.min(84, (width - 20) / (name.length * 0.62));
  // Keep the height proportional to the text. With a fixed height, a long name would be tiny where the sign is
  // displayed at a small size.
  const height = Math.round(size * 2);
  const text = letters(
    name,
    width / 2,
    height / 2 + size / 3,
    size,
    colorOf(name),
    'text-anchor="middle" font-family="Inter ExtraBold" letter-spacing="-1"',
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${text}</svg>`;
}

/** Draws a streaming service's name, and below it what a list contains, such as "Movies". */
export function drawServiceLogo(name: string, content: string) {
  const [width, height] = [640, 432];
  const line = (text: string, y: number, size: number) =>
    letters(
      text,
      width / 2,
      y,
      size,
      colorOf(name),
      'text-anchor="middle" font-family="Inter ExtraBold" letter-spacing="-2"',
    );
  const text = line(name, height / 2 + 10, 84) + line(content, height / 2 + 76, 48);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${text}</svg>`;
}
