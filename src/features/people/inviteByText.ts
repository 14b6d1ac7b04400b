import { Platform } from 'react-native';
import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { nameOf } from '@/core/nameOf';
import { toDialable } from '@/core/phoneNumber';
import { offerCopy } from '@/nav/copyText';
import { otherApps } from '@/platform/otherApps';
import { session } from '@/session/session';

export const invitationLink = () => Constants.INVITE_URL + encodeURIComponent(session.user.handle || session.userId);

/** Returns false for phone numbers and email addresses, which Android uses as names for contacts that have none. */
const isName = (text: string) => /\p{L}/u.test(text) && !text.includes('@');

export function invitationText(firstName = '') {
  const words = `${nameOf(session.user, 'your friend')} wants you to join Korvanta and get personalized daily picks for TV/movies, books, podcasts, and more. You in?`;
  return `Hey${isName(firstName) ? ` ${firstName}` : ''}, ${words}\n${invitationLink()}`;
}

/**
 * Opens the email or messaging app with the invitation. If that fails, offers to copy the text. In browsers it always
 * offers this, because they don't report whether an app has opened.
 */
async function openInvitation(address: string, text: string) {
  const opened = await otherApps.open(`${address}body=${encodeURIComponent(text)}`);
  if (!opened || Platform.OS === 'web') offerCopy(text, 'message');
  return opened;
}

export const inviteByEmail = (email: string) =>
  openInvitation(
    `mailto:${encodeURIComponent(email)}?subject=${encodeURIComponent('Join me on Korvanta')}&`,
    invitationText(),
  );

/**
 * Opens the messaging app with an invitation that the user can send. Resolves to false if the app didn't open. In
 * browsers, always resolves to true.
 */
export async function inviteByText(number: string, firstName: string, origin?: string) {
  const address = `sms:${toDialable(number)}${Device.isAndroid() ? '?' : '?&'}`;
  const opened = await openInvitation(address, invitationText(firstName));
  if (opened) peopleEvents.invitedFriend({ mechanism: 'SMS', origin });
  return opened;
}
