import { groupEvents } from '@/analytics/events/groups';
import { GroupCreationService } from '@/api/GroupCreationService';
import { getFullName } from '@/core/personNames';
import type { Club } from '@/core/types';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { WaitingPage } from '../create/WaitingPage';

export function GroupCreationInviteInterstitial({ route }: ScreenProps<'GroupCreationInviteInterstitial'>) {
  const { club = { _id: '' } as Club, contacts = [] } = route.params ?? {};
  const count = contacts.length;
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
      invitation={`Join ${getFullName(session.user)} in ${club.name?.trim()}, a new Korvanta group they created to share and save their favorite TV Show, Movie, Book, Podcast and everything in between.`}
      waiting={`Sending ${invites}...`}
      work={work}
      done={{ ...leave, title: `${invites} sent! 📬` }}
      failed={{
        ...leave,
        title: 'Uh Oh! Bug Detected 🤖',
        text: "We weren't able to send your invites, but you can try again at a later time from your newly created group.",
      }}
    />
  );
}

export default Object.assign(GroupCreationInviteInterstitial, { navigationOptions: { headerShown: false } });
