import type { ComposeRequest } from '@/core/models/ComposeRequest';
import type { Comment, Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { sendComment, sendSuggestion } from './sendComment';

const written = { text: 'Twice in a week.', mentions: ['ben'], image: '/files/1.png' };
const ann = { _id: 'ann' };
const ben = { _id: 'ben' };
const review = (_id: string, archived = false): Comment => ({ _id, isInsight: true, archived, commentType: 'item' });
const film = { thirdPartyId: 7, categories: ['Movies'], title: 'Arrival' };

beforeEach(() => {
  resetRecords();
  globalRootStore.itemStore.reset();
  session.begin('token');
  session.setUser(ann);
});

test.each<[string, ComposeRequest, string]>([
  ['a post', { item: { _id: 'p1', ...film, sourceUser: ben } }, '/api/comments/p1'],
  [
    'a post with a review, as a reply to the review',
    { item: { _id: 'p1', ...film, sourceUser: ben, comments: [review('r1')] } },
    '/api/comments/r1/reply',
  ],
  [
    'a post whose review was deleted',
    { item: { _id: 'p1', ...film, sourceUser: ben, comments: [review('r1', true)] } },
    '/api/comments/p1',
  ],
  ['a list', { list: { _id: 'l1' } }, '/api/lists/l1/comment'],
  ['an ask', { ask: { _id: 'a1' } }, '/api/asks/a1/comment'],
  [
    'a suggestion, even if its ask is given too',
    { suggestion: { _id: 's1' }, ask: { _id: 'a1' } },
    '/api/asks/suggestions/s1/comment',
  ],
  ['a discussion', { discussion: { _id: 'd1' } }, '/api/comments/discussion/d1'],
  ['a comment', { list: { _id: 'l1' }, replyingTo: { _id: 'c1' } }, '/api/comments/c1/reply'],
  ['a reply, under the same parent comment', { replyingTo: { _id: 'c2' }, parent: 'c1' }, '/api/comments/c1/reply'],
])('posts a comment on %s', async (_, request, path) => {
  const asked = fakeServer({ comment: { _id: 'new', comment: written.text } });
  const done = jest.fn();
  sendComment(request, written, done);
  await settled();
  expect(asked[0]).toMatchObject({
    method: 'POST',
    path,
    body: {
      comment: { comment: written.text, mentions: ['ben'], imageURLs: ['/files/1.png'], commentSourceUser: 'ann' },
    },
  });
  expect(done.mock.calls).toEqual([[null, expect.objectContaining({ _id: 'new' })]]);
});

test('suggests an item again only if the user has replaced it, not when the comment has to be resent', async () => {
  const [first, second]: Suggestion[] = [{ _id: 's1' }, { _id: 's2' }];
  const error = { code: 1, message: 'Not now.' };
  const comment = { _id: 'new' };
  const asked = fakeServer({ suggestion: first }, { error }, { error }, { suggestion: second }, { comment });
  const sent = {};
  const done = jest.fn();
  for (const item of [film, film, { ...film, thirdPartyId: 8 }]) {
    sendSuggestion({ ask: { _id: 'a1' }, item, sent }, written, done);
    await settled();
    await settled();
  }
  expect(asked.map(({ path }) => path)).toEqual([
    '/api/asks/a1/suggestions',
    '/api/asks/suggestions/s1/comment',
    '/api/asks/suggestions/s1/comment',
    '/api/asks/a1/suggestions',
    '/api/asks/suggestions/s2/comment',
  ]);
  expect(done.mock.calls).toEqual([[error], [error], [null, expect.objectContaining(comment)]]);
});

test('sends the photo with a suggested item, even without text', async () => {
  const asked = fakeServer({ suggestion: { _id: 's1' } }, { comment: { _id: 'new' } });
  sendSuggestion({ ask: { _id: 'a1' }, item: film, sent: {} }, { ...written, text: '' }, jest.fn());
  await settled();
  await settled();
  expect(asked[1]?.body).toMatchObject({ comment: { imageURLs: ['/files/1.png'] } });
});

test("posts a comment on an item in the user's own list to that list, not as a reply to their public review", async () => {
  const asked = fakeServer({ comment: { _id: 'new' } });
  const item = { _id: 'i1', ...film, sourceUser: ann, comments: [review('r1')] };
  sendComment({ item, list: { _id: 'l1' } }, written, jest.fn());
  await settled();
  expect(asked[0]).toMatchObject({ path: '/api/comments/i1', body: { comment: { listId: 'l1' } } });
});

test.each([
  ['a post without comments, which may become the user’s review', [], undefined],
  ['a post with comments, as an answer', [{ _id: 'c1', commentSourceUser: ben, archived: false }], false],
])(
  'lets a comment on the user’s own rating become a review only if there are no other comments: %s',
  async (_, comments, isInsight) => {
    const asked = fakeServer({ comment: { _id: 'new' } });
    sendComment({ item: { _id: 'i1', ...film, sourceUser: ann, comments } }, written, jest.fn());
    await settled();
    expect((asked[0]!.body as { comment: Comment }).comment.isInsight).toBe(isInsight);
  },
);
