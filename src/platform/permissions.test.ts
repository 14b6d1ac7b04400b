import * as Contacts from 'expo-contacts/legacy';
import * as Tracking from 'expo-tracking-transparency';
import { permissions } from './permissions';

test('treats access to some contacts as granted', async () => {
  const some = { granted: true, canAskAgain: true, accessPrivileges: 'limited' };
  jest.spyOn(Contacts, 'requestPermissionsAsync').mockResolvedValue(some as Contacts.ContactsPermissionResponse);
  expect(await permissions.request('contacts')).toBe('granted');
});

test("doesn't allow tracking if the user leaves the permission prompt unanswered", async () => {
  jest.useFakeTimers();
  jest.spyOn(Tracking, 'requestTrackingPermissionsAsync').mockReturnValue(new Promise(() => {}));
  const answer = permissions.requestTracking();
  await jest.advanceTimersByTimeAsync(15 * 60_000);
  expect(await answer).toBe('blocked');
  jest.useRealTimers();
});
