import { posts } from '@/analytics/tracking/posts';
import { screens } from '@/nav/screens';

const from = { origin: 'Action Button', source: 'Header' };

/** What the new-post button offers. Each first asks what it is to be about. */
export const startPost = {
  ask() {
    posts.startedAskPost(from);
    screens.startCreateAsk({ location: 'New Post' });
  },
  list() {
    posts.startedListPost(from);
    screens.startCreateList({ origin: 'Action Button' });
  },
};
