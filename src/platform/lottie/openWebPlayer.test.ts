/** @jest-environment jsdom */
import { startPicture } from '../startPicture';
import { fetchPlayer, openWebPlayer } from './openWebPlayer';
import type { LottieDocument } from './types';

/** A square in frames 10 to 19 whose opacity indicates the frame: 0.1 in the first, 0.19 in the last. */
const clock: LottieDocument = {
  v: '5.7.0',
  fr: 10,
  ip: 10,
  op: 20,
  w: 10,
  h: 10,
  nm: 'clock',
  ddd: 0,
  assets: [],
  layers: [
    {
      ty: 4,
      ind: 1,
      ip: 0,
      op: 30,
      st: 0,
      sr: 1,
      ks: {
        o: {
          a: 1,
          k: [
            { t: 0, s: [0], o: { x: [0], y: [0] }, i: { x: [1], y: [1] } },
            { t: 100, s: [100] },
          ],
        },
      },
      shapes: [{ ty: 'rc', d: 1, s: { a: 0, k: [5, 5] }, p: { a: 0, k: [5, 5] }, r: { a: 0, k: 0 } }],
    },
  ],
};

let container: HTMLElement;
let onFinish: jest.Mock;
let see: (isIntersecting: boolean) => void;
const frame = () => Math.round(Number(container.querySelector('svg > g > g')?.getAttribute('opacity')) * 100);
/** Lets the player run for a number of the document's frames. */
const wait = (frames: number) => jest.advanceTimersByTimeAsync(frames * 100 + 10);

beforeEach(async () => {
  startPicture.leave();
  jest.useFakeTimers();
  HTMLCanvasElement.prototype.getContext = (() => ({ fillRect() {} })) as never;
  globalThis.IntersectionObserver = class {
    constructor(report: (entries: object[]) => void) {
      see = (isIntersecting) => report([{ isIntersecting }]);
    }
    observe() {}
    disconnect() {}
  } as never;
  container = document.createElement('div');
  onFinish = jest.fn();
});

const open = async (options: { autoPlay?: boolean; loop?: boolean } = {}) => {
  const player = openWebPlayer(container, clock, { autoPlay: false, loop: false, onFinish, ...options });
  await wait(0);
  return player;
};

test('plays to the last frame, stays there, and plays again from the first', async () => {
  const player = await open({ autoPlay: true });
  await wait(20);
  expect([frame(), onFinish.mock.calls.length]).toEqual([19, 1]);
  player.play();
  expect(frame()).toBe(10);
  await wait(20);
  expect([frame(), onFinish.mock.calls.length]).toEqual([19, 2]);
  player.close();
});

test('shows the last frame for a range past the end, and the first frame after a reset', async () => {
  const player = await open();
  player.play(100, 100);
  expect(frame()).toBe(19);
  player.reset();
  expect(frame()).toBe(10);
  player.play(13, 16);
  await wait(10);
  expect(frame()).toBe(16);
  player.reset();
  expect(frame()).toBe(10);
  await wait(5);
  expect(frame()).toBe(10);
  player.close();
});

test('runs calls that were made before the player had loaded, in order', async () => {
  const player = openWebPlayer(container, clock, { autoPlay: false, loop: false, onFinish });
  player.reset();
  player.play(100, 100);
  await wait(1);
  expect(frame()).toBe(19);
  player.close();
});

test('doesn’t build the animation in the task that renders its page', async () => {
  await fetchPlayer();
  const player = openWebPlayer(container, clock, { autoPlay: false, loop: false, onFinish });
  for (let turn = 0; turn < 20; turn++) await Promise.resolve();
  expect(container.children).toHaveLength(0);
  await wait(0);
  expect(container.children).toHaveLength(1);
  player.close();
});

test('pauses while it is out of view, and stays paused after a reset', async () => {
  const player = await open({ autoPlay: true, loop: true });
  await wait(2);
  see(false);
  const resting = frame();
  await wait(3);
  expect(frame()).toBe(resting);
  see(true);
  await wait(2);
  expect(frame()).not.toBe(resting);
  see(false);
  player.reset();
  see(true);
  await wait(3);
  expect(frame()).toBe(10);
  player.close();
});

test('stops rendering once it is closed, even if it had not started yet', async () => {
  const player = await open({ autoPlay: true, loop: true });
  await wait(2);
  player.close();
  const last = frame();
  await wait(3);
  expect(frame()).toBe(last);

  container = document.createElement('div');
  openWebPlayer(container, clock, { autoPlay: true, loop: true, onFinish }).close();
  await wait(3);
  expect(container.children).toHaveLength(0);
});
