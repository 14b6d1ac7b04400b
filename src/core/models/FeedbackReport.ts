import type { User } from '../types';
import { copyPresent } from './copyPresent';

export interface ReportSource {
  user?: User | null;
  reportedItem?: string;
  reportedList?: string;
  /** Such as "item", "list" or "comment". */
  reportType?: string;
  /** The reported record as JSON. */
  originalContent?: string;
  reportedCategory?: string;
  reportedPost?: string;
  reportedAsk?: string;
  reportedDiscussion?: string;
}

/** What the user reports, mutes or hides. */
export class FeedbackReport {
  user?: User;
  reportedUser?: string;
  reportedItem?: string;
  reportedList?: string;
  reportType?: string;
  originalContent?: string;
  reportedCategory?: string;
  reportedPost?: string;
  reportedAsk?: string;
  reportedDiscussion?: string;
  /** The user's explanation. */
  subject?: string;

  constructor(source: ReportSource) {
    const { user } = source;
    Object.assign(
      this,
      user && { user, reportedUser: user._id },
      copyPresent(source, [
        'reportedItem',
        'reportedList',
        'reportType',
        'originalContent',
        'reportedCategory',
        'reportedPost',
        'reportedAsk',
        'reportedDiscussion',
      ]),
    );
  }
}
