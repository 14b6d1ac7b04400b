import type { FollowCard } from '@/api/routes/users';
import { getFullName } from '@/core/personNames';
import type { SuggestedUser } from '@/core/types';
import type { ItemRecord, UserRecord } from '../data/types';
import { type Call, me, self } from '../http/Call';
import { family } from '../http/family';
import { ids, record, text } from '../http/read';
import { clubView } from '../records/clubs';
import { contactsOf, findByEmail, findByPhone, hasInvited, matchContacts } from '../records/contacts';
import { follow } from '../records/following';
import { recordsBy } from '../records/items';
import { notify } from '../records/messages';
import { storeNote } from '../records/notes';
import { wantsOnPage } from '../records/preferences';
import { strangers } from '../records/strangers';
import { followersAmongFriends, sharedInterest, suggestedPerson } from '../records/suggestedPeople';
import { card, cards, findUser, ownUser } from '../records/users';
import { mayLook } from '../records/visible';
import { suggestedClubs } from './groups/suggestedClubs';

const PEOPLE_PER_CARD = 4;

const MAX_SUGGESTED = 100;

/** Returns people whom the user could follow, each with an interest that they share with the user, if there is one. */
const similar = (call: Call) => {
  const user = me(call);
  const closest = strangers(call.visible, user).slice(0, MAX_SUGGESTED);
  const users = closest.map((other): SuggestedUser => ({
    ...suggestedPerson(call.visible, user, other),
    type: 'interest',
    category: sharedInterest(user, other),
  }));
  return { users };
};

/** Returns people whom the user's friends follow. */
const network = (call: Call) => {
  const user = me(call);
  const followed = new Set(user.following.flatMap((id) => call.visible.users.get(id)?.following ?? []));
  const near = strangers(call.visible, user).filter((other) => followed.has(other._id) && mayLook(user, other));
  const users = near.slice(0, MAX_SUGGESTED).map((other): SuggestedUser => {
    const reasonUsers = cards(call.visible, followersAmongFriends(user, other));
    return { ...suggestedPerson(call.visible, user, other), type: 'network', reasonUsers };
  });
  return { users };
};

const experts = (call: Call) => {
  const isShown = ({ _id, status }: UserRecord) =>
    status === 'VIP' && wantsOnPage(call.visible, me(call), { _id, owner: _id });
  return { users: call.visible.users.where(isShown).map((user) => suggestedPerson(call.visible, me(call), user)) };
};

/** Returns the people whom the user follows and who like the title, except muted ones. */
const recommenders = (call: Call, category: string, thirdPartyId: string) => {
  const isShown = ({ _id, userId, categories, recommended }: ItemRecord) =>
    recommended && wantsOnPage(call.visible, me(call), { _id, owner: userId, categories });
  const found = recordsBy(call.visible, me(call).following, category, thirdPartyId).filter(isShown);
  return cards(
    call.visible,
    found.map((item) => item.userId),
  );
};

const noted = (kind: string) => (call: Call) => {
  storeNote(call.service.world, kind, me(call)._id, call.body);
  return { success: true };
};

export const people = family({
  'GET getSimilarUsersPath': similar,
  'GET getNetworkFriendsPath': network,
  'GET onboardingSuggestedUsers': similar,
  'GET getFeaturedProfilesPath': experts,
  'GET allExpertsPath': experts,
  'POST expertsPath': experts,
  'GET recommendedFollowPath': (call) => {
    const user = me(call);
    const [first, ...others] = similar(call).users.filter(({ category }) => category);
    const together = others.slice(0, PEOPLE_PER_CARD);
    const cardType = 'user-follow';
    const result: FollowCard[] = [];
    if (together.length)
      result.push({
        cardType,
        title: 'People to follow',
        subtitle: 'They share your interests',
        users: together,
      });
    if (first)
      result.push({
        cardType,
        title: 'Your closest match',
        subtitle: `You and ${getFullName(first)} have a lot in common`,
        users: [first],
      });
    for (const club of new Set(
      (user.interests ?? []).flatMap((interest) => suggestedClubs(call, interest).slice(0, 1)),
    ))
      result.push({ cardType: 'group-follow', club: clubView(call.visible, club) });
    return { result };
  },
  'GET myNetworkPath': (call) => ({
    network: recommenders(call, call.query.category ?? '', call.query.thirdPartyId ?? ''),
  }),
  'POST myNetworkBatched': (call) => ({
    network: Object.fromEntries(
      ids(call.body.thirdPartyIds).map((id) => [id, recommenders(call, text(call.body.category), id)]),
    ),
  }),
  'PUT ignoreSuggestedUserPath': (call) => {
    const user = me(call);
    user.ignoredSuggestedUsers = [
      ...new Set([...(user.ignoredSuggestedUsers ?? []), ...ids([call.body.ignoreUserId])]),
    ];
    return { user: ownUser(user) };
  },
  'GET influencedByPath': () => ({ success: true }),

  'GET reverseEmailSearchPath': (call) => ({ result: findByEmail(call.visible, me(call), call.params.email) }),
  'GET reversePhoneSearchPath': (call) => ({ result: findByPhone(call.visible, me(call), call.params.phone) }),
  'POST uploadContactsPath': (call) => {
    matchContacts(call.visible, self(call), call.body.contacts);
    return { success: true };
  },
  'GET contactFriendsPath': (call) => ({ users: contactsOf(call.visible, self(call)) }),

  'POST inviteUsersByEmailPath': noted('invitation'),
  'POST inviteContactsPath': noted('invitation'),
  'POST personalInvitesPath': noted('invitation'),
  'POST addUserToReferredUsersPath': (call) => {
    const referrer = findUser(call.visible, call.params.userId ?? '');
    const { _id, referrer: first = referrer._id } = me(call);
    // Users may open more invitations later, but only the first inviter gets credit for the sign-up.
    if (referrer._id !== _id && referrer._id === first)
      referrer.referralSignups = [...new Set([...(referrer.referralSignups ?? []), _id])];
    return { success: true };
  },
  'POST autofollowFromPersonalInvitePath': (call) => {
    const { world } = call.service;
    const [user, inviter] = [me(call), findUser(call.visible, text(call.body.followId))];
    follow(world, user, inviter);
    // Only a stored invitation makes users follow each other, whatever the link says.
    if (hasInvited(world, inviter, user)) follow(world, inviter, user);
    return { user: ownUser(user) };
  },
  'POST directMessageItemPath': (call) => {
    const { world } = call.service;
    const from = me(call)._id;
    const { _id, title } = record(call.body.item);
    if (call.visible.items.hides(text(_id))) return { success: true }; // responds as if the item didn't exist
    for (const to of ids(call.body.targetUserIds)) {
      notify(world, {
        from,
        to,
        action: 'item.DIRECT_MESSAGE',
        about: `item/${text(_id)}`,
        additionalContent: text(call.body.message) || text(title),
      });
    }
    return { success: true };
  },
  'DELETE removeDirectMessagePath': (call) => {
    const message = call.service.world.messages.get(call.params.dmId ?? '');
    if (message?.targetUser === me(call)._id) call.service.world.messages.delete(message._id);
    return { success: true };
  },
  'POST userSendToFollowerPath': (call) => {
    const { world } = call.service;
    const shown = findUser(call.visible, call.params.userId ?? '');
    for (const to of ids(call.body.followerIds))
      notify(world, { from: me(call)._id, to, action: 'user.SENT_TO_FOLLOWER', about: `user/${shown._id}` });
    return { user: card(call.visible, shown._id) };
  },
});
