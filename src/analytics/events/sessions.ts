import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { analyticsHooks } from '../analyticsHooks';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { origin } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

interface Session {
  /** The name of a tab or page. */
  sessionName: string;
  category?: string | readonly string[] | null;
}

const initiated = inSequence(
  event(
    ({ sessionName }: Session) => `Initiated ${sessionName} Session`,
    ({ category }: Session) => category && { Category: categoryValue(category) },
    origin,
  ),
  ({ sessionName }: Session) => marketingEvents._lpTrackInitiatedSession(sessionName),
);
const ended = event(({ sessionName }: Session) => `Ended ${sessionName} Session`);

/** Time within which a session is reported only once. At startup, several components report the same one. */
const SAME_SESSION_MS = 1000;
let last = { name: '', time: 0 };

/** Events about sessions, which are visits to a tab or page. */
export const sessionEvents = members({
  initiatedSession(about: Parameters<typeof initiated>[0]) {
    const [name, time] = [`${session.userId} ${about.sessionName}`, Date.now()];
    const isKnown = name === last.name && time - last.time < SAME_SESSION_MS;
    last = { name, time };
    if (isKnown) return;
    const { category, origin } = analyticsHooks.detailsOfSession(about.sessionName);
    initiated({ ...about, category: about.category ?? category, origin: about.origin ?? origin });
  },
  endedSession(about: Session) {
    last.name = '';
    ended(about);
  },
  /** Reports the number of app starts since the user signed in on this device. */
  trackFeedSession() {
    facebookEvents._fbTrackFeedSession(processState.feedSessionNumber);
    marketingEvents._lpTrackFeedSession(processState.feedSessionNumber);
  },
});
