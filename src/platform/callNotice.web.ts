import type { CallNotice } from './callNotice';
import { record } from './probe';

export const callNotice: CallNotice = {
  start: async (words) => record('callNotice', 'start', words),
  stop: async () => record('callNotice', 'stop'),
};
