// Recreates the sample trailers that the local service serves, and adds one for each title given (needs ffmpeg):
// npx tsx tools/art/trailers.ts ["Inception" …]
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { catalog } from '../../server/catalog/catalog';
import type { CatalogItem } from '../../server/data/types';
import { fit, letters } from '../../server/pictures/letters';
import { png } from '../../server/pictures/png';
import { drawBackdrop } from '../../server/pictures/poster';

const SIZE: [number, number] = [1280, 720];
const FRAMES = 60;
const folder = join(__dirname, '../../server/clips');

function titleCard(title: string) {
  const [width, height] = SIZE;
  const { size, lines } = fit(title.toUpperCase(), width * 0.46, height * 0.5, 96);
  const top = height / 2 - ((lines.length - 1) * size * 1.1) / 2 + size * 0.35;
  const centered = 'text-anchor="middle" font-family="Inter ExtraBold" letter-spacing="4"';
  const text = lines.map((line, at) => letters(line, width / 2, top + at * size * 1.1, size, '#fff', centered));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%"/>${text.join('')}</svg>`;
}

/** The three shots of a trailer: a slow zoom into the picture, a pan from left to right, and the title. */
const SHOTS = [
  ['scene', "z='1+on*0.003':x='iw/2-iw/zoom/2':y='ih*0.45-ih*0.45/zoom'"],
  ['scene', "z=1.9:x='(iw-iw/zoom)*(0.2+on*0.008)':y='(ih-ih/zoom)*0.55'"],
  ['title', "z='1+on*0.001':x='iw/2-iw/zoom/2':y='ih/2-ih/zoom/2'"],
] as const;

async function film(item: CatalogItem, scratch: string) {
  const [category = ''] = item.categories;
  const picture = catalog.find(category, item.thirdPartyId)?.picture;
  const scene = drawBackdrop({ title: item.title, category, genres: [], picture }, SIZE);
  writeFileSync(join(scratch, 'scene.png'), await png(scene));
  writeFileSync(join(scratch, 'title.png'), await png(titleCard(item.title)));
  const inputs = SHOTS.flatMap(([picture]) => ['-i', join(scratch, `${picture}.png`)]);
  const moves = SHOTS.map(
    ([, move], at) => `[${at}]scale=2560:-1,zoompan=${move}:d=${FRAMES}:s=640x360:fps=24[s${at}]`,
  );
  const cuts = '[s0][s1]xfade=duration=0.4:offset=2.1[a];[a][s2]xfade=fadeblack:duration=0.5:offset=4.1,format=yuv420p';
  const encode = ['-c:v', 'libx264', '-preset', 'slow', '-crf', '34', '-movflags', '+faststart', '-an'];
  const name = `${(item.categories[0] ?? '').toLowerCase()}-${item.thirdPartyId}.mp4`;
  execFileSync('ffmpeg', [
    '-v',
    'error',
    '-y',
    ...inputs,
    '-filter_complex',
    [...moves, cuts].join(';'),
    ...encode,
    join(folder, name),
  ]);
}

async function main() {
  mkdirSync(folder, { recursive: true });
  const scratch = mkdtempSync(join(tmpdir(), 'korvanta-trailers-'));
  const named = process.argv.slice(2);
  const titles = catalog.in('Screenplay').filter((item) => item.kvTrailerUrl || named.includes(item.title));
  for (const item of titles) await film(item, scratch);
  rmSync(scratch, { recursive: true });
}

void main();
