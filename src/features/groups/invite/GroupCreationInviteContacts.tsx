import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { UserService } from '@/api/UserService';
import type { Club, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { contacts, type Contact } from '@/platform/contacts';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { InvitePicker } from './InvitePicker';

type Invitable = User & { phones: string[] };

/** Everybody with a number, each name once, by name. */
function invitable(all: Contact[]): Invitable[] {
  const byName = new Map<string, Invitable>();
  for (const { id, firstName, lastName, phones } of all) {
    const name = `${firstName} ${lastName}`.trim();
    if (phones.length && !byName.has(name)) byName.set(name, { _id: `contact ${id}`, firstName, lastName, phones });
  }
  return Array.from(byName)
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([, contact]) => contact);
}

/** Invites people out of the device's address book. */
export function GroupCreationInviteContacts({ route }: ScreenProps<'GroupCreationInviteContacts'>) {
  const club = route.params?.club ?? ({ _id: '' } as Club);
  const feed = usePagedFeed<Invitable>({
    keyOf: ({ _id }) => _id,
    load(_cursor, done) {
      groupEvents.trackDidViewContactInvite();
      contacts.all().then(
        (all) => {
          const people = invitable(all);
          // Only what finds friends who are here already leaves the device.
          UserService.uploadContacts(
            people.map(({ firstName, lastName, phones }) => ({
              givenName: firstName,
              familyName: lastName,
              phoneNumbers: phones.map((number) => ({ number })),
            })),
          );
          done(null, { rows: people });
        },
        () => done('Your contacts could not be read.'),
      );
    },
  });
  const invite = async (people: Invitable[]) => {
    const records = people.map(({ firstName, lastName, phones }) => ({
      name: `${firstName} ${lastName}`.trim(),
      phoneNumber: phones,
    }));
    if (!route.params?.editMode) {
      push('GroupCreationInviteInterstitial', { club, contacts: records });
      return false;
    }
    await GroupCreationService.inviteContacts(club._id, records);
    groupEvents.trackNumberOfContactsInvites({ club, count: people.length });
    return true;
  };
  return (
    <InvitePicker
      title="Invite Contacts"
      feed={feed}
      hint="Search your contacts"
      empty="Nobody in your address book has a phone number."
      lineOf={({ phones }) => phones[0]}
      invite={invite}
      confirmAll={{
        title: 'Invite All Your Contacts',
        text: 'Are you sure you want send an invitation to all of your contacts?',
      }}
    />
  );
}

export default Object.assign(GroupCreationInviteContacts, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Contacts'),
});
