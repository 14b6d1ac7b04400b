import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { nameOf } from '@/core/nameOf';
import { otherApps } from '@/platform/otherApps';
import { session } from '@/session/session';

/** The link by which somebody comes to the app as the user's guest. */
export const invitationLink = () => Constants.INVITE_URL + encodeURIComponent(session.user.handle || session.userId);

/** Digits, with the plus sign of a number from abroad. */
const dialled = (number: string) => (number.trim().startsWith('+') ? '+' : '') + number.replace(/\D/g, '');

/** What an invitation says. */
export function invitationText(firstName = '') {
  const words = `${nameOf(session.user, 'your friend')} wants you to join Korvanta and get personalized daily picks for TV/movies, books, podcasts, and more. You in?`;
  return `Hey${firstName && ` ${firstName}`}, ${words}\n${invitationLink()}`;
}

/** Opens a text message that invites somebody. Tells whether it opened; the user sends it. */
export async function inviteByText(number: string, firstName: string, origin?: string) {
  const body = encodeURIComponent(invitationText(firstName));
  const opened = await otherApps.open(`sms:${dialled(number)}${Device.isAndroid() ? '?' : '?&'}body=${body}`);
  if (opened) peopleEvents.invitedFriend({ mechanism: 'SMS', origin });
  return opened;
}
