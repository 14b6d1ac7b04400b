import { autorun } from 'mobx';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Comment } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { threads } from '@/records/comments/threads';
import { comments, resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { CommentStore } from './CommentStore';

const at = (minute: number) => new Date(Date.UTC(2027, 0, 1, 12, minute)).toISOString();
const comment = (_id: string, minute: number, more: Partial<Comment> = {}): Comment => ({
  _id,
  comment: _id,
  commentType: 'item',
  commentedOnObject: 'dune',
  archived: false,
  createDate: at(minute),
  ...more,
});
const reply = (_id: string, minute: number, on: string) =>
  comment(_id, minute, { commentType: 'reply', commentedOnObject: on });

const ids = (found: Comment[]) => found.map(({ _id }) => _id);

const dune = () => ({
  _id: 'dune',
  id: 4711,
  comments: [
    comment('second', 2),
    comment('review', 1, { isInsight: true, replies: [reply('answer', 3, 'review')] }),
    comment('deleted', 0, { archived: true }),
  ],
});

const store = new CommentStore({} as RootStore);

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  resetRecords();
  store.reset();
});

test("returns an item's comments, oldest first, and counts replies, without storing anything", () => {
  const section = store.getCommentSection(dune());
  expect(ids(section.comments)).toEqual(['review', 'second']);
  expect([section.commentsCount, section.insightCount]).toEqual([3, 1]);
  expect(ids(store.getCommentSection(section.comments[0]).comments)).toEqual(['answer']);
  expect(comments.get('second')).toBeUndefined();

  store.updateAndSetComment(comment('review', 1, { isInsight: true }));
  store.updateAndSetComment(reply('later', 4, 'review'));
  expect([section.commentsCount, ids(store.getCommentSection({ _id: 'review' }).comments)]).toEqual([4, ['later']]);
});

test('counts a new reply to a comment that was only embedded in its subject', () => {
  const section = store.getCommentSection(dune());
  store.updateAndSetComment(reply('later', 4, 'second'));
  expect([section.commentsCount, ids(section.comments)]).toEqual([4, ['review', 'second']]);
});

test('keeps the replies to a deleted comment and counts them once', () => {
  const section = store.getCommentSection(dune());
  store.updateAndSetComment({ ...section.comments[0]!, archived: true });
  expect([ids(section.comments), section.commentsCount]).toEqual([['second', 'answer'], 2]);
});

test("hides a blocked user's comments but not the replies of others", () => {
  const commentSourceUser = { _id: 'ben' };
  const replies = [{ ...reply('his', 3, 'first'), commentSourceUser }, reply('hers', 4, 'first')];
  store.updateAndSetComment(comment('first', 0, { commentSourceUser, replies }));
  const shown: string[][] = [];
  const stop = autorun(() => shown.push(ids(store.getCommentSection({ _id: 'dune' }).comments)));
  session.setUser({ _id: 'ann', blockedUsers: ['ben'] });
  expect(store.getCommentSection({ _id: 'first' }).commentsCount).toBe(1);
  session.setUser({ _id: 'ann', blockedUsers: [] });
  stop();
  expect(shown).toEqual([['first'], ['hers'], ['first']]);
});

test('shows a change in every thread, and ignores an older copy of the comment', () => {
  const author = { _id: 'ben', handle: 'ben' };
  store.updateAndSetComment(comment('second', 2, { commentSourceUser: author }));
  store.updateAndSetComment({ _id: 'second', comment: 'Edited', likes: ['ann'], commentSourceUser: 'ben' });
  const edited = { comment: 'Edited', likes: ['ann'], commentSourceUser: author, createDate: at(2) };
  expect(store.getCommentSection({ _id: 'dune' }).comments).toMatchObject([edited]);

  // An older copy from a feed.
  const source = { _id: 'dune', comments: [comment('second', 2)] };
  expect(store.addCommentsFromItem({ source }).comments).toMatchObject([edited]);
  store.updateAndSetComment({ _id: 'second', archived: true });
  expect(store.getCommentSection(source).comments).toEqual([]);
});

