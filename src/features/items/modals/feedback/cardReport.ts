import type { CardReport } from '@/analytics/events/appRating';
import { Device } from '@/core/Device';
import type { RouteParams } from '@/nav/params';

type Params = RouteParams['FeedbackModal'];

/** What a card may be about: an item, an ask, a list or a discussion. */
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

/** The user's words; on Android they say where they come from. */
export const commentOf = (typed: string) => (Device.isAndroid() ? `${typed} - from Android device` : typed);

/** What a card's feedback is about, and what was said. Feedback on the app itself has no such report. */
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

/** The message as the service's staff reads it: a line for each field. */
export const messageOfReport = (report: CardReport) =>
  Object.entries(report)
    .map(([name, value]) => `${name}:${value}`)
    .join('\n');
