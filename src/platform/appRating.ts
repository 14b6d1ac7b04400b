import * as StoreReview from 'expo-store-review';
import { settle } from './settle';

/** The store's own question for a rating. Tells whether it could be asked; the store keeps the answer to itself. */
export const appRating = {
  ask: () =>
    settle(async () => {
      if (!(await StoreReview.hasAction())) return false;
      await StoreReview.requestReview();
      return true;
    }, false),
};
