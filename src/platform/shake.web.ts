import { onInjected } from './probe';
import type { Shake } from './shake';

/** Only tests can simulate it in browsers. */
export const shake: Shake = { onShake: (listener) => onInjected('shake', listener) };
