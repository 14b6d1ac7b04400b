import { getRandomCoinColor } from '@/core/getRandomCoinColor';
import { newId } from '../data/ids';
import type { UserRecord } from '../data/types';

/** An account as it begins. It has no `interestProfile` yet: by that the app knows that it has to be set up. */
export const newUser = (
  given: Partial<UserRecord> & Pick<UserRecord, 'firstName' | 'handle' | 'email'>,
): UserRecord => ({
  _id: newId(),
  lastName: '',
  createDate: new Date().toISOString(),
  emailOptIn: false,
  appSessionNumber: 1,
  defaultCoinColor: getRandomCoinColor(),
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
