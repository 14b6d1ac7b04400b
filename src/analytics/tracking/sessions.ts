import { track } from '@/core/analytics';
import { running } from '@/core/process';
import { appEvents, marketing } from '@/platform/analytics';

interface Session {
  sessionName: string;
  category?: string | null;
}

/** Reports when the user comes to a part of the app and leaves it. */
export const sessions = {
  initiatedSession({ sessionName, category }: Session) {
    marketing.event(`Initiated ${sessionName.toLowerCase()} session`);
    track(`Initiated ${sessionName} Session`, category ? { Category: category } : {});
  },

  endedSession({ sessionName }: Session) {
    track(`Ended ${sessionName} Session`);
  },

  trackFeedSession() {
    appEvents.event('Feed Session Number', { 'Session Number': running.feedSessionNumber });
    marketing.attribute('postFeedSessionNumber', running.feedSessionNumber);
  },
};
