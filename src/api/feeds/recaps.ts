import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field } from '../answers';
import { request } from '../CoreService';
import { route } from '../route';

/** What a recap tells, by the names of its pages. */
type RecapData = Record<string, unknown>;

/** The look back at the user's year or month. Nothing is asked for, or answered, unless it is switched on. */
export const recaps = {
  getDataForYearInReview(enabled: boolean, done: Done<RecapData>) {
    if (enabled) recaps._getYearInReviewData((error, userData) => done(error, (!error && userData) || null));
  },

  /** The month of the whole community, and the user's own. */
  getDataForKorvantaReplay(enabled: boolean, done: Done<{ korvantaData: RecapData; userData: RecapData }>) {
    if (!enabled) return;
    recaps._getKorvantaReplayData((error, korvantaData) => {
      if (error || !korvantaData) return done(error, null);
      recaps._getKorvantaReplayUserData((failure, userData) =>
        done(failure, !failure && userData ? { korvantaData, userData } : null),
      );
    });
  },

  _getYearInReviewData(done: Done<RecapData>) {
    request.get(route('yearInReview', { userId: session.userId }), field('userData', done));
  },

  _getKorvantaReplayData(done: Done<RecapData>) {
    request.get(route('korvantaReplay'), field('korvantaData', done));
  },

  _getKorvantaReplayUserData(done: Done<RecapData>) {
    request.get(route('korvantaReplayUser', { userId: session.userId }), field('userData', done));
  },
};
