import { processState } from '@/session/processState';
import { clubEvents } from './clubs/clubEvents';
import { clubPosts } from './clubs/clubPosts';
import { eventRoom } from './clubs/eventRoom';
import { membership } from './clubs/membership';

/** Groups and their live events. The server calls groups "clubs". */
export const ClubsService = {
  ...membership,
  ...clubPosts,
  ...clubEvents,
  ...eventRoom,
  get isNewInstall() {
    return processState.isNewInstall;
  },
};
