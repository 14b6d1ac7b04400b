import * as StoreReview from 'expo-store-review';
import { settle } from './settle';

/** Requests the store's own rating prompt. Returns whether that was possible, but not what the user did. */
export const appRating = {
  ask: () =>
    settle(async () => {
      if (!(await StoreReview.hasAction())) return false;
      await StoreReview.requestReview();
      return true;
    }, false),
};
