import type { Done } from '@/core/types';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request } from '../CoreService';
import { route } from '../route';
import type { CommunityRecap, OwnRecap } from '../routes/feed';

/** The yearly and monthly recaps. The functions do nothing unless `enabled` is true. */
export const recaps = {
  getDataForYearInReview(enabled: boolean, done: Done<OwnRecap>) {
    if (enabled) recaps._getYearInReviewData((error, userData) => done(error, (!error && userData) || null));
  },

  getDataForKorvantaReplay(enabled: boolean, done: Done<{ korvantaData: CommunityRecap; userData: OwnRecap }>) {
    if (!enabled) return;
    recaps._getKorvantaReplayData((error, korvantaData) => {
      if (error || !korvantaData) return done(error, null);
      recaps._getKorvantaReplayUserData((failure, userData) =>
        done(failure, !failure && userData ? { korvantaData, userData } : null),
      );
    });
  },

  _getYearInReviewData(done: Done<OwnRecap>) {
    request.get(route('yearInReview', { userId: session.userId }), field('userData', done));
  },

  _getKorvantaReplayData(done: Done<CommunityRecap>) {
    request.get(route('korvantaReplay'), field('korvantaData', done));
  },

  _getKorvantaReplayUserData(done: Done<OwnRecap>) {
    request.get(route('korvantaReplayUser', { userId: session.userId }), field('userData', done));
  },
};
