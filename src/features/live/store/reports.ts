import { liveEvents } from '@/analytics/events/liveEvents';
import type { LiveEventStore } from '../LiveEventStore';

/** Reports something that happens in the held event, under a name of its own. */
export function report({ clubEvent, club }: Pick<LiveEventStore, 'clubEvent' | 'club'>, eventName: string, more = {}) {
  const origin = `Group Event Details | ${clubEvent?.name ?? ''}`;
  liveEvents.logClubEvent({ eventName, clubEvent, club, origin, ...more });
}
