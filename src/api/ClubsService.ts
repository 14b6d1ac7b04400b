import { EventRoom } from './clubs/EventRoom';

/** Everything that the server does with groups of users, which it calls clubs, and with their live events. */
export const ClubsService = new EventRoom();
