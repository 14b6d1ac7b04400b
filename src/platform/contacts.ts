import * as ExpoContacts from 'expo-contacts/legacy';
import { settle, within } from './settle';

export interface Contact {
  id: string;
  firstName: string;
  lastName: string;
  emails: string[];
  phones: string[];
  /** URL of a local file. */
  picture?: string;
}

/** The device's address book. Requires the permission "contacts". */
export interface Contacts {
  all(): Promise<Contact[]>;
  /** Returns whether the user has allowed access to only some contacts, which is possible on iPhones. */
  isPartial(): Promise<boolean>;
  /** Opens the system's list in which the user chooses the contacts that the app can read. */
  chooseMore(): Promise<void>;
}

const { Fields, SortTypes } = ExpoContacts;

export const contacts: Contacts = {
  async all() {
    const fields = [Fields.FirstName, Fields.LastName, Fields.Emails, Fields.PhoneNumbers, Fields.Image];
    const { data } = await within(ExpoContacts.getContactsAsync({ fields, sort: SortTypes.FirstName }), 60_000);
    return data.map(({ id, firstName, lastName, name, emails, phoneNumbers, image }, n) => ({
      id: id ?? String(n),
      firstName: firstName ?? (lastName ? '' : (name ?? '')),
      lastName: lastName ?? '',
      emails: (emails ?? []).flatMap(({ email }) => email ?? []),
      phones: (phoneNumbers ?? []).flatMap(({ number }) => number ?? []),
      picture: image?.uri,
    }));
  },
  isPartial: () => settle(async () => (await ExpoContacts.getPermissionsAsync()).accessPrivileges === 'limited', false),
  async chooseMore() {
    await ExpoContacts.presentAccessPickerAsync().catch(() => {});
  },
};
