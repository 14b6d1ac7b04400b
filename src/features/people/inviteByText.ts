import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { nameOf } from '@/core/nameOf';
import { toDialable } from '@/core/phoneNumber';
import { otherApps } from '@/platform/otherApps';
import { session } from '@/session/session';

export const invitationLink = () => Constants.INVITE_URL + encodeURIComponent(session.user.handle || session.userId);

export function invitationText(firstName = '') {
  const words = `${nameOf(session.user, 'your friend')} wants you to join Korvanta and get personalized daily picks for TV/movies, books, podcasts, and more. You in?`;
  return `Hey${firstName && ` ${firstName}`}, ${words}\n${invitationLink()}`;
}

/** Opens the messaging app with an invitation that the user can send. Resolves to true if the app opened. */
export async function inviteByText(number: string, firstName: string, origin?: string) {
  const body = encodeURIComponent(invitationText(firstName));
  const opened = await otherApps.open(`sms:${toDialable(number)}${Device.isAndroid() ? '?' : '?&'}body=${body}`);
  if (opened) peopleEvents.invitedFriend({ mechanism: 'SMS', origin });
  return opened;
}
