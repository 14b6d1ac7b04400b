import { assign } from '../../data/assign';
import type { EventRecord } from '../../data/liveTypes';
import type { ClubRecord } from '../../data/types';
import { type Call, me, type CallTo } from '../../http/Call';
import { family } from '../../http/family';
import { Problem } from '../../http/Problem';
import { ids, list, record, text, texts } from '../../http/read';
import { changeRole, sendOut } from '../../live/EventRooms';
import { enterClub, isLink } from '../../records/clubs';
import { findByEmails, findByPhones, notAmong } from '../../records/contacts';
import { changeMember } from '../../records/events';
import { notify } from '../../records/messages';
import { storeNote } from '../../records/notes';
import { card, cards, ownUser } from '../../records/users';
import { isAwaited, isMember } from '../../records/visible';
import { roomOfAsk } from '../liveAsks';
import { answer, entered, found, owned, shownClub } from './found';

function join(call: CallTo<'PUT clubsJoinPath'>) {
  const { world } = call.service;
  const club = found(call);
  const user = me(call);
  if (club.archived) throw new Problem('This group no longer exists.');
  if (isMember(club, user._id)) return answer(call, club);
  const invitation = club.invited.find((one) => one.user === user._id);
  // `invitedBy` proves nothing. Users can join a private group only with a stored invitation, or if they have left it
  // on their own.
  if (club.isPrivate && !isAwaited(club, user._id)) throw new Problem('You need an invitation to join this group.');
  const [inviter = ''] = invitation ? [invitation.by] : ids([call.body.invitedBy]);
  club.members = [...club.members, user._id];
  club.left = club.left.filter((id) => id !== user._id);
  club.removed = club.removed.filter((id) => id !== user._id);
  club.invited = club.invited.filter((one) => one !== invitation);
  user.clubs = [...user.clubs, club._id];
  returnEvents(call, club, user._id);
  if (isMember(club, inviter))
    notify(world, { from: user._id, to: inviter, action: 'club.JOINED_CLUB_FROM_INVITE', about: `club/${club._id}` });
  return answer(call, club);
}

/**
 * Stores an invitation when the user opens a member's link to a private group. Removed members can't return this way.
 */
function openInvitation(call: CallTo<'PUT clubsInvitationPath'>) {
  const club = call.service.world.clubs.get(call.params.clubId ?? '');
  const { _id: user } = me(call);
  const [by = ''] = ids([call.body.invitedBy]);
  const isValid =
    club && !club.archived && isLink(club, text(call.body.invitation), by) && !club.removed.includes(user);
  if (isValid && !isMember(club, user) && !isAwaited(club, user)) club.invited = [...club.invited, { user, by }];
  return shownClub(call);
}

/** Transfers a former member's events to the group's owner, who couldn't cancel them otherwise. */
function handOverEvents(call: Call, club: ClubRecord, userId: string) {
  const { service } = call;
  const isTheirs = (event: EventRecord) => event.club === club._id && event.owner === userId && !event.ended;
  for (const event of service.world.events.where(isTheirs)) {
    event.owner = club.owner;
    if (userId === me(call)._id) event.planner = userId;
    changeMember(event, club.owner, { isBlocked: false });
    changeRole(service, event, club.owner, 'host');
    // Everyone can listen to the events of a public group.
    if (!club.isPrivate) changeRole(service, event, userId, 'member');
  }
}

/** Gives returning members their events back, because they may have left the group by mistake. */
function returnEvents({ service }: Call, club: ClubRecord, userId: string) {
  const isTheirs = (event: EventRecord) => event.club === club._id && event.planner === userId && !event.ended;
  for (const event of service.world.events.where(isTheirs)) {
    assign(event, { owner: userId, planner: undefined });
    changeRole(service, event, userId, 'host');
  }
}

/**
 * Disconnects a former member of a private group from the group's live events and asks, which they may still have open.
 */
function removeFromRooms(call: Call, club: ClubRecord, userId: string) {
  const { service } = call;
  const { world, hub } = service;
  handOverEvents(call, club, userId);
  for (const event of world.events.where((one) => one.club === club._id))
    sendOut(service, event, userId, userId === me(call)._id);
  for (const ask of world.asks.where((one) => one.club === club._id)) hub.expel(roomOfAsk(ask._id), userId);
}

