import { running } from '@/session/process';
import { clubEvents } from './clubs/clubEvents';
import { clubPosts } from './clubs/clubPosts';
import { eventRoom } from './clubs/eventRoom';
import { membership } from './clubs/membership';

/** Everything that the server does with groups of users, which it calls clubs, and with their live events. */
export const ClubsService = {
  ...membership,
  ...clubPosts,
  ...clubEvents,
  ...eventRoom,
  get isNewInstall() {
    return running.isNewInstall;
  },
};
