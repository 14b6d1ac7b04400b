import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { CoreService, type Answer } from './CoreService';
import { route } from './route';

type Accepted = Answer<{ success: boolean }>;

/** Takes what users have to say: feedback, reports of content, and appeals against a suspension. */
class Feedback extends CoreService {
  sendFeedback(userId: string, message: string, done: Accepted) {
    this.post(route('feedbacksPath'), { feedback: { sourceUser: userId, message } }, done);
  }

  reportContent(userId: string, report: FeedbackReport, done: Accepted) {
    this.post(route('contentReportPath'), { report: { author: userId, ...report } }, done);
  }

  appealSuspension(appeal: { message: string }, done: Accepted) {
    this.post(route('appealSuspensionPath'), { appeal }, done);
  }
}

export const FeedbackService = new Feedback();