function remove(call: Call, club: ClubRecord, userId: string) {
  if (club.owner === userId) throw new Problem('The owner cannot leave the group.');
  club.members = club.members.filter((id) => id !== userId);
  const user = call.service.world.users.get(userId);
  if (user) user.clubs = user.clubs.filter((id) => id !== club._id);
  if (club.isPrivate) removeFromRooms(call, club, userId);
  return answer(call, club);
}

/** Returns the group that the user is inviting others to. Throws if the user isn't a member. */
function inviting(call: Call & { body: { clubId?: unknown } }) {
  const club = enterClub(call.visible, text(call.body.clubId));
  if (!isMember(club, me(call)._id)) throw new Problem('Only members can invite others.');
  return club;
}

function invite(call: Call, club: ClubRecord, people: string[]) {
  const by = me(call)._id;
  storeNote(call.service.world, 'invitation', by, { club: club._id, count: people.length });
  for (const user of people) {
    if (isMember(club, user)) continue;
    club.invited = [...club.invited.filter((one) => one.user !== user), { user, by }];
    notify(call.service.world, { from: by, to: user, action: 'club.FOLLOWER_INVITED', about: `club/${club._id}` });
  }
}

/**
 * Invites the contacts who have an account. The service can't send text messages to the others, so it returns their
 * phone numbers.
 */
function inviteContacts(call: CallTo<'POST groupCreationInviteContacts'>) {
  const club = inviting(call);
  const user = me(call);
  const contacts = list(call.body.contacts).map((contact) => {
    const { phoneNumber, emails } = record(contact);
    return { phones: texts(phoneNumber), emails: texts(emails) };
  });
  const phones = contacts.flatMap((contact) => contact.phones);
  const emails = contacts.flatMap((contact) => contact.emails);
  const people = [...findByPhones(call.visible, user, phones), ...findByEmails(call.visible, user, emails)];
  invite(call, club, [...new Set(people)]);
  const notFound = notAmong(call.visible, user, people, contacts).flatMap((contact) => contact.phones);
  return { result: { success: true, notFound } };
}

const notifications = (on: boolean) => (call: Call) => {
  const user = me(call);
  const id = found(call)._id;
  user.disabledClubNotifications = (user.disabledClubNotifications ?? [])
    .filter((one) => one !== id)
    .concat(on ? [] : id);
  return { user: ownUser(user) };
};

export const members = family({
  'PUT clubsJoinPath': join,
  'PUT clubsInvitationPath': openInvitation,
  'PUT clubsLeavePath': (call) => {
    const club = found(call);
    const { _id } = me(call);
    if (isMember(club, _id)) club.left = [...club.left.filter((id) => id !== _id), _id];
    return remove(call, club, _id);
  },
  'PUT clubsRemoveMember': (call) => {
    const club = owned(call);
    const id = call.params.removeUserId ?? '';
    const answered = remove(call, club, id);
    handOverEvents(call, club, id);
    club.removed = [...club.removed.filter((one) => one !== id), id];
    return answered;
  },
  'GET clubsMembers': (call) => {
    const { members, owner } = entered(call);
    const from = members.indexOf(call.query.usersBefore ?? '') + 1;
    const rows = members.slice(from, from + 20);
    return {
      // Show the owner everyone, even members who have blocked the owner: nobody else could remove those members.
      users: owner === me(call)._id ? rows.map((id) => card(call.visible, id)) : cards(call.visible, rows),
      next: { usersBefore: from + 20 < members.length ? rows.at(-1)! : null },
    };
  },
  'POST groupCreationInviteContacts': inviteContacts,
  'POST groupInviteFollowers': (call) => {
    invite(call, inviting(call), ids(call.body.followers));
    return { result: { success: true } };
  },
  'PUT userEnableNotifications': notifications(true),
  'PUT userDisableNotifications': notifications(false),
  'PUT pressedClubInviteInOnboarding': () => ({ success: true }),
});
