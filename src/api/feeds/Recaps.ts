import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field } from '../answers';
import { route } from '../route';
import { Bands } from './Bands';

/** What a recap tells, by the names of its pages. */
type RecapData = Record<string, unknown>;

/** The look back at the user's year or month. Nothing is asked for, or answered, unless it is switched on. */
export class Recaps extends Bands {
  getDataForYearInReview(enabled: boolean, done: Done<RecapData>) {
    if (enabled) this._getYearInReviewData((error, userData) => done(error, (!error && userData) || null));
  }

  /** The month of the whole community, and the user's own. */
  getDataForKorvantaReplay(enabled: boolean, done: Done<{ korvantaData: RecapData; userData: RecapData }>) {
    if (!enabled) return;
    this._getKorvantaReplayData((error, korvantaData) => {
      if (error || !korvantaData) return done(error, null);
      this._getKorvantaReplayUserData((failure, userData) =>
        done(failure, !failure && userData ? { korvantaData, userData } : null),
      );
    });
  }

  _getYearInReviewData(done: Done<RecapData>) {
    this.get(route('yearInReview', { userId: session.userId }), field('userData', done));
  }

  _getKorvantaReplayData(done: Done<RecapData>) {
    this.get(route('korvantaReplay'), field('korvantaData', done));
  }

  _getKorvantaReplayUserData(done: Done<RecapData>) {
    this.get(route('korvantaReplayUser', { userId: session.userId }), field('userData', done));
  }
}
