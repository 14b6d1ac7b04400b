import { chance } from './chance';
import { fit, letters } from './letters';
import { still } from './motifs';
import { PALETTES } from './palettes';
import { scene } from './scenes';

export interface Poster {
  title: string;
  /** The author, director, creator or host. */
  by: string;
  category: string;
  genres: readonly string[];
  /** Emoji for the picture. Without them, an abstract scene is drawn. */
  picture?: string;
}

/** Categories whose items the app shows in square frames. */
const SQUARE = ['Podcasts', 'Restaurants', 'Places'];

const svg = (width: number, height: number, inner: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inner}</svg>`;

export function drawPoster({ title, by, category, genres, picture }: Poster) {
  const isSquare = SQUARE.includes(category);
  const [width, height] = [400, isSquare ? 400 : 600];
  const luck = chance(`${category}/${title}`);
  const colors = luck.one(PALETTES);
  const foot = height * (isSquare ? 0.62 : 0.66);
  const art = picture
    ? still({ width, height: foot, colors, chance: luck }, picture)
    : scene({ width, height, colors, chance: luck }, [category, ...genres]);
  const { size, lines } = fit(title, width - 56, height - foot - 62, 58);
  const text = lines.map((line, at) =>
    letters(
      line,
      28,
      foot + 22 + size * (0.86 + at * 1.04),
      size,
      colors.letters,
      'font-family="Inter ExtraBold" letter-spacing="-0.8"',
    ),
  );
  const maker = letters(
    by.toUpperCase().slice(0, 38),
    28,
    height - 22,
    13,
    colors.letters,
    'font-family="Inter Medium" letter-spacing="1.5" opacity="0.8"',
  );
  const spine =
    category === 'Books'
      ? `<rect width="12" height="${height}" fill="#000" opacity="0.16"/><rect x="12" width="2" height="${height}" fill="#fff" opacity="0.18"/>`
      : '';
  const ground = `<rect width="${width}" height="${height}" fill="${colors.ground}"/>`;
  return svg(
    width,
    height,
    `${ground}${art}<rect y="${foot}" width="${width}" height="${height}" fill="${colors.ground}"/>${text.join('')}${maker}${spine}`,
  );
}

export function drawBackdrop({ title, category, genres, picture }: Omit<Poster, 'by'>, [width, height] = [960, 540]) {
  const luck = chance(`${category}/${title}`);
  const colors = luck.one(PALETTES);
  // Scenes are designed for portrait format, so a wide picture shows the upper two thirds of a larger one.
  const art = picture
    ? still({ width, height, colors, chance: luck }, picture)
    : scene({ width, height: height * 1.5, colors, chance: luck }, [category, ...genres]);
  return svg(width, height, `<rect width="${width}" height="${height}" fill="${colors.ground}"/>${art}`);
}
