import * as StoreReview from 'expo-store-review';
import { appRating } from './appRating';

test('waits for users who take their time to rate the app', async () => {
  jest.useFakeTimers();
  jest.spyOn(StoreReview, 'hasAction').mockResolvedValue(true);
  jest.spyOn(StoreReview, 'requestReview').mockImplementation(() => new Promise((done) => setTimeout(done, 60_000)));
  const asked = appRating.ask();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await asked).toBe(true);
  jest.useRealTimers();
});
