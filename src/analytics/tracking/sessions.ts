/*
 * Reports the start and end of the user's visits to parts of the app, and the number of the feed
 * session. Starts go to marketing and `track`, ends to `track` alone. The feed number is only read
 * from `running`, so it has to be brought up to date before `trackFeedSession` is called.
 */
import { track } from '@/core/analytics';
import { appEvents, marketing } from '@/platform/analytics';
import { running } from '@/session/process';
import { categoryValue } from '../groups/categoryValue';
import { originProps, type TrackingOrigin } from '../groups/originProps';

interface Session {
  sessionName: string;
  category?: string | readonly string[] | null;
  origin?: TrackingOrigin;
}

/** Reports when the user comes to a part of the app and leaves it. */
export const sessions = {
  initiatedSession({ sessionName, category, origin }: Session) {
    // The two services get different spellings: "Feed" gives "Initiated feed session" here and
    // "Initiated Feed Session" below.
    marketing.event(`Initiated ${sessionName.toLowerCase()} session`);
    track(`Initiated ${sessionName} Session`, {
      ...originProps(origin),
      ...(category && { Category: categoryValue(category) }),
    });
  },

  endedSession({ sessionName }: Session) {
    track(`Ended ${sessionName} Session`);
  },

  trackFeedSession() {
    appEvents.event('Feed Session Number', { 'Session Number': running.feedSessionNumber });
    marketing.attribute('postFeedSessionNumber', running.feedSessionNumber);
  },
};
