import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, User } from '@/core/types';
import { session } from '@/session/session';
import { batchesOf } from './batches';
import { request, type ReplyCallback } from './CoreService';
import { partOf, promisedReply } from './promised';
import { route } from './route';
import type { ClubSettings } from './routes/clubs';
import type { Endpoints } from './routes/sharedRoutes';

type Nullable = string | null | undefined;

function changed(call: (callback: ReplyCallback<{ club: Club }>) => void) {
  return new Promise<Club>((resolve, reject) => {
    call(({ error, club }) => {
      if (error || !club) return reject({ error });
      resolve(club);
      EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.MY_CLUBS);
    });
  });
}

type Invited = Endpoints['POST groupCreationInviteContacts']['response'];

async function inviteAll<T>(people: T[], send: (some: T[]) => Promise<Invited>) {
  const notFound: string[] = [];
  let success = true;
  for (const some of batchesOf(people)) {
    const result = await partOf(send(some), (reply) => reply.result);
    notFound.push(...(result.notFound ?? []));
    success &&= result.success;
  }
  return { success, notFound };
}

/** Creates, edits and deletes groups and sends invitations. Rejects with `{error}`. */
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
    return changed((callback) => request.create(route('groupCreationPathV2'), { club }, callback));
  },

  deleteGroup: (clubId: string) =>
    changed((callback) => request.delete(route('groupDeletionPath', { clubId }), callback)),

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
    return changed((callback) => request.put(route('groupEdit', { clubId }), { club }, callback));
  },

  updateGroup: (clubId: string, fields: ClubSettings) =>
    changed((callback) => request.put(route('groupEdit', { clubId }), { club: { ...fields } }, callback)),

  inviteContacts: (clubId: string, contacts: object[]) =>
    inviteAll(contacts, (some) => promisedReply.post(route('groupCreationInviteContacts'), { clubId, contacts: some })),

  inviteFollowers: (clubId: string, followers: User[]) =>
    inviteAll(followers, (some) => promisedReply.post(route('groupInviteFollowers'), { clubId, followers: some })),
};
