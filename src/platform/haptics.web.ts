import type { Haptics } from './haptics';
import { record } from './probe';

export const haptics: Haptics = { impact: (strength) => record('haptics', 'impact', strength) };
