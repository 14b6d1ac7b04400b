import { useEffect, useRef, useState } from 'react';
import { FeedbackService } from '@/api/FeedbackService';
import { track } from '@/core/analytics';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ReportRequest } from '@/core/events';
import { messageOf } from '@/core/messageOf';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { thankAndOfferBlock } from './blockUser';
import { MessagePage } from './MessagePage';
import { reporter } from './reporter';

/** The form for reporting content and people. Mounted once, on top of all screens. */
export function ReportContentModal() {
  const [asked, setAsked] = useState<{ report: ReportRequest } | null>(null);
  const closed = useRef<typeof asked>(null);
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, EVENTS.SHOW_REPORT_CONTENT_MODAL, ([report = {}]) => setAsked({ report })),
      EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => setAsked(null)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  if (!asked) return null;

  const close = (blocked: boolean) => {
    if (blocked) EventEmitterManager.emit(null, EVENTS.WELCOME_COMPLETE);
    // If the user closed the form before the response arrived, the thank-you message calls this a second time.
    if (closed.current === asked) return;
    closed.current = asked;
    setAsked((shown) => (shown === asked ? null : shown));
    asked.report.callback?.();
  };
  return <ReportForm report={asked.report} onClose={close} />;
}

/** Returns the id of the reported content or, for a profile, of the reported user. */
const subjectOf = (report: ReportRequest) =>
  report.reportedComment ??
  report.reportedItem ??
  report.reportedList ??
  report.reportedAsk ??
  report.reportedDiscussion ??
  report.reportedPost ??
  report.reportedUser;

function ReportForm({ report, onClose }: { report: ReportRequest; onClose: (blocked: boolean) => void }) {
  const { text: content, setText: setContent, discard } = useDraft(`report ${subjectOf(report)}`);
  const [isSending, setSending] = useState(false);

  const send = () => {
    const { callback: _, ...record } = report;
    setSending(true);
    FeedbackService.reportContent(session.userId, { ...record, subject: content }, ({ error }) => {
      setSending(false);
      if (error)
        return overlays.simpleAlert('Oops!', messageOf(error, 'Your report could not be sent. Please try again.'));
      discard(content);
      track('Inappropriate Content Reported', { reportItem: record, content, Reporter: reporter() });
      thankAndOfferBlock({ userId: report.reportedUser, onDone: onClose });
    });
  };

  return (
    <MessagePage
      title="Report Content"
      closeText="Cancel"
      onClose={() => onClose(false)}
      label="DETAILS (OPTIONAL)"
      input={{
        placeholder: 'Why is this content/account inappropriate?',
        value: content,
        onChangeText: setContent,
      }}
      sendText="Report"
      isSending={isSending}
      onSend={send}
    >
      {
        'You are reporting this content/account as inappropriate. Help us understand the problem. Please describe the issue below. '
      }
    </MessagePage>
  );
}
