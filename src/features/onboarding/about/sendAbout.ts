import { marketingProfile } from '@/analytics/marketingProfile';
import { UserService } from '@/api/UserService';
import { phoneFields } from '@/features/people/components/personFacts';
import { choices } from '../choices';

/** Sends the user's optional answers. Keeps them after a failure, so that a later step can retry. */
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
