import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { request, type ReplyCallback } from './CoreService';
import { route } from './route';

type Accepted = ReplyCallback<{ success: boolean }>;

export const FeedbackService = {
  sendFeedback(userId: string, message: string, done: Accepted) {
    request.post(route('feedbacksPath'), { feedback: { sourceUser: userId, message } }, done);
  },

  reportContent(userId: string, report: FeedbackReport, done: Accepted) {
    request.post(route('contentReportPath'), { report: { author: userId, ...report } }, done);
  },

  appealSuspension(appeal: { message: string }, done: Accepted) {
    request.post(route('appealSuspensionPath'), { appeal }, done);
  },
};
