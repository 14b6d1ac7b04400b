import { ActionType } from '@/core/constants/feedback';
import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { idOf } from '@/core/refs';
import type { User } from '@/core/types';
import { checks } from '@/session/checks';

type Person = User | string | null;

/** A feed row: the record it shows, and the user who liked or shared it. */
export interface Content {
  record?: object | null;
  by?: Person;
}

interface Rec {
  _id?: string;
  owner?: Person;
  sourceUser?: Person;
  category?: string;
  /** Some discussion cards contain a string instead of an array. */
  categories?: string[] | string;
  itemInfo?: { categories?: string[] } | null;
}

/** Whether the user's feedback, such as muting a user or category, hides a feed row. */
export function isHidden(report: FeedbackReport, actionType: string, { record, by }: Content) {
  const { _id, owner, sourceUser, category, categories, itemInfo } = (record ?? {}) as Rec;
  const { reportedUser, reportedCategory } = report;
  const isTheirs = !!reportedUser && [by, owner, sourceUser].some((person) => idOf(person) === reportedUser);
  const about = [categories ?? []].flat()[0] ?? itemInfo?.categories?.[0] ?? category;
  const isAbout = !!about && checks.getProperCategory(about) === reportedCategory;
  if (actionType === ActionType.HIDE_POST) return !!_id && _id === (report.reportedItem ?? report.reportedList);
  if (actionType === ActionType.MUTE_USER) return isTheirs;
  return isAbout && (isTheirs || actionType === ActionType.MUTE_CATEGORY);
}
