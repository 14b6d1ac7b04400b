import { useEffect, useState } from 'react';
import { groupEvents } from '@/analytics/events/groups';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { GroupCreationService } from '@/api/GroupCreationService';
import { UserService } from '@/api/UserService';
import { nameOf } from '@/core/nameOf';
import { getFullName } from '@/core/personNames';
import type { Club, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { findUsers, isOwnCard, withoutUsers } from '@/features/people/addressBook';
import { ChosenContacts } from '@/features/people/components/ChosenContacts';
import { groupSharing } from '@/features/sharing/groupSharing';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { contacts, type Contact } from '@/platform/contacts';
import { dialogs } from '@/platform/dialogs';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { InvitePicker } from './InvitePicker';
import { withoutMembers } from './withoutMembers';

type Invitable = User & { phones: string[]; emails: string[] };

/**
 * Returns the contacts that have a phone number, sorted by name and without duplicate names. A contact without a name
 * is listed by number.
 */
export function invitable(all: Contact[]): Invitable[] {
  const byName = new Map<string, Invitable>();
  for (const { id, phones, emails, picture, ...contact } of all) {
    if (!phones[0]) continue;
    const named = getFullName(contact) ? contact : { firstName: phones[0], lastName: '' };
    const { firstName, lastName } = named;
    const name = getFullName(named);
    if (byName.has(name)) continue;
    byName.set(name, { _id: `contact ${id}`, firstName, lastName, phones, emails, profileImageURL: picture });
  }
  return Array.from(byName)
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([, contact]) => contact);
}

/**
 * Removes the group's members from the contacts. Returns all contacts if the server doesn't say in time who is a member.
 */
const outsidersIn = (club: Club, all: Contact[]) =>
  settle(async () => {
    // The server uses the contacts to find friends who have an account. Upload all of them, because each upload replaces
    // the previous one.
    const users = await findUsers(all);
    const outsiders = await new Promise<User[]>((resolve) =>
      withoutMembers(club, users, (_error, found) => resolve(found ?? users)),
    );
    return withoutUsers(
      all,
      users.filter((user) => !outsiders.includes(user)),
    );
  }, all);

function confirmAll(category: string, origin: string) {
  onboardingEvents.viewedInviteConfirmationModal(category, origin);
  return new Promise<boolean>((resolve) => {
    const cancel = () => {
      onboardingEvents.cancelPressedOnInviteConfirmation(category, origin);
      resolve(false);
    };
    const goOn = () => {
      onboardingEvents.confirmPressedOnInviteConfirmation(category, origin);
      resolve(true);
    };
    dialogs.alert('Invite All Your Contacts', 'Are you sure you want send an invitation to all of your contacts?', [
      { text: 'Cancel', style: 'cancel', onPress: cancel },
      { text: 'Yes, continue', onPress: goOn },
    ]);
  });
}

/** The service can't send text messages, so the user has to invite contacts without an account. */
function offerLink(club: Club, people: Invitable[]) {
  const who = people.length === 1 ? `${nameOf(people[0])} wasn’t` : `${people.length} people weren’t`;
  dialogs.alert(`${who} found on Korvanta`, 'Invite them with a link instead.', [
    { text: 'Not now', style: 'cancel' },
    {
      text: 'Share a link',
      onPress: () => void groupSharing.shareGroupRichActionSheet({ club, origin: 'Invite Contacts' }),
    },
  ]);
}

export function GroupCreationInviteContacts({ route }: ScreenProps<'GroupCreationInviteContacts'>) {
  const { club = { _id: '' } as Club, editMode, isOnboarding, completeOnboarding } = route.params ?? {};
  const { category = '' } = club;
  const [friends, setFriends] = useState<string[]>([]);
  useEffect(() => {
    groupEvents.trackDidViewContactInvite();
    UserService.getFollowers(session.userId, (_error, users) =>
      setFriends(Array.from(new Set((users ?? []).map(getFullName)))),
    );
  }, []);
  const feed = usePagedFeed<Invitable>({
    keyOf: ({ _id }) => _id,
    load(_cursor, done) {
      contacts.all().then(
        async (all) => {
          const others = all.filter((contact) => !isOwnCard(contact));
          done(null, { rows: invitable(await outsidersIn(club, others)) });
        },
        () => done('Your contacts could not be read.'),
      );
    },
  });
  const invite = async (people: Invitable[]) => {
    onboardingEvents.nextPressedOnInviteContacts(category, 'Invite Contacts');
    const records = people.map((person) => ({
      name: getFullName(person),
      phoneNumber: person.phones,
      emails: person.emails, // to find friends whose account has no phone number
    }));
    if (isOnboarding && completeOnboarding) {
      groupEvents.trackNumberOfContactsInvites({ club, count: people.length });
      // Onboarding doesn't wait for the invitations.
      void GroupCreationService.inviteContacts(club._id, records).catch(() => {});
      completeOnboarding();
      return people;
    }
    if (!editMode) {
      push('GroupCreationInviteInterstitial', { club, contacts: records });
      return people;
    }
    const { notFound } = await GroupCreationService.inviteContacts(club._id, records);
    groupEvents.trackNumberOfContactsInvites({ club, count: people.length });
    const others = people.filter(({ phones: [number = ''] }) => notFound.includes(number));
    if (others.length) offerLink(club, others);
    return others;
  };
  return (
    <InvitePicker
      club={club}
      title="Invite Contacts"
      feed={feed}
      hint="Search your contacts"
      heading="All Contacts"
      known={{ names: friends, heading: 'Contacts', subheading: 'Contacts on Korvanta' }}
      action={editMode ? 'Invite' : 'Next'}
      note={<ChosenContacts onChange={feed.refresh} />}
      empty="There are no contacts with a phone number to invite."
      lineOf={({ phones }) => phones[0]}
      invite={invite}
      // With access to only some contacts, the list contains just those that the user has chosen for the app.
      confirmAll={async () =>
        (await contacts.isPartial()) || confirmAll(category, editMode ? 'Edit Invite' : 'Invite Contacts')
      }
    />
  );
}

export default Object.assign(GroupCreationInviteContacts, {
  navigationOptions: NavigationHeaders.defaultHeader('Invite Contacts'),
});
