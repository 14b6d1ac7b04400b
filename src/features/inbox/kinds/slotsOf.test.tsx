import * as analytics from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import type { StackNavigation } from '@/features/comments/CommentRouter';
import { globalRootStore } from '@/features/stores/RootStore';
import * as navigation from '@/nav/navigationRef';
import { slotsOf } from './slotsOf';
import { createTargets } from './targets';

const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
const track = jest.spyOn(analytics, 'track').mockImplementation(() => {});
const targets = createTargets({} as StackNavigation, globalRootStore, () => {});
const told = new Set<string>();

const G = { _id: 'g', name: 'G' };
const secret = { ...G, isPrivate: true };
const message = (action: string, sourceObject: unknown, more: Partial<InboxMessage> = {}): InboxMessage => ({
  _id: 'm',
  action,
  sourceObject,
  sourceUser: { _id: 'ben', firstName: 'Ben' },
  targetUser: { _id: 'ann' },
  ...more,
});
const rowOf = (...about: Parameters<typeof message>) => slotsOf(message(...about), targets, told);

beforeEach(() => {
  jest.clearAllMocks();
  told.clear();
});

const book = { title: 'Dune', categories: ['Books'] };
const liked = (commentType: string, commentedOnObject: object) => ({ _id: 'c', commentType, commentedOnObject });

test.each<[string, unknown, object]>([
  [
    'mention.ON_ASK',
    { askText: 'What **now**?', club: secret },
    { text: 'mentioned you in their conversation: "What now? in <club>"', club: secret },
  ],
  [
    'ask.SUGGESTION_ADDED',
    { itemInfo: book, parentAsk: { owner: 'ann', club: secret } },
    { text: 'added a recommendation to your conversation about Books in <club>', canThank: true },
  ],
  [
    'ask.SUGGESTION_ADDED',
    { itemInfo: book, parentAsk: { owner: { _id: 'dov' } } },
    { text: 'suggested a Book on a post', canThank: false },
  ],
  [
    'ask.ASK_SENT_TO_FOLLOWER',
    { owner: { firstName: 'Dov' }, categories: ['Screenplay'], askText: 'Quick!' },
    { text: "shared Dov's ask with you.", bubble: 'I am looking for a TV Show or Movie. Quick!' },
  ],
  ['comment.CREATE', liked('ask', { club: secret }), { text: 'commented on your conversation in <club>' }],
  ['comment.LIKE', liked('list', { title: 'T', club: G }), { text: "liked your comment on 'T' in <club>", club: G }],
  ['comment.LIKE', liked('item', { title: 'T' }), { text: 'liked your comment on', title: 'T' }],
  ['comment.LIKE', liked('suggestion', { club: G }), { text: 'liked your comment in <club>' }],
  [
    'comment.REPLY',
    liked('reply', { comment: 'Yes', commentedOnObject: { itemInfo: book } }),
    { text: "replied to comment 'Yes' on", title: 'Dune' },
  ],
  ['comment.REPLY', liked('reply', { comment: 'Yes' }), { text: "replied to comment 'Yes'" }],
  [
    'comment.REPLY',
    liked('reply', { comment: 'Yes. '.repeat(400) }),
    { text: `replied to comment '${'Yes. '.repeat(28).trim()}…'` },
  ],
  [
    'item.RECOMMEND',
    { title: 'T', rating: 4, comments: [{ comment: 'Good' }] },
    { text: 'rated T (4 ★)', bubble: 'Good' },
  ],
  ['item.RECOMMEND', { title: 'T', comments: [{ comment: 'Good' }] }, { text: 'reviewed T' }],
  ['club.EVENT_STARTED', { name: 'E', club: G }, { text: "'E' event has started in G" }],
  ['list.LIKE_LIST', {}, { text: 'liked your list' }],
  ['misc.YEAR_IN_REVIEW_2023', null, { text: 'See your 2023 year in review now', isRecap: true }],
])('returns the row content of %s for the subject %j', (action, about, slots) =>
  expect(rowOf(action, about)).toMatchObject(slots),
);

test.each<[string, unknown, string, object]>([
  ['club.FOLLOWER_INVITED', G, 'ClubDetail', { clubId: 'g', userId: 'ben' }],
  ['club.CREATED_EVENT', { name: 'E', club: 'g' }, 'ClubDetail', { clubId: 'g' }],
  ['mention.ON_POST', { _id: 'p', itemInfo: book }, 'ItemDetail', { item: book }],
  ['list.ITEM_ADDED_TO_LIST', { list: { _id: 'l' }, item: { _id: 'b' } }, 'ListDetail', { listId: 'l', itemId: 'b' }],
  [
    'ask.SUGGESTION_LIKED',
    { _id: 's', parentAsk: { _id: 'a' } },
    'AskDetail',
    { ask: { _id: 'a' }, suggestionId: 's' },
  ],
  [
    'misc.SAY_THANKS',
    { ask: { _id: 'a', suggestions: [{ _id: 's', itemInfo: { _id: 'b' } }] }, suggestion: { _id: 'b' } },
    'AskDetail',
    { suggestionId: 's' },
  ],
])('opens the right screen for %s', (action, about, screen, params) => {
  rowOf(action, about)!.open!();
  expect(push).toHaveBeenCalledWith(screen, expect.objectContaining(params));
});

test("doesn't take the user out of another live event", () => {
  const { current } = globalRootStore.liveEventStore;
  const open = (_id: string) => {
    rowOf('club.EVENT_STARTED', { _id, name: 'E', club: G })!.open!();
    return push.mock.lastCall;
  };
  expect(open('e')).toEqual(['LiveEventDetail', expect.anything()]);
  current.set({ _id: 'e' }, null);
  expect(open('e')).toEqual(['LiveEventDetail', expect.anything()]);
  expect(open('f')).toEqual(['ClubDetail', expect.objectContaining({ eventId: 'f' })]);
  current.reset();
});

test('skips a message without its subject and reports that once per action', () => {
  expect([rowOf('list.LIKE_LIST', null), rowOf('list.LIKE_LIST', null)]).toEqual([null, null]);
  expect(rowOf('misc.SAY_THANKS', { suggestion: book })).toBeNull();
  expect(rowOf('user.FOLLOW_USER', null, { sourceUser: null })).toBeNull();
  expect(rowOf('item.DIRECT_MESSAGE', book)).toBeNull();
  expect(track.mock.calls.map(([, about]) => (about as { ItemAction: string }).ItemAction)).toEqual([
    'list.LIKE_LIST',
    'misc.SAY_THANKS',
    'user.FOLLOW_USER',
  ]);
});
