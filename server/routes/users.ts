import type { PopulatedUser } from '@/api/routes/users';
import type { Item } from '@/core/types';
import { claimIn } from '../accounts/providers';
import { checkHandle, checkWords } from '../accounts/rules';
import { loginCodes } from '../accounts/Tickets';
import { together } from '../catalog/categories';
import { assign } from '../data/assign';
import { some } from '../data/shapes';
import { type UserRecord, userRecord } from '../data/types';
import { type Call, me, self, type CallTo } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { before, checked, hashtagsIn, ids, record } from '../http/read';
import { askView, asksOf } from '../records/asks';
import { leaveAddressBooks } from '../records/contacts';
import { itemsOf, itemView } from '../records/items';
import { mentionedIn } from '../records/mentioned';
import { newMessagesOf, type News, notifyOfMentions } from '../records/messages';
import { card, cards, findPeople, findUser, ownUser, profile, searchPeople } from '../records/users';
import { mayLook } from '../records/visible';

/**
 * Fields that users can change in their own record. Most of the others have their own route or are set by the service.
 */
const WRITABLE = some(userRecord.entries, [
  'firstName',
  'lastName',
  'handle',
  'description',
  'bio',
  'cityState',
  'gender',
  'birthYear',
  'emailOptIn',
  'timezoneOffset',
  'profileImageURL',
  'coverImageURL',
  'originalCoverImageURL',
  'notificationTokens',
  'phoneNumber',
  'smsOptIn',
  'mentions',
  'streamingDevices',
  'mediaSource',
  'referrer',
  'appSessionNumber',
  'defaultCoinColor',
  'interests',
  'todaySettings',
  'tvConnected',
  'quizVariantForToday',
  'discoverEndCardVariant',
]);
/** Fields that a request can remove by sending null. */
const CLEARABLE = [
  'description',
  'bio',
  'cityState',
  'gender',
  'birthYear',
  'phoneNumber',
  'profileImageURL',
  'coverImageURL',
  'originalCoverImageURL',
  'defaultCoinColor',
] as const;
/** How the user found the app. Only the first value is stored. */
const WRITE_ONCE_FIELDS = ['mediaSource', 'referrer'] as const;

/**
 * Returns the number of messages since the user last opened the inbox, not counting those that the inbox hides, for
 * example because their subject was deleted.
 */
const unreadCount = ({ service: { world }, visible }: Call, user: UserRecord) =>
  newMessagesOf(world, user).filter(({ _id }) => visible.messages.has(_id)).length;

/**
 * Lists that can have thousands of ids. They are left out if the request names only other fields, because the app
 * requests the unread counts every half minute.
 */
const LONG_LISTS = ['following', 'followers', 'asks'] as const;

function readOne(call: CallTo<'GET getUserByIdPath'>) {
  const viewer = me(call);
  const user = findUser(call.visible, call.params.userId ?? '');
  const populate = call.query.populate ?? '';
  const asks = asksOf(call.visible, user._id);
  const found: PopulatedUser = {
    ...profile(user, viewer),
    asks: asks.map((ask) => (populate.includes('asks') ? askView(call.visible, ask) : ask._id)),
  };
  const fields = call.query.fields?.split(',');
  for (const field of LONG_LISTS) if (fields && !fields.includes(field)) delete found[field];
  if (user === viewer) found.notificationCounter = unreadCount(call, user);
  for (const field of ['following', 'followers'] as const)
    if (found[field]) found[field] = call.visible.withoutBlockers(user[field]);
  for (const field of ['following', 'followers', 'blockedUsers'] as const) {
    if (populate.includes(field) && found[field]) found[field] = cards(call.visible, user[field]);
  }
  if (user === viewer && call.query.fields?.includes('marketingLoginCode'))
    found.marketingLoginCode = loginCodes.issue(call.token ?? '');
  return { user: found };
}

