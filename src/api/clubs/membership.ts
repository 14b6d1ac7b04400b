import { Constants } from '@/core/Constants';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { codeOf } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Club, Done, Failure, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { pendingWrites } from '@/session/pendingWrites';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { field, wholeReply } from '../callbacks';
import { request, type ReplyCallback, type Reply } from '../CoreService';
import type { Url } from '../endpoints';
import { partOf, promisedReply } from '../promised';
import { route } from '../route';
import { profiles } from '../users/profiles';

interface MembersPage {
  users: User[];
  next: { usersBefore: string | null };
}

const announce = () => EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.MY_CLUBS);

const changedUser = (url: Url<{ PUT: { response: { user: User } } }>) =>
  partOf(promisedReply.put(url, {}), ({ user }) => user);

function afterChange(done?: Done<Reply<{ club: Club }>>): ReplyCallback<{ club: Club }> {
  return (reply) => {
    announce();
    done?.(reply.error, reply);
  };
}

export const membership = {
  setNewInstall: (isNewInstall: boolean) => void (processState.isNewInstall = isNewInstall),

  search(text: string, done: Done<Club[]>) {
    request.get(route('clubsSearchPath', {}, { q: text }), field('results', done));
  },

  getAll(done: Done<Club[]>) {
    request.get(route('clubsPath'), field('clubs', done));
  },

  getById(clubId: string, done: Done<Club>) {
    request.get(route('clubsByIdPath', { clubId }, { fields: '*' }), field('clubs', done));
  },

  getByIdAsync(clubId: string): Promise<Club> {
    return new Promise((resolve, reject) => {
      membership.getById(clubId, (error, club) => (error || !club ? reject(error) : resolve(club)));
    });
  },

  /**
   * Reports that the user has opened a member's link to a private group. Calls back with the group if they may join.
   */
  openInvitation(clubId: string, body: { invitedBy: string; invitation: string }, done: Done<Club>) {
    request.put(route('clubsInvitationPath', { clubId }), body, field('clubs', done));
  },

  /** Checks on the server whether the user is a member. Calls back with false and an error if that fails. */
  verifyMember(group: Club | string, done: (isMember: boolean, club?: Club | null, error?: Failure | null) => void) {
    membership.getById(idOf(group), (error, club) => {
      // Refetch the user's record too. Once it no longer lists the group, any open pages of that group close.
      const isOut = codeOf(error) === SERVER_ERRORS.NOT_A_MEMBER;
      if ((!club && !isOut) || !session.signedIn) return done(false, club, error);
      const { clubs } = session.user;
      profiles.getUserById(session.userId, 'clubs', null, (failure, user) => {
        if (failure || !user) return done(false, club, failure);
        // Don't store the response if the user has joined or left a group in the meantime.
        if (session.user.clubs === clubs) accountState.setCurrentUser({ clubs: user.clubs });
        const isMember = !!club && Array.isArray(user.clubs) && user.clubs.includes(club._id);
        if (!isMember || club.archived) announce();
        done(isMember, club);
      });
    });
  },

  join(clubId: string, invitedBy?: string | null, done?: Done<Reply<{ club: Club }>>) {
    const body = invitedBy ? { invitedBy, isNewInstall: processState.isNewInstall } : {};
    pendingWrites.durably(() => request.put(route('clubsJoinPath', { clubId }), body, afterChange(done)));
  },

  leave(clubId: string, done?: Done<Reply<{ club: Club }>>) {
    pendingWrites.durably(() => request.put(route('clubsLeavePath', { clubId }), {}, afterChange(done)));
  },

  getClubMembers(clubId: string, usersBefore: string | null | undefined, done: Done<Reply<MembersPage>>) {
    const url = route('clubsMembers', { clubId }, { usersBefore: usersBefore ?? '' });
    request.get(url, wholeReply(done));
  },

  getAllClubMembers(clubId: string, done: Done<User[]>) {
    const loadPage = (cursor: string | null, before: User[]) =>
      membership.getClubMembers(clubId, cursor, (error, page) => {
        const users = [...before, ...(page?.users ?? [])];
        const next = page?.next?.usersBefore;
        if (!error && next) loadPage(next, users);
        else done(error, error ? undefined : users);
      });
    loadPage(null, []);
  },

  removeMemberFromClub(removeUserId: string, clubId: string) {
    return partOf(promisedReply.put(route('clubsRemoveMember', { clubId, removeUserId }), {}), ({ club }) => club);
  },

  discoverNewClubs(done: Done<Club[]>) {
    request.get(route('discoverClubs'), field('clubs', done));
  },

  discoverNewClubsWithCategory(category: string, done: Done<Club[]>) {
    const values = { category: category === 'TV & Movies' ? 'Screenplay' : category };
    request.get(route('discoverClubsWithCategory', values), field('clubs', done));
  },

  /** Resolves to the updated user; the caller has to store it. */
  enableClubNotifications(clubId: string) {
    return changedUser(route('userEnableNotifications', { clubId }));
  },

  disableClubNotifications(clubId: string) {
    return changedUser(route('userDisableNotifications', { clubId }));
  },

  pressedInviteInOnboarding(done?: () => void) {
    request.put(route('pressedClubInviteInOnboarding', { userId: session.userId }), {}, () => done?.());
  },

  getMyClubsWithMembers: (category: string) =>
    partOf(promisedReply.get(route('getMyClubsWithMembers', { category })), ({ feed }) => feed.data),
};
