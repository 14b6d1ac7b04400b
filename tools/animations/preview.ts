import { readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { pictures } from './pictures';

// Draws frames of a document side by side: npx tsx tools/animations/preview.ts NAME [GROUND] FRAME...
// GROUND is a CSS color. Without frames, draws twelve at equal intervals. Prints the path of the picture.

const src = join(__dirname, '../../src');
const player = readFileSync(require.resolve('lottie-web/build/player/lottie_svg.min.js'), 'utf8');
const [name = 'NewLoader', ...rest] = process.argv.slice(2);
const ground = rest[0] && Number.isNaN(Number(rest[0])) ? rest.shift()! : '#333';

interface Preview {
  ip: number;
  op: number;
  w: number;
  h: number;
  assets: { p?: string; e?: number }[];
}

function read(): Preview {
  const film = JSON.parse(readFileSync(join(src, 'animations', `${name}.json`), 'utf8')) as Preview;
  for (const asset of film.assets) {
    for (const folder of asset.p ? Object.keys(pictures) : []) {
      const found = JSON.parse(readFileSync(join(src, folder, 'pictures.json'), 'utf8'))[asset.p!];
      if (found) Object.assign(asset, { p: found, e: 1 });
    }
  }
  return film;
}

async function preview() {
  const film = read();
  const { ip, op, w, h } = film;
  const frames = rest.length
    ? rest.map(Number)
    : Array.from({ length: 12 }, (_, n) => Math.floor(ip + ((op - ip - 1) * n) / 11));
  const size = Math.min(6, 300 / Math.max(w, h));
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox'],
  });
  const page = await browser.newPage({ viewport: { width: 1240, height: 200 } });
  await page.setContent(
    `<style>body{margin:8px;font:11px sans-serif}figure{display:inline-block;margin:3px}div{background:${ground};width:${w * size}px;height:${h * size}px}</style>` +
      frames.map((frame) => `<figure><div></div>${frame}</figure>`).join(''),
  );
  await page.addScriptTag({ content: player });
  await page.evaluate(
    ([text, at, first]) => {
      const { lottie } = globalThis as unknown as {
        lottie: { loadAnimation(options: object): { goToAndStop(frame: number, isFrame: boolean): void } };
      };
      document.querySelectorAll('div').forEach((container, n) => {
        const animation = lottie.loadAnimation({
          container,
          renderer: 'svg',
          loop: false,
          autoplay: false,
          animationData: JSON.parse(text),
          rendererSettings: { filterSize: { x: '-100%', y: '-100%', width: '300%', height: '300%' } },
        });
        setTimeout(() => animation.goToAndStop(at[n]! - first, true), 50);
      });
    },
    [JSON.stringify(film), frames, ip] as const,
  );
  await page.waitForTimeout(400);
  const path = join(tmpdir(), `${name}.png`);
  await page.screenshot({ path, fullPage: true });
  await browser.close();
  console.log(path);
}

void preview();
