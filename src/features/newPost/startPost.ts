import { discussionEvents } from '@/analytics/events/discussions';
import { screens } from '@/nav/screens';

const from = { origin: 'Action Button', source: 'Header' };

export const startPost = {
  ask() {
    discussionEvents.startedAskPost(from);
    screens.startCreateAsk({ location: 'New Post' });
  },
  list() {
    discussionEvents.startedListPost(from);
    screens.startCreateList({ origin: 'Action Button' });
  },
};
