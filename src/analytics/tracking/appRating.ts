import { track } from '@/core/analytics';
import { running } from '@/session/process';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Cause {
  /** What made the app ask. */
  criteria?: string;
}

/** A report on a card: what it was about, and what the user says. */
export interface CardReport {
  Category?: string;
  Title?: string;
  reasonText?: string;
  reasonType?: string;
  response?: string;
  comment?: string;
  todayType?: string;
}

const BLM = 'BLM List';

const send = (event: string, own: object = {}) => track(event, { ...ownProps(), ...own });
const trigger = (cause?: Cause) => (cause?.criteria ? { Trigger: cause.criteria } : {});
const caused = (event: string) => (cause?: Cause) => send(event, trigger(cause));
const rated = (event: string) => (cause?: Cause) =>
  send(
    event,
    cause?.criteria
      ? { Trigger: cause.criteria, Age: running.accountAge, Sessions: running.feedSessionNumber }
      : undefined,
  );

/** What users think of the app itself. */
export const appRatingEvents = neverThrowing({
  showedLoveKorvantaPopup: caused('Love Korvanta popup shown'),
  selectedLoveOnKorvantaPopup: caused('Love Korvanta pop up - selected Yes'),
  selectedNoLoveOnKorvantaPopup: caused('Love Korvanta pop up - selected No'),
  successfulAppRating: rated('App rating successful'),
  unsuccessfulAppRating: rated('App rating not successful'),

  submittedFeedback: (cause: Cause | undefined, text: string) =>
    send('Feedback Submitted', { Comment: text, ...trigger(cause) }),
  declinedFeedback: caused('Declined Feedback'),
  submittedTodayFeedback({ todayData: report }: { todayData: CardReport }) {
    const isBlm = report.reasonType === 'blmList';
    send('Today Feedback', {
      Category: report.Category,
      Title: report.Title,
      Type: isBlm ? BLM : report.todayType,
      'Rich Why': report.reasonText,
      'Rich Why Type': isBlm ? BLM : report.reasonType,
      'Feedback Type': report.response,
      Comment: report.comment,
    });
  },
});