async function update(call: CallTo<'PUT updateUserPath'>) {
  const { world } = call.service;
  const user = self(call);
  const sent = record(call.body.user);
  const linked = await links(call, sent);
  const changes = checked(sent, WRITABLE);
  for (const field of WRITE_ONCE_FIELDS) if (user[field]) delete changes[field];
  const { handle } = changes;
  const isRenamed = handle !== undefined && handle !== user.handle;
  if (isRenamed) {
    if (user.handleLocked) throw new Problem('Your username can be changed only once.');
    checkHandle(world, handle, user);
  }
  if (changes.firstName !== undefined && !changes.firstName.trim()) throw new Problem('Please enter your name.');
  checkWords(changes.firstName ?? '', changes.lastName ?? '', changes.description ?? '');
  if (changes.referrer === user._id) delete changes.referrer;
  if (changes.phoneNumber !== undefined && changes.phoneNumber !== user.phoneNumber)
    leaveAddressBooks(world, user, 'contactsByPhone');
  const before = mentionedIn(world, user.description);
  assign(user, { ...changes, ...linked, ...(isRenamed && { formerHandle: user.handle, handleLocked: true }) });
  const news: News = { from: user._id, action: 'mention.ON_PROFILE', about: `user/${user._id}` };
  const mayRead = (id: string) => mayLook(world.users.get(id) ?? null, user);
  notifyOfMentions(world, mentionedIn(world, user.description).filter(mayRead), before, news);
  for (const field of CLEARABLE) if (sent[field] === null) delete user[field];
  if (changes.description !== undefined) user.hashtags = hashtagsIn(changes.description);
  return { user: ownUser(user) };
}

/**
 * Returns the fields that link the user to an account at a sign-in provider. Throws if the provider's token is missing
 * or invalid.
 */
async function links({ service, user }: Call, sent: Record<string, unknown>) {
  const { verify, world } = service;
  const claim = claimIn(sent);
  if (!claim) return {};
  if (!claim.token || !(await verify(claim))) throw new Problem('This account could not be checked. Please try again.');
  const owner = world.users.first((other) => other[`${claim.provider}Id`] === claim.id);
  if (owner && owner !== user) throw new Problem('This account belongs to another user already.');
  return { [`${claim.provider}Id`]: claim.id, [`${claim.provider}Token`]: claim.token };
}

export const users = family({
  'GET getUserByIdPath': readOne,
  'PUT updateUserPath': update,
  'GET getBasicUserByIdPath': ({ visible, params }) => ({
    user: card(visible, findUser(visible, params.userId ?? '')._id),
  }),
  'POST getMultipleUserPath': ({ visible, body }) => ({ users: cards(visible, ids(body.userIds)) }),
  'GET allUsersPath': ({ visible }) => ({ users: visible.users.all().map(({ _id }) => card(visible, _id)) }),
  'GET userSearchPath': (call) => ({ users: searchPeople(call.visible, me(call), call.query.q) }),
  'GET autocompleteMentionPath': (call) => ({
    users: findPeople(call.visible, me(call), call.query.q).slice(0, 10),
  }),

  'GET allItemsForUserPath': (call) => {
    const after = call.query.after ? before(call.query.after) : '';
    const fields = call.query.fields?.split(',').filter(Boolean);
    const changed = itemsOf(call.service.world, self(call)._id).filter((item) => item.lastUpdateDate >= after);
    // Always include the address, which only places have. The app displays and searches it, but doesn't list it in
    // `fields`.
    const isWanted = ([name]: [string, unknown]) => name === 'address' || fields?.includes(name);
    const chosen = (item: Item): Item => (fields ? Object.fromEntries(Object.entries(item).filter(isWanted)) : item);
    return { items: changed.map((item) => chosen(itemView(item))) };
  },

  'POST flowCompletePath': (call) => {
    const user = self(call);
    const profile = { ...user.interestProfile };
    // When the user has liked enough titles, the app sends only the category of the last one, such as "Shows". Movies
    // and shows are unlocked together.
    const categories = ids(call.body.categories).flatMap(together);
    for (const category of categories) profile[category] ??= [];
    user.interestProfile = profile;
    user.interests = [...new Set([...(user.interests ?? []), ...categories])];
    return { user: ownUser(user) };
  },
});
