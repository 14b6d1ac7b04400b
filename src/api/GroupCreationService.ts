import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, User } from '@/core/types';
import { session } from '@/session/session';
import { promisedPart } from './answers';
import { type Answer, CoreService } from './CoreService';
import { route } from './route';

type Fields = Partial<Pick<Club, 'name' | 'description' | 'backgroundImage' | 'gradientName' | 'isPrivate'>> & {
  hashtags?: string[] | null;
  disabledClubActivityFeed?: boolean;
};
type Nullable = string | null | undefined;

/** Makes, changes and deletes groups, and invites people into them. Failures come as `{error}`. */
class GroupCreation extends CoreService {
  createGroup = (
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
    return this.changed((answer) => this.post(route('groupCreationPathV2'), { club }, answer));
  };

  deleteGroup = (clubId: string) =>
    this.changed((answer) => this.delete(route('groupDeletionPath', { clubId }), answer));

  saveEditedGroup = (
    clubId: string,
    name: string,
    description: Nullable,
    backgroundImage: Nullable,
    hashtags?: string[] | null,
    gradientName?: Nullable,
    disabledClubActivityFeed = false,
  ) => {
    const club = { name, description, backgroundImage, hashtags, gradientName, disabledClubActivityFeed };
    return this.changed((answer) => this.put(route('groupEdit', { clubId }), { club }, answer));
  };

  updateGroup = (clubId: string, fields: Fields) =>
    this.changed((answer) => this.put(route('groupEdit', { clubId }), { club: { ...fields } }, answer));

  inviteContacts(clubId: string, contacts: object[]) {
    return this.invited(route('groupCreationInviteContacts'), { clubId, contacts });
  }

  inviteFollowers(clubId: string, followers: User[]) {
    return this.invited(route('groupInviteFollowers'), { clubId, followers });
  }

  /** Everything that shows the user's groups looks for them anew. */
  private changed(call: (answer: Answer<{ club: Club }>) => void) {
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

  private invited(url: string, body: object) {
    return promisedPart(
      ({ result }) => result,
      (answer: Answer<{ result: { success?: boolean } }>) => this.post(url, body, answer),
    );
  }
}

export const GroupCreationService = new GroupCreation();
