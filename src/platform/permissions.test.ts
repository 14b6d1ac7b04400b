import * as Contacts from 'expo-contacts/legacy';
import { permissions } from './permissions';

test('treats access to some contacts as granted', async () => {
  const some = { granted: true, canAskAgain: true, accessPrivileges: 'limited' };
  jest.spyOn(Contacts, 'requestPermissionsAsync').mockResolvedValue(some as Contacts.ContactsPermissionResponse);
  expect(await permissions.request('contacts')).toBe('granted');
});
