import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Comment } from '@/core/types';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { threads } from '@/records/comments/threads';
import { session } from '@/session/session';
import { settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { CardCommentSection } from './CardCommentSection';

const said = (_id: string, author: string, more: Partial<Comment>): Comment => ({
  _id,
  comment: `${author} on ${_id}`,
  commentSourceUser: { _id: author, firstName: author },
  commentedOnObject: 'film',
  commentType: 'item',
  archived: false,
  createDate: new Date().toISOString(),
  lastUpdateDate: new Date().toISOString(),
  ...more,
});

test.each([
  ['a comment on the item', {}],
  ['a reply to the displayed review', { commentType: 'reply', commentedOnObject: 'review' }],
])('doesn’t repeat a comment that the user has just written: %s', async (_, more) => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  threads.upsert([said('review', 'ben', { isInsight: true, createDate: '2020-01-01' })]);
  const { unmount } = render(
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection item={{ _id: 'film' }} type="item" composeEventName="listComposeEvent" />
      </ThemeProvider>
    </StoreProvider>,
  );
  fireEvent.press(screen.getByRole('button', { name: /Add a comment/ }));
  await act(async () => {
    threads.upsert([said('new', 'ann', more)]);
    await settled();
  });
  expect(screen.getAllByText(/ann on new/)).toHaveLength(1);
  unmount();
  threads.reset(); // also clears the timers that would evict the comments
});

test("displays a comment that the user has just written from the page's menu", () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const on = { commentType: 'ask', commentedOnObject: 'ask' };
  const old = { ...on, createDate: '2020-01-01' };
  threads.upsert([said('oldest', 'ben', old), said('older', 'cleo', old), said('newest', 'ann', on)]);
  const { unmount } = render(
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection item={{ _id: 'ask' }} type="ask" composeEventName="askComposeEvent" />
      </ThemeProvider>
    </StoreProvider>,
  );
  expect(screen.getByText(/ben on oldest/)).toBeTruthy();
  expect(screen.getByText(/ann on newest/)).toBeTruthy();
  expect(screen.queryByText(/cleo on older/)).toBeNull();
  unmount();
  threads.reset();
});

test('displays a linked reply only once if it is on a comment that the user has just written', () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const on = { commentType: 'ask', commentedOnObject: 'ask2' };
  threads.upsert([said('own', 'ann', on), said('linked', 'ben', { commentType: 'reply', commentedOnObject: 'own' })]);
  const { unmount } = render(
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection item={{ _id: 'ask2' }} type="ask" showCommentId="linked" />
      </ThemeProvider>
    </StoreProvider>,
  );
  expect(screen.getAllByText(/ben on linked/)).toHaveLength(1);
  unmount();
  threads.reset();
});

test('displays all comments on a post, even those older than its review, and puts the linked one first', () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const review = said('review', 'ann', { isInsight: true });
  const reply = (_id: string, on: string) => said(_id, 'cleo', { commentType: 'reply', commentedOnObject: on });
  const comments = [
    said('first', 'ben', { createDate: '2020-01-01', replies: [reply('answer', 'first')] }),
    { ...review, replies: [reply('second', 'review')] },
  ];
  const { unmount } = render(
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection
          item={{ _id: 'film', comments }}
          type="item"
          insight={review}
          showAllStyle
          showCommentId="second"
        />
      </ThemeProvider>
    </StoreProvider>,
  );
  const shown = screen.getAllByText(/^(ben|cleo) on /).map(({ props }) => String(props.children).trim());
  expect(shown).toEqual(['cleo on second', 'ben on first', 'cleo on answer']);
  unmount();
  threads.reset();
});

test("keeps a comment on a post in the preview when the post's author adds a review", () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const review = said('review', 'ben', { isInsight: true });
  const first = said('first', 'cleo', { createDate: '2020-01-01' });
  const card = (...comments: Comment[]) => (
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection item={{ _id: 'film', comments }} type="item" insight={review} onPress={() => {}} />
      </ThemeProvider>
    </StoreProvider>
  );
  const { unmount } = render(card(first, review));
  expect(screen.getAllByText(/ on (first|review)/)).toHaveLength(1);
  expect(screen.getByText(/cleo on first/)).toBeTruthy();
  expect(screen.queryByText(/View all/)).toBeNull();

  const answer = said('answer', 'dov', { commentType: 'reply', commentedOnObject: 'first' });
  screen.rerender(card({ ...first, replies: [answer] }, said('later', 'dov', { createDate: '2020-01-02' }), review));
  expect(screen.getByText('View all 3 comments')).toBeTruthy();
  unmount();
  threads.reset();
});

test("displays the first comment and its reply below the owner's review of an item in a list", () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  threads.upsert([
    said('review', 'ben', { isInsight: true, createDate: '2020-01-01' }),
    said('first', 'cleo', {}),
    said('answer', 'dov', { commentType: 'reply', commentedOnObject: 'first' }),
  ]);
  const { unmount } = render(
    <StoreProvider>
      <ThemeProvider>
        <CardCommentSection item={{ _id: 'film' }} type="item" onPress={() => {}} />
      </ThemeProvider>
    </StoreProvider>,
  );
  expect(screen.getByText(/cleo on first/)).toBeTruthy();
  expect(screen.getByText(/dov on answer/)).toBeTruthy();
  expect(screen.queryByText(/View all/)).toBeNull();
  unmount();
  threads.reset();
});
