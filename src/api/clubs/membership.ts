import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { running } from '@/session/process';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
import { field, promisedPart } from '../answers';
import { request, type Answer, type Reply } from '../CoreService';
import { route } from '../route';
import { profiles } from '../users/profiles';

interface MembersPage {
  users: User[];
  next: { usersBefore?: string };
}

const announce = () => EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.MY_CLUBS);

function changedUser(url: string) {
  return promisedPart(
    ({ user }) => user,
    (answer: Answer<{ user: User }>) => request.put(url, {}, answer),
  );
}

/** Whatever the answer was, the views of the user's groups look again. */
function afterChange(done?: Done<Reply<{ club: Club }>>): Answer<{ club: Club }> {
  const sameSession = session.watch();
  return (reply) => {
    if (sameSession()) announce();
    done?.(reply.error, reply);
  };
}

/** Finding groups, joining and leaving them, and who is in them. */
export const membership = {
  setNewInstall: (isNewInstall: boolean) => void (running.isNewInstall = isNewInstall),

  search(text: string, done: Done<Club[]>) {
    request.get(route('clubsSearchPath', {}, { q: text }), field('results', done));
  },

  getAll(done: Done<Club[]>) {
    request.get(route('clubsPath'), field('clubs', done));
  },

  /** The reply names its one group as it names several. */
  getById(clubId: string, done: Done<Club>) {
    request.get(route('clubsByIdPath', { clubId }, { fields: '*' }), field('clubs', done));
  },

  getByIdAsync(clubId: string): Promise<Club> {
    return new Promise((resolve, reject) => {
      membership.getById(clubId, (error, club) => (error || !club ? reject(error) : resolve(club)));
    });
  },

  /** Asks the server anew whether the user is in a group. Every failure means no. */
  verifyMember(group: Club | string, done: (isMember: boolean, club?: Club | null) => void) {
    const sameSession = session.watch();
    membership.getById(typeof group === 'string' ? group : group._id, (error, club) => {
      if (error || !club || !session.signedIn) return done(false, club);
      profiles.getUserById(session.userId, 'clubs', null, (failure, user) => {
        if (failure || !user || !sameSession()) return done(false, club);
        accountState.setCurrentUser(user);
        const isMember = Array.isArray(user.clubs) && user.clubs.includes(club._id);
        if (!isMember) announce();
        done(isMember, club);
      });
    });
  },

  join(clubId: string, invitedBy?: string | null, done?: Done<Reply<{ club: Club }>>) {
    const body = invitedBy ? { invitedBy, isNewInstall: running.isNewInstall } : {};
    unanswered.lasting(() => request.put(route('clubsJoinPath', { clubId }), body, afterChange(done)));
  },

  leave(clubId: string, done?: Done<Reply<{ club: Club }>>) {
    unanswered.lasting(() => request.put(route('clubsLeavePath', { clubId }), {}, afterChange(done)));
  },

  /** A page of members after the one that `usersBefore` of the last page names. */
  getClubMembers(clubId: string, usersBefore: string | null | undefined, done: Done<Reply<MembersPage>>) {
    const url = route('clubsMembers', { clubId }, { usersBefore: usersBefore ?? '' });
    request.get<MembersPage>(url, (reply) => done(reply.error, reply));
  },

  /** Everybody in a group, however many pages they come in. */
  getAllClubMembers(clubId: string, done: Done<User[]>) {
    const sameSession = session.watch();
    const ask = (cursor: string | null, before: User[]) =>
      membership.getClubMembers(clubId, cursor, (error, page) => {
        const users = [...before, ...(page?.users ?? [])];
        const next = page?.next?.usersBefore;
        if (!error && next && sameSession()) ask(next, users);
        else done(error, error ? undefined : users);
      });
    ask(null, []);
  },

  /** Gives the group as it is afterwards. */
  removeMemberFromClub(removeUserId: string, clubId: string) {
    const url = route('clubsRemoveMember', { clubId, removeUserId });
    return promisedPart(
      ({ club }) => club,
      (answer: Answer<{ club: Club }>) => request.put(url, {}, answer),
    );
  },

  discoverNewClubs(done: Done<Club[]>) {
    request.get(route('discoverClubs'), field('clubs', done));
  },

  discoverNewClubsWithCategory(category: string, done: Done<Club[]>) {
    const values = { category: category === 'TV & Movies' ? 'Screenplay' : category };
    request.get(route('discoverClubsWithCategory', values), field('clubs', done));
  },

  /** Gives the user's changed record, which the caller keeps. */
  enableClubNotifications(clubId: string) {
    return changedUser(route('userEnableNotifications', { clubId }));
  },

  disableClubNotifications(clubId: string) {
    return changedUser(route('userDisableNotifications', { clubId }));
  },

  pressedInviteInOnboarding(done?: () => void) {
    request.put(route('pressedClubInviteInOnboarding', { userId: session.userId }), {}, () => done?.());
  },

  /** The user's groups with their members. */
  getMyClubsWithMembers: (category: string) =>
    promisedPart(
      ({ feed }) => feed?.data,
      (answer: Answer<{ feed: { data?: Club[] } }>) =>
        request.get(route('getMyClubsWithMembers', { category }), answer),
    ),
};
