// contact sheets: npx tsx sheet.ts OUT cellW cellH cols bg word...
import { readFileSync } from 'node:fs';
import sharp from 'sharp';
import { pictures } from '/work/main/tools/art/pictures';
import { raster } from '/work/main/tools/art/draw/render';
async function main() {
  const [out, cw, ch, cols, part, filter] = process.argv.slice(2) as string[];
  const [W, H, C] = [Number(cw), Number(ch), Number(cols)];
  const rows = part.split(',').flatMap((p) => (pictures as any)[p]).filter(([n, f]: any) => !filter || new RegExp(filter).test(n + ' ' + f));
  const R = Math.ceil(rows.length / C);
  for (const [mode, bg, fg] of [['light', '#ffffff', '#888'], ['dark', '#1c1c1e', '#999']] as const) {
    if (process.env.MODE && process.env.MODE !== mode) continue;
    const parts: any[] = [];
    for (let i = 0; i < rows.length; i++) {
      const [name, , d] = rows[i];
      const x = (i % C) * W, y = Math.floor(i / C) * H;
      const s = Number(process.env.ZOOM ?? 2);
      let img = raster(d, s);
      const buf = await img.png().toBuffer();
      const m = await sharp(buf).metadata();
      const fit = await sharp(buf).resize({ width: Math.min(m.width!, W - 8), height: Math.min(m.height!, H - 20), fit: 'inside' }).png().toBuffer({ resolveWithObject: true });
      let ib = fit.data;
      if (mode === 'dark' && process.env.TINT) ib = await sharp(ib).negate({ alpha: false }).toBuffer();
      parts.push({ input: ib, left: x + Math.floor((W - fit.info.width) / 2), top: y + Math.floor((H - 16 - fit.info.height) / 2) });
      parts.push({ input: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${W}" height="14"><text x="${W / 2}" y="10" font-size="9" font-family="DejaVu Sans" text-anchor="middle" fill="${fg}">${name}</text></svg>`), left: x, top: y + H - 15 });
    }
    await sharp({ create: { width: W * C, height: H * R, channels: 3, background: bg } }).composite(parts).png().toFile(`/tmp/art/${out}-${mode}.png`);
  }
}
void main();
