import { session } from '@/core/session';

/** Films and shows are one category on Today. */
const todayCategory = (interest: string) => (['Movies', 'Shows'].includes(interest) ? 'Screenplay' : interest);

/** Which categories of the Today tab the user has unlocked. */
export const TodayManager = {
  interests: new Set<string>(),

  setupWithInterestCheck() {
    TodayManager.interests = new Set(Object.keys(session.user.interestProfile ?? {}).map(todayCategory));
  },

  reset() {
    TodayManager.interests.clear();
  },
};
