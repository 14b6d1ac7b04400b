import type { CardReport } from '@/analytics/events/appRating';
import { Device } from '@/core/Device';
import type { RouteParams } from '@/nav/params';

type Params = RouteParams['FeedbackModal'];

export interface Subject {
  categories?: string[];
  title?: string;
  text?: string;
  askText?: string;
  image?: string;
  reasonText?: string;
  reasonType?: string;
  items?: { image?: string }[];
}

/** Returns the user's text. On Android, appends a note that names the platform. */
export const commentOf = (typed: string) => (Device.isAndroid() ? `${typed} - from Android device` : typed);

/** Returns the report on a card, or null if the feedback is about the app itself. */
export function cardReport({ item, discussion, response = 'Unknown' }: Params, typed: string): CardReport | null {
  const subject = (item ?? discussion) as Subject | undefined;
  if (!subject) return null;
  return {
    Category: subject.categories?.[0] ?? '',
    Title: (item ? subject.title : subject.text) ?? '',
    reasonText: subject.reasonText ?? '',
    reasonType: subject.reasonType ?? '',
    response,
    comment: commentOf(typed),
  };
}

/** Formats the report for the support team, with one field per line. */
export const messageOfReport = (report: CardReport) =>
  Object.entries(report)
    .map(([name, value]) => `${name}:${value}`)
    .join('\n');
