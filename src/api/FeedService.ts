import { Recaps } from './feeds/Recaps';

/** Everything that the server puts together for the user to look through. */
export const FeedService = new Recaps();
