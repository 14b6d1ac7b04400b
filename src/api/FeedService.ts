import { TodayRails } from './feeds/TodayRails';

/** Everything that the server puts together for the user to look through. */
export const FeedService = new TodayRails();
