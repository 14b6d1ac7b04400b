import sharp from 'sharp';
import { media } from './draw/objects/media'; import { talk } from './draw/objects/talk'; import { things } from './draw/objects/things';
import { tones } from './draw/tones'; import { raster } from './draw/render';
async function main() {
  const all = Object.entries({ ...media, ...talk, ...things }); const keys = Object.keys(tones).slice(0, 7) as (keyof typeof tones)[];
  const cols = 10, S = 150;
  const parts = await Promise.all(all.map(async ([n, f], i) => ({ input: await raster({ width: 120, height: 120, body: `<g transform="translate(10 10)">${f(tones[keys[i % 7]!])}</g>` }, 1.2).png().toBuffer(), left: (i % cols) * S, top: Math.floor(i / cols) * S })));
  await sharp({ create: { width: cols * S, height: Math.ceil(all.length / cols) * S, channels: 3, background: '#eef0f4' } }).composite(parts).png().toFile('/tmp/art/objects.png');
}
void main();
