import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Ask, Comment, Done, Item, User } from '@/core/types';
import { KVComment } from '@/records/comments/KVComment';
import { KVItem } from '@/records/items/KVItem';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { liveService } from '@/test/liveService';
import { catalog } from '../../server/catalog/catalog';
import { AskService } from './AskService';
import { ChatService } from './ChatService';
import { ClubsService } from './ClubsService';
import { CommentService } from './CommentService';
import { DiscussionService } from './DiscussionService';
import { FeedService } from './FeedService';
import { GroupCreationService } from './GroupCreationService';
import { ItemService } from './ItemService';
import { ListService } from './ListService';
import { PreferenceService } from './PreferenceService';
import type { ChatThread } from './routes/liveEvents';
import { UserService } from './UserService';

// Runs the services against the local server: writes something as one user and reads it as another.

let service: Awaited<ReturnType<typeof liveService>>;
beforeAll(async () => {
  service = await liveService();
  accountState.setCurrentUser = (fields) => session.setUser({ ...session.user, ...fields });
});
afterAll(() => service.stop());

const resultOf = <T>(call: (done: Done<T>) => void) =>
  new Promise<T>((resolve, reject) => call((error, result) => (error ? reject(error) : resolve(result as T))));
const refusal = expect.objectContaining({ code: 1000 });
const idOf = (handle: string) => service.world.users.first((user) => user.handle === handle)!._id;

const people = new Map<string, { user: User; token: string }>();
/** Switches to another user, as if on their own phone. */
async function as(handle: string) {
  if (session.signedIn) people.set(session.user.handle!, { user: session.user, token: session.token! });
  const known = people.get(handle);
  const { user, token } =
    known ??
    (await new Promise<{ user: User; token: string }>((resolve) => {
      UserService.loginUser(`${handle}@korvanta.example`, 'korvanta-test', (_, found, authToken) =>
        resolve({ user: found!, token: authToken! }),
      );
    }));
  session.begin(token);
  session.setUser(user);
}

const dune = catalog.named('Books', 'Dune');
const comment = (text: string) => new KVComment({ comment: text });

test('opens a private list to invited users only', async () => {
  await as('ann');
  const made = await ListService.createListWithItemsPromise(
    { title: 'For Ben', categories: ['Books'], isPrivate: true },
    [new KVItem(dune)],
  );
  const read = () => resultOf((done) => ListService.getListById(made!._id, null, null, done));
  await as('ben');
  await expect(read()).rejects.toEqual(refusal);
  await as('ann');
  await resultOf((done) => ListService.inviteUserToCustomList(made!._id, idOf('ben'), done));
  await as('ben');
  expect(await read()).toMatchObject({ title: 'For Ben', items: [{ title: 'Dune' }], owner: { handle: 'ann' } });
  await expect(ListService.updateListPromise(made!._id, { title: 'Mine' })).rejects.toEqual(refusal);
});

test('shows an ask only to the people it was sent to', async () => {
  await as('ann');
  const draft = { askText: 'Which dune?', categories: ['Books'], networkType: 'users', networkUsers: [idOf('ben')] };
  const { _id: askId } = await resultOf<Ask>((done) => AskService.create(draft, done));
  const read = () => resultOf((callback) => AskService.getByAskId({ askId, callback }));
  expect(session.user.asks?.[0]).toMatchObject({ _id: askId });
  await as('dov');
  await expect(read()).rejects.toEqual(refusal);
  await as('ben');
  await resultOf((done) => AskService.createSuggestion(askId, { ...dune }, done));
  await as('ann');
  expect(await read()).toMatchObject({ suggestions: [{ itemInfo: { title: 'Dune' } }] });
  await resultOf((done) => AskService.closeAsk(askId, done));
  expect(session.user.asks?.[0]).toMatchObject({ open: false });
});

