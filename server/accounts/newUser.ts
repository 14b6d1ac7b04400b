import { KINDS } from '@/core/constants/kinds';
import { newId, pick } from '../data/ids';
import type { UserRecord } from '../data/types';

const COLORS = KINDS.DEFAULT_USER_COIN_COLORS;

/** Returns the record of a new account. Without an `interestProfile`, the app starts onboarding. */
export const newUser = (
  given: Partial<UserRecord> & Pick<UserRecord, 'firstName' | 'handle' | 'email'>,
): UserRecord => ({
  _id: newId(),
  lastName: '',
  createDate: new Date().toISOString(),
  emailOptIn: false,
  appSessionNumber: 1,
  defaultCoinColor: COLORS[pick(given.email, COLORS.length)],
  following: [],
  followers: [],
  followRequestsSent: [],
  followRequestsReceived: [],
  blockedUsers: [],
  clubs: [],
  notificationCounter: 0,
  messageCounter: 0,
  settings: [],
  todaySettings: { showQuiz: true, excludedStreamingServices: [] },
  isPrivate: false,
  ...given,
});
