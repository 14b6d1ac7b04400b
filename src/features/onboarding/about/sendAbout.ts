import { marketingProfile } from '@/analytics/marketingProfile';
import { UserService } from '@/api/UserService';
import { getFirstName, getLastName } from '@/core/personNames';
import { phoneFields } from '@/features/people/components/personFacts';
import { choices } from '../choices';

/** Sends the user's optional answers. Keeps them after a failure, so that a later step can retry. */
export function sendAbout() {
  const { name, birthYear, gender, phone = '', smsOptIn = true } = choices.about;
  const names = name?.trim() && { firstName: getFirstName(name), lastName: getLastName(name) };
  const fields = {
    ...names,
    ...(birthYear && { birthYear }),
    ...(gender && { gender }),
    ...phoneFields(phone, smsOptIn),
  };
  return new Promise<void>((answered) => {
    if (!Object.keys(fields).length) return answered();
    UserService.updateUser(fields, (error, user) => {
      if (user) marketingProfile.setBrazeUser(user);
      if (!error) choices.setAbout({});
      answered();
    });
  });
}
