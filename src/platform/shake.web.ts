import { onInjected } from './probe';
import type { Shake } from './shake';

/** In browsers, only tests can simulate a shake. */
export const shake: Shake = { onShake: (listener) => onInjected('shake', listener) };
