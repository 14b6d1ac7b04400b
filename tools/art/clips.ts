// Draws the backdrop clips: npx tsx tools/art/clips.ts (needs ffmpeg: apt-get install ffmpeg)
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { chance } from './draw/backdrop';
import { raster } from './draw/render';
import { glow, linear } from './draw/svg';
import type { Drawing } from './draw/svg';

const folder = join(__dirname, '../../src/movies');
const [width, height] = [180, 320];
const [seconds, rate] = [6, 24];

interface Clip {
  ground: string[];
  lights: string[];
  count: number;
  /** Minimum and maximum radius, relative to the height. */
  size: [number, number];
  strength: number;
}

const clips: Record<string, Clip> = {
  bookBG: {
    ground: ['#5a2346', '#a83a6b'],
    lights: ['#ff8fd0', '#ffb45c'],
    count: 5,
    size: [0.3, 0.55],
    strength: 0.6,
  },
  aural_rainbow: {
    ground: ['#2b1a5e', '#0090ae'],
    lights: ['#fe4bb6', '#ffa235', '#5ac3d2', '#9649cb'],
    count: 8,
    size: [0.25, 0.5],
    strength: 0.7,
  },
  dark_mist: {
    ground: ['#141418', '#2b2d3a'],
    lights: ['#5d6072', '#8e8e93'],
    count: 6,
    size: [0.3, 0.6],
    strength: 0.35,
  },
  pearlescent: {
    ground: ['#f0dfe8', '#d9e6f2'],
    lights: ['#ffffff', '#ffd9ec', '#d7f2f6', '#fff0d0'],
    count: 8,
    size: [0.3, 0.55],
    strength: 0.8,
  },
  radial_bokeh: {
    ground: ['#3a1c14', '#8a3a22'],
    lights: ['#ffb45c', '#ff8e1b', '#ff6f51'],
    count: 16,
    size: [0.07, 0.2],
    strength: 0.65,
  },
  greek_sky: {
    ground: ['#0f5f9e', '#7cc4e8'],
    lights: ['#ffffff', '#d7f2ff'],
    count: 7,
    size: [0.2, 0.5],
    strength: 0.5,
  },
};

/**
 * Returns a function that draws the clip's frame for a given moment, from 0 (start) to 1 (end). Each light follows a
 * small ellipse once, so that the clip loops without a jump.
 */
function film(name: string, { ground, lights, count, size, strength }: Clip) {
  const next = chance(name);
  const spots = Array.from({ length: count }, (_, i) => ({
    x: next() * width,
    y: next() * height,
    r: height * (size[0] + (size[1] - size[0]) * next()),
    dx: width * 0.3 * next(),
    dy: height * 0.16 * next(),
    start: next(),
    turn: next() > 0.5 ? 1 : -1,
    color: lights[i % lights.length] ?? '#fff',
  }));
  return (at: number): Drawing => {
    const circles = spots.map(({ x, y, r, dx, dy, start, turn, color }) => {
      const angle = 2 * Math.PI * (start + turn * at);
      return `<circle cx="${x + dx * Math.cos(angle)}" cy="${y + dy * Math.sin(angle)}" r="${r}" fill="${glow(color)}" opacity="${strength}"/>`;
    });
    return {
      width,
      height,
      body: `<rect width="${width}" height="${height}" fill="${linear(ground, 75)}"/>${circles.join('')}`,
    };
  };
}

async function main() {
  mkdirSync(folder, { recursive: true });
  for (const [name, clip] of Object.entries(clips)) {
    const draw = film(name, clip);
    // Small frames are enough for soft lights, and ffmpeg enlarges them. A little grain hides color banding.
    const input = ['-f', 'rawvideo', '-pix_fmt', 'rgba', '-s', `${width}x${height}`, '-r', `${rate}`, '-i', '-'];
    const output = [
      '-vf',
      'scale=540:960:flags=bicubic,noise=alls=2:allf=t',
      '-c:v',
      'libx264',
      '-preset',
      'slow',
      '-crf',
      '23',
      '-pix_fmt',
      'yuv420p',
      '-movflags',
      '+faststart',
      '-an',
    ];
    const ffmpeg = spawn('ffmpeg', ['-v', 'error', '-y', ...input, ...output, join(folder, `${name}.mp4`)], {
      stdio: ['pipe', 'inherit', 'inherit'],
    });
    for (let i = 0; i < seconds * rate; i++) {
      if (
        !ffmpeg.stdin.write(
          await raster(draw(i / (seconds * rate)), 1)
            .raw()
            .toBuffer(),
        )
      )
        await once(ffmpeg.stdin, 'drain');
    }
    ffmpeg.stdin.end();
    await once(ffmpeg, 'close');
  }
}

void main();
