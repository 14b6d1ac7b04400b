import { processState } from '@/session/processState';
import { session } from '@/session/session';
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

const initiated = inTurn(
  event(
    ({ sessionName }: Session) => `Initiated ${sessionName} Session`,
    ({ category }: Session) => category && { Category: categoryValue(category) },
    origin,
  ),
  ({ sessionName }: Session) => marketingEvents._lpTrackInitiatedSession(sessionName),
);
const ended = event(({ sessionName }: Session) => `Ended ${sessionName} Session`);

/** At a start the first tab, the app's session and the navigator each say that the same session begins. */
const TOGETHER_MS = 1000;
let last = { name: '', time: 0 };

/** When the user comes to a part of the app, and leaves it. */
export const sessionEvents = members({
  initiatedSession(about: Parameters<typeof initiated>[0]) {
    const [name, time] = [`${session.userId} ${about.sessionName}`, Date.now()];
    const isKnown = name === last.name && time - last.time < TOGETHER_MS;
    last = { name, time };
    if (!isKnown) initiated(about);
  },
  endedSession(about: Session) {
    last.name = '';
    ended(about);
  },
  /** How often the app was started on this device. */
  trackFeedSession() {
    facebookEvents._fbTrackFeedSession(processState.feedSessionNumber);
    marketingEvents._lpTrackFeedSession(processState.feedSessionNumber);
  },
});
