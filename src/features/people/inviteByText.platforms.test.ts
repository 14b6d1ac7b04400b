import { Platform } from 'react-native';
import { overlays } from '@/nav/overlays';
import { otherApps } from '@/platform/otherApps';
import { session } from '@/session/session';
import { invitationText, inviteByEmail, inviteByText } from './inviteByText';

test("opens a text message with the number and text in each platform's format", async () => {
  session.setUser({ _id: 'ann', firstName: 'Ann', handle: 'ann' });
  const open = jest.spyOn(otherApps, 'open').mockResolvedValue(true);
  await inviteByText('+44 (7700) 900-123', 'Zoe');
  await inviteByText('+44 (0)7700 900123', 'Zoe');
  await inviteByText('503 555 0103', 'Zoe');
  const query = Platform.OS === 'android' ? '?' : '?&';
  expect(open.mock.calls.map(([url]) => url.split('body=')[0])).toEqual([
    `sms:+447700900123${query}`,
    `sms:+447700900123${query}`,
    `sms:5035550103${query}`,
  ]);
});

test('greets a contact by their name, but not by their number or email address', () => {
  const greeted = ['Zoë', '李', '+1 503-555-0103', 'zoe@example.com', ''].map(
    (name) => invitationText(name).split(',')[0],
  );
  expect(greeted).toEqual(['Hey Zoë', 'Hey 李', 'Hey', 'Hey', 'Hey']);
});

test.each([
  ['a text message', () => inviteByText('503 555 0103', '')],
  ['an email', () => inviteByEmail('zoe@example.com')],
])('offers to copy the invitation on a device without an app for %s', async (_, invite) => {
  jest.spyOn(otherApps, 'open').mockResolvedValue(false);
  const toast = jest.spyOn(overlays, 'showTodayToast').mockReturnValue(undefined);
  await invite();
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ actionText: 'Copy the message' }));
});
