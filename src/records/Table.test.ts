import { autorun } from 'mobx';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, Item } from '@/core/types';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { personOf } from './knownPeople';
import { Table } from './Table';
import { clubs, lists, people } from './tables';
import { deferFeedUpdates } from './upsertNested';

interface Post {
  _id: string;
  text?: string;
  likes?: string[];
  archived?: boolean;
  author?: string | { _id: string; name: string };
}

const posts = new Table<Post>({ keyOf: ({ _id }) => _id });
const toasts = jest.spyOn(EventEmitterManager, 'emit').mockImplementation(() => {});
let sent: Done<Post>[] = [];
const send = (done: Done<Post>) => void sent.push(done);
const like = (who: string, done?: Done<Post>) =>
  posts.change<Post>({ _id: 'p' }, { show: ({ likes = [] }) => ({ likes: [...likes, who] }), send }, done);
const seen = () => posts.get('p')?.likes?.join('');

beforeEach(() => {
  sent = [];
  posts.reset();
  session.begin('token');
  toasts.mockClear();
});

test("keeps one record per id, doesn't replace a known author with just their id, and notifies observers", () => {
  const drawn: unknown[] = [];
  const copy = { _id: 'p' };
  const stop = autorun(() => drawn.push(posts.of(copy).text));
  const record = posts.upsert({ _id: 'p', text: 'one', author: { _id: 'ann', name: 'Ann' } });
  posts.upsert({ _id: 'p', text: 'two', author: 'ann' });
  stop();
  expect(drawn).toEqual([undefined, 'one', 'two']);
  expect(posts.of(copy)).toBe(record);
  expect(record.author).toEqual({ _id: 'ann', name: 'Ann' });
  expect(posts.of({ _id: 'p', text: 'one', likes: ['x'] })).toEqual({ ...record, likes: ['x'] });
});

test('applies changes optimistically, sends them in order and rolls back only the rejected one', () => {
  posts.upsert({ _id: 'p', likes: ['a'] });
  const done = jest.fn();
  like('b', done);
  like('c');
  expect([seen(), sent.length]).toEqual(['abc', 1]);
  // Another user's like arrives while ours are pending.
  posts.upsert({ _id: 'p', likes: ['a', 'x'] });
  expect(seen()).toBe('axbc');
  sent[0]!({ message: 'Not now.' });
  expect([seen(), sent.length, toasts.mock.calls.length]).toEqual(['axc', 2, 1]);
  sent[1]!(null, { _id: 'p' });
  expect(seen()).toBe('axc');
  expect(done).toHaveBeenCalledWith({ message: 'Not now.' }, undefined);
});

test('rolls back a change with an unknown outcome and refetches the record until the server answers', () => {
  jest.useFakeTimers();
  const answers: Done<unknown>[] = [];
  posts.refetch = (_, done) => void answers.push(done);
  posts.upsert({ _id: 'p', likes: [] });
  const error = { message: 'No answer' };
  like('a');
  sent[0]!(error);
  jest.advanceTimersByTime(10_000);
  expect([seen(), answers.length]).toEqual(['', 0]);
  pendingWrites.markOutcomeUnknown(error);
  like('a');
  sent[1]!(error);
  jest.advanceTimersByTime(10_000);
  answers[0]!(error);
  jest.advanceTimersByTime(10_000);
  answers[1]!();
  jest.advanceTimersByTime(100_000);
  expect(answers).toHaveLength(2);
  jest.useRealTimers();
});

test('removes a record whose deletion was reported as failed, once the server no longer finds it', () => {
  jest.useFakeTimers();
  posts.refetch = (_, done) => done({ code: 1000, message: 'This post does not exist.' });
  posts.upsert({ _id: 'p', likes: [] });
  const error = { message: 'No answer' };
  pendingWrites.markOutcomeUnknown(error);
  like('a');
  sent[0]!(error);
  posts.change<Post>({ _id: 'p' }, { show: { archived: true }, send });
  sent[1]!(error);
  expect(posts.get('p')!.archived).toBeFalsy();
  jest.advanceTimersByTime(10_000);
  expect(posts.get('p')).toMatchObject({ archived: true, likes: [] });
  jest.useRealTimers();
});

test('stops sending a multi-step change when the session ends, and doesn’t hold up the next user’s changes', () => {
  const callbacks = [jest.fn(), jest.fn()];
  posts.change<Post>({ _id: 'p' }, { show: {}, send: [send, send] }, callbacks[0]);
  like('b', callbacks[1]);
  session.end();
  posts.reset();
  session.begin('another');
  sent[0]!(null, { _id: 'p' });
  expect(sent).toHaveLength(1);
  for (const callback of callbacks) expect(callback).not.toHaveBeenCalled();
  like('c');
  expect(sent).toHaveLength(2);
});

test('doesn’t overwrite a user’s change with a feed that was requested before it', () => {
  const feed = (likes: string[]) => [{ type: 'list', source: { _id: 'l1', likes, title: 'New' } }, { source: null }];
  const [early, unknown] = [deferFeedUpdates(), { type: 'list', source: { _id: 'l2' } }];
  lists.change({ _id: 'l1', likes: [] }, { show: { likes: ['ann'] }, send: (done) => done() });
  early([...feed([]), unknown]);
  expect([lists.get('l1')?.likes, lists.get('l2')]).toEqual([['ann'], undefined]);
  deferFeedUpdates()(feed(['ann', 'ben']));
  expect(lists.get('l1')).toEqual({ _id: 'l1', likes: ['ann', 'ben'], title: 'New' });
});

test('updates a known group from the feed and adds no new ones', () => {
  clubs.upsert({ _id: 'c1', name: 'Old', memberCount: 3 });
  const club = { _id: 'c1', name: 'New' };
  deferFeedUpdates()([
    { type: 'discussion', source: { _id: 'd1', club } },
    { type: 'ask', source: { club: { _id: 'c2' } } },
  ]);
  expect([clubs.get('c1'), clubs.get('c2')]).toEqual([{ ...club, memberCount: 3 }, undefined]);
});

test('keeps the items of a fully loaded list when a feed contains only the first few', () => {
  const items = ['a', 'b', 'c'].map((_id) => ({ _id, title: _id })) as Item[];
  lists.upsert({ _id: 'long', title: 'Old', items, itemsCount: 3 });
  lists.upsert({ _id: 'long', title: 'New', items: items.slice(0, 1), itemsCount: 4 });
  expect(lists.get('long')).toEqual({ _id: 'long', title: 'New', items, itemsCount: 4 });
  // `itemsCount` shows that this list really got shorter.
  lists.upsert({ _id: 'long', items: items.slice(0, 1), itemsCount: 1 });
  expect(lists.get('long')).toMatchObject({ items: items.slice(0, 1) });
});

test('shows the new name of a person whose profile was opened before', () => {
  people.upsert({ _id: 'rosa', firstName: 'Rosa', isPrivate: false });
  deferFeedUpdates()([{ _id: 'post', sourceUser: { _id: 'rosa', firstName: 'Rosalia' } }]);
  expect(personOf('rosa')).toMatchObject({ firstName: 'Rosalia', isPrivate: false });
});
