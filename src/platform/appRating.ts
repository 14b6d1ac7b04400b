import * as StoreReview from 'expo-store-review';
import { settle } from './settle';

/** The store's own rating prompt. Returns whether it could be requested. The store doesn't return the rating. */
export const appRating = {
  ask: () =>
    settle(async () => {
      if (!(await StoreReview.hasAction())) return false;
      await StoreReview.requestReview();
      return true;
    }, false),
};
