import { marketingProfile } from '@/analytics/marketingProfile';
import { UserService } from '@/api/UserService';
import { phoneFields } from '@/features/people/components/personFacts';
import { choices } from '../choices';

/** Tells the service what the user has said of themselves. What it does not take is kept for another time. */
export function sendAbout() {
  const { birthYear, gender, phone = '', smsOptIn = true } = choices.about;
  const fields = { ...(birthYear && { birthYear }), ...(gender && { gender }), ...phoneFields(phone, smsOptIn) };
  return new Promise<void>((answered) => {
    if (!Object.keys(fields).length) return answered();
    UserService.updateUser(fields, (error, user) => {
      if (user) marketingProfile.setBrazeUser(user);
      if (!error) choices.setAbout({});
      answered();
    });
  });
}
