import { running } from '@/session/process';
import { event, inTurn, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { origin } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

interface Session {
  /** The name of a tab or page. */
  sessionName: string;
  category?: string | readonly string[] | null;
}

/** When the user comes to a part of the app, and leaves it. */
export const sessionEvents = members({
  initiatedSession: inTurn(
    event(
      ({ sessionName }: Session) => `Initiated ${sessionName} Session`,
      ({ category }: Session) => category && { Category: categoryValue(category) },
      origin,
    ),
    ({ sessionName }: Session) => marketingEvents._lpTrackInitiatedSession(sessionName),
  ),
  endedSession: event(({ sessionName }: Session) => `Ended ${sessionName} Session`),
  /** How often the app was started on this device. */
  trackFeedSession() {
    facebookEvents._fbTrackFeedSession(running.feedSessionNumber);
    marketingEvents._lpTrackFeedSession(running.feedSessionNumber);
  },
});
