import type { Item } from '@/core/types';
import { event, members } from '../event';
import { user } from '../parts';

type Filmed = Pick<Item, '_id' | 'title'> & { kvTrailerUrl?: string | null };

const report = (name: string, { _id, title, kvTrailerUrl }: Filmed, own: object = {}) =>
  event(`Report Video - ${name}`, user, { _id, title, trailerUrl: kvTrailerUrl }, own)();

export const ReportVideoTracking = members({
  didShowReportModal: (item: Filmed) => report('Modal Presented', item),
  didCancelIssueSubmission: (item: Filmed) => report('Submission Canceled', item),
  didSubmitIssue: (issue: string, item: Filmed) => report('Issue Submitted', item, { Issue: issue }),
});
