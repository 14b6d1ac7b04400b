import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Comment } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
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

const ids = (comments: Comment[]) => comments.map(({ _id }) => _id);

/** A book's record has the provider's id besides its own. */
const dune = () => ({
  _id: 'dune',
  id: 4711,
  comments: [
    comment('second', 2),
    comment('review', 1, { isInsight: true, replies: [reply('answer', 3, 'review')] }),
    comment('deleted', 0, { archived: true }),
  ],
});

test('an item has its comments, oldest first, and counts the answers to them', () => {
  const store = new CommentStore({} as RootStore);
  const section = store.getCommentSection(dune());
  expect(ids(section.comments)).toEqual(['review', 'second']);
  expect([section.commentsCount, section.insightCount]).toEqual([3, 1]);
  expect(ids(store.getCommentSection({ _id: 'review' }).comments)).toEqual(['answer']);

  store.updateAndSetComment(reply('later', 4, 'review'));
  expect([section.commentsCount, ids(store.getCommentSection({ _id: 'review' }).comments)]).toEqual([
    4,
    ['answer', 'later'],
  ]);
});

test('a change shows wherever the comment stands, and an older copy does not undo it', () => {
  const store = new CommentStore({} as RootStore);
  const author = { _id: 'ben', handle: 'ben' };
  store.updateAndSetComment(comment('second', 2, { commentSourceUser: author }));
  store.updateAndSetComment({ _id: 'second', comment: 'Edited', likes: ['ann'], commentSourceUser: 'ben' });
  const { comments } = store.getCommentSection({ _id: 'dune' });
  expect(comments).toMatchObject([{ comment: 'Edited', likes: ['ann'], commentSourceUser: author, createDate: at(2) }]);

  // The same comment, embedded in another thing that was loaded before the edit.
  store.getCommentSection({ _id: 'feed', comments: [comment('second', 2)] });
  expect(store.getComment({ _id: 'second' })).toMatchObject({ comment: 'Edited', likes: ['ann'] });
  store.updateAndSetComment({ _id: 'second', archived: true });
  expect(store.getCommentSection({ _id: 'dune' }).comments).toEqual([]);
});

test('nothing is left for the next user of the device', () => {
  const store = new CommentStore({} as RootStore);
  store.getCommentSection(dune());
  EventEmitterManager.emit(null, EVENTS.LOGGED_OUT);
  expect([store.commentsMap.size, store.getCommentSection({ _id: 'dune' }).commentsCount]).toEqual([0, 0]);
});
