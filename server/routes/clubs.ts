/*
 * Carries a club from creation to archiving: listing, joining, inviting, leaving, removing
 * members, editing, and reading its feed and members. Handlers find the club through call.visible,
 * the caller's view of the data, except openInvitation, which has to start from the whole world.
 * Membership is stored twice, in club.members and in user.clubs, so create, join and remove change
 * both. The lists invited, left and removed remember how users came or went, and join clears the
 * user's entries from them.
 */
import type { Cursors } from '@/core/types';
import { belongs, groupName } from '../catalogue/categories';
import { assign } from '../data/assign';
import { newId } from '../data/ids';
import { filled, some } from '../data/shapes';
import { type ClubRecord, clubRecord } from '../data/types';
import { postsIn, shown } from '../feeds/activity';
import { type Call, me, type CallTo, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { CODES, Problem } from '../http/Problem';
import { checked, ids, list, needed, record, text } from '../http/read';
import { endEvent, sendOut } from '../live/EventRooms';
import { clubView, enterClub, findClub, isLink } from '../records/clubs';
import { postView } from '../records/items';
import { notify } from '../records/messages';
import { keepNote } from '../records/notes';
import { page } from '../records/pages';
import { cards, ownUser } from '../records/users';
import { isAwaited, isMember } from '../records/visible';
import { roomOfAsk } from './liveAsks';

/**
 * Looks the club up without the enterClub step that entered takes. Joining, leaving, the owner's
 * changes and the notification switches start here, while the feed and member pages use entered.
 */
const found = (call: Call) => findClub(call.visible, call.params.clubId ?? '');
/** The group for its page, which closes when there is none. */
const shownClub = (call: Call) => ({
  clubs: clubView(call.visible, findClub(call.visible, call.params.clubId ?? '', CODES.notMember)),
});
const entered = (call: Call) => enterClub(call.visible, call.params.clubId ?? '');
const answer = (call: Call, club: ClubRecord) => ({ club: clubView(call.visible, club) });

/**
 * Editing, archiving and removing members pass through here, so the lookup and the owner check
 * both come before the first change to the record.
 */
function owned(call: Call) {
  const club = found(call);
  if (club.owner !== me(call)._id) throw new Problem('Only its owner can change this group.');
  return club;
}

/** Groups that anybody can see and, of the private ones, the user's own. */
const open = (call: Call, fits: (club: ClubRecord) => boolean = () => true, withMembers = true) => {
  // The condition passed as fits can only narrow the result. An archived club, or a private one
  // the user is not in, stays out whatever fits returns.
  const clubs = call.visible.clubs.where(
    (club) => !club.archived && (!club.isPrivate || isMember(club, me(call)._id)) && fits(club),
  );
  return clubs.map((club) => clubView(call.visible, club, withMembers));
};

/**
 * Serves both discover routes. Clubs the user has already joined are left out, and the false at
 * the end asks for views without members.
 */
const fresh = (call: Call) => ({
  clubs: open(
    call,
    (club) => !club.isPrivate && !isMember(club, me(call)._id) && belongs([club.category], call.params.category),
    false,
  ),
});

function join(call: CallTo<'PUT clubsJoinPath'>) {
  const { world } = call.service;
  const club = found(call);
  const user = me(call);
  if (club.archived) throw new Problem('This group no longer exists.');
  // Joining again returns the club unchanged, so a repeated request neither doubles the member id
  // nor sends a second notification.
  if (isMember(club, user._id)) return answer(call, club);
  const invitation = club.invited.find((one) => one.user === user._id);
  // Into a private group leads only what the service has noted, whoever is named here.
  if (club.isPrivate && !isAwaited(club, user._id)) throw new Problem('You need an invitation to join this group.');
  // A recorded invitation decides who the inviter is, and the request is consulted only without
  // one. If the record says ben and the body names greta, ben is the inviter.
  const [inviter = ''] = invitation ? [invitation.by] : ids([call.body.invitedBy]);
  club.members = [...club.members, user._id];
  club.left = club.left.filter((id) => id !== user._id);
  club.removed = club.removed.filter((id) => id !== user._id);
  club.invited = club.invited.filter((one) => one !== invitation);
  // This is the other half of the membership: remove filters both arrays, and a new join path must
  // fill both.
  user.clubs = [...user.clubs, club._id];
  // The inviter is told only while being a member, so somebody who has left since, or an unrelated
  // id from the request, gets no message.
  if (isMember(club, inviter))
    notify(world, { from: user._id, to: inviter, action: 'club.JOINED_CLUB_FROM_INVITE', about: `club/${club._id}` });
  return answer(call, club);
}

/** Notes that the user has followed a member's link into a private group. It leads nobody back who was taken out. */
function openInvitation(call: CallTo<'PUT clubsInvitationPath'>) {
  // This reads from the whole world because a private club may not be in the caller's view until
  // the invitation is recorded.
  const club = call.service.world.clubs.get(call.params.clubId ?? '');
  const { _id: user } = me(call);
  const [by = ''] = ids([call.body.invitedBy]);
  const isValid =
    club && !club.archived && isLink(club, text(call.body.invitation), by) && !club.removed.includes(user);
  // The invitation has to be stored before shownClub looks the club up for this caller. A link
  // that fails the test raises no error here: nothing is recorded, and shownClub alone decides
  // what the caller gets. Users who are members or already awaited get no second entry.
  if (isValid && !isMember(club, user) && !isAwaited(club, user)) club.invited = [...club.invited, { user, by }];
  return shownClub(call);
}

/** Whoever is in a private group no more hears nothing of it on pages that are still open. */
function closeRooms(call: Call, club: ClubRecord, userId: string) {
  const { service } = call;
  const { world, hub } = service;
  // The last argument tells whether the user acts alone or is acted upon: true when members leave
  // by themselves, false when the owner takes them out.
  for (const event of world.events.where((one) => one.club === club._id))
    sendOut(service, event, userId, userId === me(call)._id);
  for (const ask of world.asks.where((one) => one.club === club._id)) hub.expel(roomOfAsk(ask._id), userId);
}

/**
 * Leaving and being removed share this path. The owner is refused before anything changes here,
 * since club.owner would otherwise name somebody outside members. For an id that is not a member,
 * the filters change nothing. The rooms are closed after the membership has gone.
 */
function remove(call: Call, club: ClubRecord, userId: string) {
  if (club.owner === userId) throw new Problem('The owner cannot leave the group.');
  club.members = club.members.filter((id) => id !== userId);
  const user = call.service.world.users.get(userId);
  if (user) user.clubs = user.clubs.filter((id) => id !== club._id);
  if (club.isPrivate) closeRooms(call, club, userId);
  return answer(call, club);
}

/**
 * The app keeps one cursor per kind of entry, but the feed is a single list ordered by date. All
 * four names therefore go out with the same value, and the first one that comes back filled is
 * used.
 */
const FEED_CURSORS = ['postsBefore', 'asksBefore', 'listsBefore', 'discussionsBefore'] as const;
const TABS: Record<string, string> = { asks: 'ask', lists: 'list', discussions: 'discussion', posts: 'item' };

function feed(call: CallToAny<'GET clubsFeed' | 'GET clubsFeedTabPath'>) {
  const club = entered(call);
  // The route without a tab has no such parameter. A tab missing from TABS, such as "members",
  // leaves the type undefined, and the whole feed is returned.
  const type = 'tab' in call.params ? TABS[call.params.tab.toLowerCase()] : undefined;
  const entries = postsIn(call.visible, me(call), club._id).filter((entry) => !type || entry.type === type);
  const cursor = FEED_CURSORS.map((name) => call.query[name]).find(Boolean);
  const { rows, next } = page(entries, ({ date }) => date, cursor, 10);
  const cursors: Cursors | null = next ? Object.fromEntries(FEED_CURSORS.map((name) => [name, next])) : null;
  return { result: { feed: rows.map(shown), next: cursors } };
}

/**
 * These are the fields a request may set, both on creation and on a later edit. Category, privacy,
 * owner and the membership lists are absent, so groupEdit cannot alter them.
 */
const WRITABLE = some({ ...clubRecord.entries, name: filled(100) }, [
  'name',
  'description',
  'backgroundImage',
  'gradientName',
  'disabledClubActivityFeed',
  'hashtags',
]);

/**
 * Each run of other characters becomes one hyphen, so at most one is left to trim at either end:
 * "Sci-Fi & Fantasy!" becomes "sci-fi-fantasy-" and then "sci-fi-fantasy". A name without Latin
 * letters or digits leaves nothing, and create then uses the random part alone as the share name.
 */
const slug = (name: string) =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

function create(call: CallTo<'POST groupCreationPathV2'>) {
  const sent = record(call.body.club);
  const user = me(call);
  const name = needed(sent.name, 'The name', 100);
  const _id = newId();
  // The checked fields are spread last and override the defaults above them, such as the
  // description and hashtags. Privacy needs a literal true; a string or a number leaves the club
  // public.
  const club: ClubRecord = {
    _id,
    name,
    description: '',
    category: groupName(text(sent.category)),
    owner: user._id,
    members: [user._id],
    isPrivate: sent.isPrivate === true,
    createDate: new Date().toISOString(),
    hashtags: [],
    invited: [],
    left: [],
    removed: [],
    shareName: '',
    ...checked(sent, WRITABLE),
  };
  // Many groups have the same name, and nobody may guess the link to this one.
  club.shareName = [slug(name), newId().slice(0, 16)].filter(Boolean).join('-');
  const made = call.service.world.clubs.add(club);
  user.clubs = [...user.clubs, _id];
  return answer(call, made);
}

const invite =
  (field: 'contacts' | 'followers') =>
  (call: Call & { body: { clubId?: unknown; contacts?: unknown; followers?: unknown } }) => {
    const { world } = call.service;
    const club = findClub(call.visible, text(call.body.clubId));
    const { _id } = me(call);
    if (!isMember(club, _id)) throw new Problem('Only members can invite others.');
    // For contacts this note, with their number, is all that is kept. Followers are users of the
    // service, so they also get an invitation and a message below.
    keepNote(world, 'invitation', _id, { club: club._id, count: list(call.body[field]).length });
    for (const user of field === 'followers' ? ids(call.body.followers) : []) {
      if (isMember(club, user)) continue;
      // A new invitation replaces the user's earlier one, so invited holds one entry per follower
      // and join credits whoever invited last.
      club.invited = [...club.invited.filter((one) => one.user !== user), { user, by: _id }];
      notify(world, { from: _id, to: user, action: 'club.FOLLOWER_INVITED', about: `club/${club._id}` });
    }
    return { result: { success: true } };
  };

const notifications = (on: boolean) => (call: Call) => {
  const user = me(call);
  const id = found(call)._id;
  // The record lists the clubs that are switched off. The id is taken out first in both cases, so
  // switching off twice still stores it once.
  user.disabledClubNotifications = (user.disabledClubNotifications ?? [])
    .filter((one) => one !== id)
    .concat(on ? [] : id);
  return { user: ownUser(user) };
};

/** Groups. */
export const clubs = family({
  'GET clubsPath': (call) => ({ clubs: open(call) }),
  'GET clubsSearchPath': (call) => ({
    results: open(call, (club) => club.name.toLowerCase().includes((call.query.q ?? '').toLowerCase())),
  }),
  'GET clubsByIdPath': shownClub,
  'GET discoverClubs': fresh,
  'GET discoverClubsWithCategory': fresh,
  'GET getMyClubsWithMembers': (call) => ({
    feed: {
      data: open(call, (club) => isMember(club, me(call)._id) && belongs([club.category], call.params.category)),
    },
  }),
  'PUT clubsJoinPath': join,
  'PUT clubsInvitationPath': openInvitation,
  'PUT clubsLeavePath': (call) => {
    const club = found(call);
    const { _id } = me(call);
    // Taking the id out before appending it keeps it in the list once. Somebody who is not a
    // member is not recorded as having left.
    if (isMember(club, _id)) club.left = [...club.left.filter((id) => id !== _id), _id];
    return remove(call, club, _id);
  },
  'PUT clubsRemoveMember': (call) => {
    const club = owned(call);
    const id = call.params.removeUserId ?? '';
    const answered = remove(call, club, id);
    // This follows remove, which throws for the owner, so the owner's id never lands here. The
    // entry makes openInvitation refuse the user until a join clears it.
    club.removed = [...club.removed.filter((one) => one !== id), id];
    return answered;
  },
  'GET clubsFeed': feed,
  'GET clubsFeedTabPath': feed,
  'GET privateClubActivityPath': (call) => {
    const members = new Set(entered(call).members);
    const liked = call.visible.items.where(
      (item) => Boolean(item.recommended) && members.has(item.userId) && belongs(item.categories, call.params.category),
    );
    // There is no cursor and the next one is dropped, so this shows one page of at most 12 items.
    return {
      result: page(liked, (item) => item.lastUpdateDate, '', 12).rows.map((item) => postView(call.visible, item)),
    };
  },
  'GET clubsMembers': (call) => {
    const { members } = entered(call);
    // The cursor is the last member already shown. Without one, indexOf gives -1 and the page
    // starts at 0. With 45 members the pages start at 0, 20 and 40; on the last, 60 is not below
    // 45, so next is null.
    const from = members.indexOf(call.query.usersBefore ?? '') + 1;
    const rows = members.slice(from, from + 20);
    return {
      users: cards(call.visible, rows),
      next: { usersBefore: from + 20 < members.length ? rows.at(-1)! : null },
    };
  },
  'POST groupCreationPathV2': create,
  'PUT groupEdit': (call) => answer(call, assign(owned(call), checked(call.body.club, WRITABLE))),
  'DELETE groupDeletionPath': (call) => {
    // Archiving keeps the record and sets a flag that open and join test. Events of the club that
    // are still live are ended along with it.
    const club = assign(owned(call), { archived: true });
    for (const event of call.service.world.events.where((one) => one.club === club._id && one.live))
      endEvent(call.service, event);
    return answer(call, club);
  },
  'POST groupCreationInviteContacts': invite('contacts'),
  'POST groupInviteFollowers': invite('followers'),
  'PUT userEnableNotifications': notifications(true),
  'PUT userDisableNotifications': notifications(false),
  'PUT pressedClubInviteInOnboarding': () => ({ success: true }),
});
