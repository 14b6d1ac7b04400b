import { onInjected } from './probe';
import type { Shake } from './shake';

/** Nobody shakes a desk; tests inject it. */
export const shake: Shake = { onShake: (listener) => onInjected('shake', listener) };