test('resolves a reply in a feed to the subject of its parent comment, and fetches missing comments once', async () => {
  const asked = fakeServer({ comment: comment('second', 2) });
  const entry = { source: { _id: 'answer', commentedOnObject: { _id: 'review', commentedOnObject: 'dune' } } };
  expect(store.addCommentsFromItem(entry)._id).toBe('dune');
  const tips = { _id: 'dune', comments: ['second'] };
  store.addCommentsFromItem(tips);
  store.addCommentsFromItem(tips);
  await settled();
  expect([asked.length, ids(store.getCommentSection(tips).comments)]).toEqual([1, ['second']]);

  // Threads are evicted after their page has closed.
  comments.remove('second');
  store.addCommentsFromItem(tips);
  await settled();
  expect([asked.length, comments.get('second')?.comment]).toEqual([2, 'second']);
});

test('removes a comment on an item in a list if it was deleted on another device', async () => {
  store.updateAndSetComment(comment('first', 1));
  store.updateAndSetComment(comment('second', 2));
  const asked = fakeServer({ comment: comment('second', 2, { archived: true }) });
  const item = { _id: 'dune', comments: ['first'] };
  store.addCommentsFromItem(item, { _id: 'list' });
  await settled();
  expect([asked.length, ids(store.getCommentSection(item).comments)]).toEqual([1, ['first']]);
});

test('fetches many comments on an item in a list with one request, and separately only those that aren’t in its thread', async () => {
  const thread = Array.from({ length: 50 }, (_, minute) => comment(`c${minute}`, minute));
  const asked = fakeServer({ comments: thread }, { comment: comment('tip', 50, { commentType: 'listTip' }) });
  const item = { _id: 'dune', comments: [...ids(thread), 'tip'] };
  for (const _ of ['mounted', 'mounted again']) store.addCommentsFromItem(item, { _id: 'list' });
  await settled();
  expect([asked.length, store.getCommentSection(item).commentsCount]).toEqual([2, 51]);
});

test('evicts comments that are no longer observed, except whole threads and those that the user wrote or changed', () => {
  jest.useFakeTimers();
  const look = () => autorun(() => store.getCommentSection({ _id: 'dune' }).commentsCount);
  store.updateAndSetComment(comment('mine', 1, { commentSourceUser: 'ann' }));
  store.updateAndSetComment(comment('liked', 2));
  store.updateAndSetComment(comment('other', 3));
  threads.deferKeep()([comment('read', 4)]);
  threads.change(comment('liked', 2), { show: { likes: ['ann'] }, send: (done) => done(null, {}) });
  look()();
  jest.advanceTimersByTime(900);
  const stop = look();
  jest.advanceTimersByTime(5000);
  const kept = () => ids(store.getCommentSection({ _id: 'dune' }).comments);
  expect(kept()).toEqual(['mine', 'liked', 'other', 'read']);
  stop();
  jest.advanceTimersByTime(1000);
  expect([kept(), comments.get('other')]).toEqual([['mine', 'liked', 'read'], undefined]);
  jest.useRealTimers();
});

test('clears everything when the user signs out', () => {
  store.updateAndSetComment(comment('second', 2));
  resetRecords();
  EventEmitterManager.emit(null, EVENTS.LOGGED_OUT);
  expect(store.getCommentSection({ _id: 'dune' }).commentsCount).toBe(0);
});

test('shows comments on an item in a list, and replies to them, only in that list', () => {
  store.updateAndSetComment(comment('present', 1, { listId: 'private' }));
  store.updateAndSetComment(reply('idea', 2, 'present'));
  store.updateAndSetComment(comment('general', 3));
  const written = (list?: { _id: string }) => ids(store.getCommentSection({ _id: 'dune' }, list).getAllComments());
  expect(written({ _id: 'private' })).toEqual(['present', 'idea', 'general']);
  expect([written({ _id: 'public' }), written()]).toEqual([['general'], ['general']]);
  expect(ids(store.getCommentSection({ _id: 'present' }).comments)).toEqual(['idea']);
});