test("shows a private group's posts to members only", async () => {
  await as('ann');
  const club = await GroupCreationService.createGroup('Sand', 'Dry', 'Books', null, true);
  await resultOf((done) => DiscussionService.create({ text: 'First words', club: club._id }, done));
  const read = () => resultOf((done) => ClubsService.getClubFeed(club._id, 'global', null, done));
  const isMember = () => new Promise((resolve) => ClubsService.verifyMember(club, resolve));
  await as('ben');
  await expect(read()).rejects.toEqual(refusal);
  expect(await isMember()).toBe(false);
  // Knowing a member doesn't count as an invitation.
  await expect(resultOf((done) => ClubsService.join(club._id, idOf('ann'), done))).rejects.toEqual(refusal);
  await as('ann');
  await GroupCreationService.inviteFollowers(club._id, [{ _id: idOf('ben') }]);
  await as('ben');
  await resultOf((done) => ClubsService.join(club._id, idOf('ann'), done));
  expect(await isMember()).toBe(true);
  expect(await read()).toMatchObject({ feed: [{ type: 'discussion', entry: { text: 'First words' } }] });
});

test('loads more people than the server accepts in one request', async () => {
  await as('ann');
  const ids = [idOf('ben'), ...Array.from({ length: 2500 }, (_, at) => `gone ${at}`), idOf('dov')];
  expect(await resultOf((done) => UserService.getMultipleUsers(ids, done))).toMatchObject([
    { handle: 'ben' },
    { handle: 'dov' },
  ]);
});

test('opens a private profile once the follow request is approved', async () => {
  await as('ben');
  const read = () => resultOf((done) => FeedService.getBookmarkedFeed(idOf('oona'), null, 'All', done));
  await resultOf((done) => UserService.unfollow(idOf('oona'), done));
  const emit = jest.spyOn(EventEmitterManager, 'emit');
  await resultOf((done) => UserService.follow(idOf('oona'), done));
  expect(emit).toHaveBeenCalledWith(null, 'sentProfileRequest', idOf('oona'));
  await expect(read()).rejects.toEqual(refusal);
  await as('oona');
  await resultOf((done) => UserService.approveFollowRequest(idOf('ben'), done));
  await as('ben');
  expect(await read()).toHaveProperty('feed');
});

test('shows a review to everyone until its author deletes it', async () => {
  await as('ann');
  const item = await resultOf<Item>((done) => ItemService.markDone(dune, done));
  const { _id } = await resultOf<Comment>((done) => CommentService.comment(item._id!, comment('All that sand'), done));
  const read = async () => {
    const page = await new Promise<{ comments?: object[] }>((resolve) =>
      ItemService.getItemTipsPaginated('Books', null, null, dune.thirdPartyId, resolve),
    );
    return page.comments?.filter((one) => (one as { _id: string })._id === _id);
  };
  await as('ben');
  expect(await read()).toMatchObject([{ comment: 'All that sand' }]);
  await expect(resultOf((done) => CommentService.archiveComment(_id, done))).rejects.toEqual(refusal);
  await as('ann');
  await resultOf((done) => CommentService.archiveComment(_id, done));
  await as('ben');
  expect(await read()).toEqual([]);
});

test('delivers a message to the members of a thread only', async () => {
  const threads = () => resultOf<ChatThread[]>((done) => ChatService.getThreads(done));
  await as('ann');
  await new Promise((resolve) => ChatService.createThread([idOf('greta')], resolve));
  const { _id } = (await threads())[0]!;
  await ChatService.postMessageV2(_id, 'Tea?');
  await as('greta');
  expect(await threads()).toContainEqual(
    expect.objectContaining({ _id, messages: [expect.objectContaining({ text: 'Tea?' })] }),
  );
  await as('ben');
  expect(await threads()).not.toContainEqual(expect.objectContaining({ _id }));
});

test('keeps muted users private to the user who muted them', async () => {
  const muted = async () => {
    await new Promise((resolve) => PreferenceService.getPreferences(resolve));
    return PreferenceService.preferences.mutedUsers;
  };
  await as('ann');
  await new Promise((resolve) => PreferenceService.muteUser({ reportedUser: idOf('dov') }, resolve));
  expect(await muted()).toMatchObject([{ handle: 'dov' }]);
  await as('ben');
  expect(await muted()).toEqual([]);
});

test.each(['mark/private', '../mark/private', 'a?b=c', '#', '..'])('rejects the user id "%s"', async (id) => {
  await as('ann');
  await expect(resultOf((done) => UserService.getBasicUserById(id, done))).rejects.toBeDefined();
  await expect(resultOf((done) => UserService.follow(id, done))).rejects.toBeDefined();
  expect(service.world.users.get(idOf('ann'))?.isPrivate).toBe(false);
});
