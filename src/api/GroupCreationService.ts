import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, User } from '@/core/types';
import { session } from '@/session/session';
import { promisedPart } from './answers';
import { request, type Answer } from './CoreService';
import { route } from './route';

type Fields = Partial<Pick<Club, 'name' | 'description' | 'backgroundImage' | 'gradientName' | 'isPrivate'>> & {
  hashtags?: string[] | null;
  disabledClubActivityFeed?: boolean;
};
type Nullable = string | null | undefined;

/** Everything that shows the user's groups looks for them anew. */
function changed(call: (answer: Answer<{ club: Club }>) => void) {
  const sameSession = session.watch();
  return promisedPart(
    ({ club }) => club,
    (answer: Answer<{ club: Club }>) =>
      call((reply) => {
        answer(reply);
        if (!reply.error && reply.club && sameSession()) {
          EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.MY_CLUBS);
        }
      }),
  );
}

function invited(url: string, body: object) {
  return promisedPart(
    ({ result }) => result,
    (answer: Answer<{ result: { success?: boolean } }>) => request.post(url, body, answer),
  );
}

/** Makes, changes and deletes groups, and invites people into them. Failures come as `{error}`. */
export const GroupCreationService = {
  createGroup: (
    name: string,
    description: Nullable,
    category: string,
    backgroundImage: Nullable,
    isPrivate: boolean,
    hashtags?: string[] | null,
    gradientName?: Nullable,
  ) => {
    const club = {
      name,
      description,
      category: category === 'TV & Movies' ? 'Screenplay' : category,
      owner: session.userId,
      backgroundImage,
      isPrivate,
      hashtags,
      gradientName,
    };
    return changed((answer) => request.create(route('groupCreationPathV2'), { club }, answer));
  },

  deleteGroup: (clubId: string) => changed((answer) => request.delete(route('groupDeletionPath', { clubId }), answer)),

  saveEditedGroup: (
    clubId: string,
    name: string,
    description: Nullable,
    backgroundImage: Nullable,
    hashtags?: string[] | null,
    gradientName?: Nullable,
    disabledClubActivityFeed = false,
  ) => {
    const club = { name, description, backgroundImage, hashtags, gradientName, disabledClubActivityFeed };
    return changed((answer) => request.put(route('groupEdit', { clubId }), { club }, answer));
  },

  updateGroup: (clubId: string, fields: Fields) =>
    changed((answer) => request.put(route('groupEdit', { clubId }), { club: { ...fields } }, answer)),

  inviteContacts(clubId: string, contacts: object[]) {
    return invited(route('groupCreationInviteContacts'), { clubId, contacts });
  },

  inviteFollowers(clubId: string, followers: User[]) {
    return invited(route('groupInviteFollowers'), { clubId, followers });
  },
};
