import { useState } from 'react';
import { appRatingEvents } from '@/analytics/events/appRating';
import { FeedbackService } from '@/api/FeedbackService';
import { KVLogger } from '@/core/KVLogger';
import type { RouteParams } from '@/nav/params';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { cardReport, commentOf, messageOfReport } from './cardReport';

export function useFeedback(params: RouteParams['FeedbackModal'], close: () => void) {
  const { todayType, trackingParams } = params;
  const about = (params.item ?? params.discussion) as { _id?: string } | undefined;
  const { text, setText, discard } = useDraft(`feedback ${about?._id ?? ''}`);
  const [isSending, setSending] = useState(false);
  /** `early` is set when the user closes the form, so that a later response doesn't open the thank-you message. */
  const [left] = useState({ early: false });

  function send(isDeclined: boolean) {
    const report = cardReport(params, text);
    setSending(true);
    FeedbackService.sendFeedback(session.userId, report ? messageOfReport(report) : commentOf(text), ({ error }) => {
      // Don't show an error: users who declined to write don't know that anything was sent.
      if (error && isDeclined) return discard();
      if (error) {
        const message = 'There was an error sending your feedback. Please try again.';
        return KVLogger.errorAlert('Oops!', message, null, () => setSending(false));
      }
      discard();
      if (report && todayType) appRatingEvents.submittedTodayFeedback({ todayData: { ...report, todayType } });
      else appRatingEvents.submittedFeedback(trackingParams, text);
      if (!left.early) KVLogger.errorAlert('Thank you!', 'We really appreciate your feedback!', null, close);
    });
  }

  /**
   * Closes the form. If it is about a card, still sends the answer that the user selected before the form opened,
   * except for discussions.
   */
  function decline() {
    appRatingEvents.declinedFeedback(trackingParams);
    left.early = true;
    if (!isSending) {
      if (params.item) send(true);
      else discard();
    }
    close();
  }

  return { text, setText, isSending, canSend: !!text.trim(), send: () => send(false), decline };
}
