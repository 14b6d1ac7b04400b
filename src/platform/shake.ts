import { Accelerometer } from 'expo-sensors';

export interface Shake {
  onShake(listener: () => void): () => void;
}

/** In g. A phone at rest measures 1. */
const MIN_FORCE = 2.2;
const MIN_INTERVAL_MS = 1000;

export const shake: Shake = {
  onShake(listener) {
    let last = -Infinity;
    Accelerometer.setUpdateInterval(100);
    const subscription = Accelerometer.addListener(({ x, y, z }) => {
      const now = performance.now();
      if (Math.hypot(x, y, z) < MIN_FORCE || now - last < MIN_INTERVAL_MS) return;
      last = now;
      listener();
    });
    return () => subscription.remove();
  },
};
