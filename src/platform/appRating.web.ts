import { probe, record } from './probe';

export const appRating = {
  async ask() {
    record('appRating', 'ask');
    return probe.answers.appRating === true; // Browsers have no app store, so only tests set this.
  },
};
