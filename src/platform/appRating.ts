import * as StoreReview from 'expo-store-review';
import { settle } from './settle';

/** Android responds only after the user has closed the prompt. */
const PROMPT_TIMEOUT_MS = 10 * 60_000;

/** Requests the store's own rating prompt. Returns whether that was possible, but not what the user did. */
export const appRating = {
  ask: () =>
    settle(
      async () => {
        if (!(await StoreReview.hasAction())) return false;
        await StoreReview.requestReview();
        return true;
      },
      false,
      PROMPT_TIMEOUT_MS,
    ),
};
