import * as ExpoContacts from 'expo-contacts/legacy';
import { within } from './settle';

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
};
