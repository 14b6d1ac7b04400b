import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { CommentRouter, type StackNavigation } from './CommentRouter';

const comment = (commentType: string, on: string, _id = 'c1') => ({
  comment: { _id, commentType, commentedOnObject: on, archived: false },
});
const REFUSED = { error: { code: 1000, message: 'Gone.' } };

const alert = jest.spyOn(overlays, 'simpleAlert').mockImplementation(() => {});
const stack = { push: jest.fn(), replace: jest.fn(), pop: jest.fn(), isFocused: jest.fn(() => true) };
const navigation = stack as unknown as StackNavigation;

beforeEach(() => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each<[string, object[], string, object]>([
  ['an item', [comment('item', 'x')], 'SingleFeedItemView', { itemId: 'x', commentId: 'c1' }],
  [
    'a post',
    [comment('post', 'x'), { post: { _id: 'x', club: 'g' } }],
    'Comments',
    { post: expect.objectContaining({ club: 'g' }), commentId: 'c1' },
  ],
  ['a discussion', [comment('discussion', 'x')], 'ClubDiscussion', { discussionId: 'x', commentId: 'c1' }],
  ['a list', [comment('list', 'x')], 'ListComments', { listId: 'x', commentId: 'c1' }],
  [
    'an item of a list',
    [{ comment: { ...comment('item', 'i').comment, listId: 'x' } }],
    'ListComments',
    { listId: 'x', commentId: 'c1' },
  ],
  [
    'a comment on a list (as a reply)',
    [comment('reply', 'c0'), comment('list', 'x', 'c0')],
    'ListComments',
    { listId: 'x', commentId: 'c1' },
  ],
  [
    'a suggestion',
    [comment('suggestion', 's'), { suggestion: { _id: 's', parentAsk: { _id: 'x' } } }],
    'AskComments',
    { askId: 'x', commentId: 'c1' },
  ],
])('opens the page of a comment on %s and highlights the comment', async (_what, replies, page, params) => {
  fakeServer(...replies);
  CommentRouter.routeComment('c1', navigation, true, 'c1');
  for (const _reply of replies) await settled();
  expect(stack.push).toHaveBeenCalledWith(page, expect.objectContaining(params));
});

test.each([
  ['the comment', [REFUSED]],
  ['the comment’s subject', [comment('suggestion', 's'), REFUSED]],
])(
  'shows an alert if %s is missing, and closes the calling screen only if it should be replaced',
  async (_what, replies) => {
    for (const opensAbove of [true, false]) {
      fakeServer(...replies);
      CommentRouter.routeComment('c1', navigation, opensAbove, 'c1');
      for (const _reply of replies) await settled();
      expect(stack.pop).toHaveBeenCalledTimes(opensAbove ? 0 : 1);
    }
    expect(alert.mock.calls).toEqual(Array(2).fill(['', 'Gone.']));
  },
);

test("doesn't navigate after the user has left the screen, and passes a comment without a page to the callback", async () => {
  const callback = jest.fn();
  fakeServer(comment('listTip', 'x'));
  CommentRouter.routeComment('c1', navigation, false, 'c1', null, callback);
  await settled();
  expect(callback).toHaveBeenCalledWith(null, expect.objectContaining({ _id: 'c1' }));

  stack.isFocused.mockReturnValue(false);
  fakeServer(comment('list', 'x'));
  CommentRouter.routeComment('c1', navigation, false, 'c1');
  await settled();
  expect(stack.replace).not.toHaveBeenCalled();
});
