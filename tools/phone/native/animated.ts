import { config, nothing } from './host';
import { after } from './timers';

interface Animation {
  frames?: number[];
  toValue?: number;
}

const FRAME_MS = 16;
const SPRING_MS = 300;
const values = new Map<number, number>();

const own: Record<string, unknown> = {
  /** Waits as long as the animation would take, then jumps to its final value. */
  startAnimatingNode(_id: number, node: number, { frames, toValue = 0 }: Animation, done: (end: object) => void) {
    after(frames ? frames.length * FRAME_MS : SPRING_MS, () => {
      values.set(node, toValue);
      done({ finished: true, value: toValue, offset: 0 });
    });
  },
  /** Answers after several frames, as on Android. */
  getValue(node: number, done: (value: number) => void) {
    const value = values.get(node) ?? 0;
    after(3 * FRAME_MS, () => done(value));
  },
};

export const animated = Object.fromEntries(
  [...(config.natives.specs.NativeAnimatedModule ?? []), 'addListener', 'removeListeners'].map((method) => [
    method,
    own[method] ?? nothing,
  ]),
);
