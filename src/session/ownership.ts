import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { running } from './process';
import { session } from './session';

dayjs.extend(utc);

type Person = string | { _id?: string; id?: string } | null | undefined;

const idOf = (person: Person) => (typeof person === 'string' ? person : (person?._id ?? person?.id));
const isOwner = (userId?: string | null) => userId === session.userId;

/** Questions about the signed-in user that need no request. */
export const ownership = {
  isOwner,
  isItemOwner: (item: { sourceUser?: Person; owner?: Person }) => isOwner(idOf(item.sourceUser) ?? idOf(item.owner)),
  isCommentOwner: (comment: { commentSourceUser?: Person }) => isOwner(idOf(comment.commentSourceUser)),

  /** Films and shows are one category to the user. */
  getUnlockedCategories(): string[] {
    const names = Object.keys(session.user.interestProfile ?? {});
    return Array.from(new Set(names.map((name) => (name === 'Movies' || name === 'Shows' ? 'TV & Movies' : name))));
  },

  getOnboardingCategory: () => ownership.getUnlockedCategories()[0],

  /** Counts the days since the one on which the account was made, by the device's calendar. */
  setGlobalAccountAge() {
    const { createDate } = session.user;
    if (!createDate) return;
    const days = dayjs().diff(dayjs.utc(createDate).local().startOf('day'), 'day');
    if (days >= 0) running.accountAge = days;
  },
};
