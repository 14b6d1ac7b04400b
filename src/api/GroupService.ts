import type { Club, Done, Failure } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { field } from './callbacks';
import { request, type ReplyCallback } from './CoreService';
import { route } from './route';
import type { RichShare } from './routes/elf';

type ShareReply = ReplyCallback<{ richShare: RichShare }>;

const missing = (what: string) => ({ error: `missing ${what}` }) as Failure;

/**
 * Requests for simple groups of friends, which have only a title and members, and for the pictures that are displayed
 * when a club is shared. The UI calls clubs "groups".
 */
export const GroupService = {
  getGroupById(groupId: string | null | undefined, done: Done<Club>) {
    if (!groupId) return done(missing('groupId'), null);
    request.get(route('getGroupByIdPath', { groupId }), field('group', done));
  },

  getActiveGroups(done: Done<Club[]>) {
    request.get(route('getActiveGroupsPath'), field('groups', done));
  },

  getAllGroups(done: Done<Club[]>) {
    request.get(route('getAllGroupsPath'), field('groups', done));
  },

  createGroup(title: string, autoFollow: boolean | null | undefined, done: Done<Club>) {
    if (!title || autoFollow === null || autoFollow === undefined) {
      return done(missing('groupTitle or autoFollow'), null);
    }
    request.post(route('groupsPath'), { group: { title, owner: session.userId, autoFollow } }, field('group', done));
  },

  inviteFollowersToGroup(groupId: string, followerIds: string[] | null | undefined, done: Done<Club>) {
    if (!groupId || !followerIds) return done(missing('groupTitle or followerIds'), null);
    request.post(route('inviteFollowersToGroupPath', { groupId }), { followerIds }, field('group', done));
  },

  addUserToGroup(groupId: string, userId: string, done: Done<Club>) {
    if (!groupId || !userId) return done(missing('groupId or userId'), null);
    const url = route('addUserToGroupPath', { groupId, userId });
    request.put(url, {}, ({ error, group, user }) => {
      // The response contains the user who was added to the group, not necessarily the signed-in user.
      const isOwn = user && (!user._id || user._id === session.userId);
      if (isOwn) accountState.setCurrentUser(user);
      done(error, group);
    });
  },

  deleteGroup(groupId: string, done: Done<Club>) {
    if (!groupId) return done(missing('groupId'), null);
    request.post(route('deleteGroupPath', { groupId }), {}, field('group', done));
  },

  getClubShareAsset({ club, template, callback }: { club: Club; template: string; callback?: ShareReply }) {
    const url = route('getShareClubPath', { clubId: club._id }, { template, userId: session.userId });
    request.get(url, (reply) => callback?.(reply));
  },

  /** Saves the URL of a picture for sharing the group. The app has already rendered and uploaded the picture. */
  addClubShareAsset({ club, imageUrl, callback }: { club: Club; imageUrl: string; callback?: ShareReply }) {
    const url = route('updateShareClubPath', { clubId: club._id, userId: session.userId });
    request.put(url, { horizontalAdd: imageUrl }, (reply) => callback?.(reply));
  },
};
