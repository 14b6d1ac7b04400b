import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { getFullName } from '@/core/personNames';
import { idOf } from '@/core/refs';
import type { Club } from '@/core/types';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { WaitingPage } from '../create/WaitingPage';

export function GroupCreationInviteInterstitial({ route }: ScreenProps<'GroupCreationInviteInterstitial'>) {
  const { club = { _id: '' } as Club, contacts = [] } = route.params ?? {};
  const count = contacts.length;
  const owner = idOf(club.owner) ?? session.userId; // a group that was just created may have no owner yet
  const isOwn = ownership.isOwner(owner);
  const about = isOwn
    ? 'a new Korvanta group they created to share and save their favorite TV Show, Movie, Book, Podcast and everything in between.'
    : 'a Korvanta group to share and save your favorite TV shows, movies, books, podcasts and everything in between.';
  const invites = count > 1 ? `${count} invites` : '1 invite';
  const work = async () => {
    const sent = await GroupCreationService.inviteContacts(club._id, contacts).catch(() => null);
    if (!sent?.success) return false;
    groupEvents.trackNumberOfContactsInvites({ club, count });
    return true;
  };
  const leave = { action: 'Go back to your group', onAction: () => navigate('ClubDetail', { club: { ...club } }) };
  return (
    <WaitingPage
      group={club}
      invitation={`Join ${getFullName(session.user)} in ${club.name?.trim()}, ${about}`}
      waiting={`Sending ${invites}...`}
      work={work}
      done={{ ...leave, title: `${invites} sent! 📬` }}
      failed={{
        ...leave,
        title: 'Uh Oh! Bug Detected 🤖',
        text: `We weren't able to send your invites, but you can try again at a later time from ${isOwn ? 'your newly created' : 'the'} group.`,
      }}
    />
  );
}

export default Object.assign(GroupCreationInviteInterstitial, { navigationOptions: { headerShown: false } });
