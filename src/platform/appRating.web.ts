import { probe, record } from './probe';

export const appRating = {
  async ask() {
    record('appRating', 'ask');
    return probe.answers.appRating === true; // Browsers have no store.
  },
};
