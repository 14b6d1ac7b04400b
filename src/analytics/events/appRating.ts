import { processState } from '@/session/processState';
import { event, members } from '../event';
import { user } from '../parts';

interface Cause {
  /** The criterion that triggered the prompt, such as "savedCount". */
  criteria?: string;
}

/** The user's feedback about a card on the Today tab. */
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

const trigger = ({ criteria }: Cause) => criteria && { Trigger: criteria };
const habits = ({ criteria }: Cause) =>
  criteria && { Age: processState.accountAge, Sessions: processState.feedSessionNumber };

export const appRatingEvents = members({
  showedLoveKorvantaPopup: event('Love Korvanta popup shown', user, trigger),
  selectedLoveOnKorvantaPopup: event('Love Korvanta pop up - selected Yes', user, trigger),
  selectedNoLoveOnKorvantaPopup: event('Love Korvanta pop up - selected No', user, trigger),
  successfulAppRating: event('App rating successful', user, trigger, habits),
  unsuccessfulAppRating: event('App rating not successful', user, trigger, habits),

  submittedFeedback: (cause: Cause | null | undefined, text: string) =>
    event('Feedback Submitted', user, { Comment: text }, trigger)(cause),
  declinedFeedback: event('Declined Feedback', user, trigger),
  submittedTodayFeedback: event('Today Feedback', user, ({ todayData: report }: { todayData?: CardReport | null }) => {
    const isBlm = report?.reasonType === 'blmList';
    return (
      report && {
        Category: report.Category,
        Title: report.Title,
        Type: isBlm ? BLM : report.todayType,
        'Rich Why': report.reasonText,
        'Rich Why Type': isBlm ? BLM : report.reasonType,
        'Feedback Type': report.response,
        Comment: report.comment,
      }
    );
  }),
});
