import * as Contacts from 'expo-contacts/legacy';
import { permissions } from './permissions';

test('whoever allows some of their contacts has not refused', async () => {
  const some = { granted: true, canAskAgain: true, accessPrivileges: 'limited' };
  jest.spyOn(Contacts, 'requestPermissionsAsync').mockResolvedValue(some as Contacts.ContactsPermissionResponse);
  expect(await permissions.request('contacts')).toBe('granted');
});
