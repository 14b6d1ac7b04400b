import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { processState } from './processState';
import { session } from './session';

dayjs.extend(utc);

type Person = string | { _id?: string; id?: string } | null | undefined;

const idOf = (person: Person) => (typeof person === 'string' ? person : (person?._id ?? person?.id));
const isOwner = (userId?: string | null) => userId === session.userId;

export const ownership = {
  isOwner,
  isItemOwner: (item: { sourceUser?: Person; owner?: Person }) => isOwner(idOf(item.sourceUser) ?? idOf(item.owner)),
  isCommentOwner: (comment: { commentSourceUser?: Person }) => isOwner(idOf(comment.commentSourceUser)),

  getUnlockedCategories(): string[] {
    const names = Object.keys(session.user.interestProfile ?? {});
    return Array.from(new Set(names.map((name) => (name === 'Movies' || name === 'Shows' ? 'TV & Movies' : name))));
  },

  getOnboardingCategory: () => ownership.getUnlockedCategories()[0],

  /** Stores the account's age in calendar days, in the device's time zone. */
  setGlobalAccountAge() {
    const { createDate } = session.user;
    if (!createDate) return;
    const days = dayjs().diff(dayjs.utc(createDate).local().startOf('day'), 'day');
    if (days >= 0) processState.accountAge = days;
  },
};
