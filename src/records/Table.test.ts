import { autorun } from 'mobx';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, Item } from '@/core/types';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
import { Table } from './Table';
import { clubs, lists } from './tables';
import { feedTaker } from './takeNested';

interface Post {
  _id: string;
  text?: string;
  likes?: string[];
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

test('a record is held once: a poorer copy takes nothing away, and whoever draws it is told', () => {
  const drawn: unknown[] = [];
  const copy = { _id: 'p' };
  const stop = autorun(() => drawn.push(posts.of(copy).text));
  const record = posts.take({ _id: 'p', text: 'one', author: { _id: 'ann', name: 'Ann' } });
  posts.take({ _id: 'p', text: 'two', author: 'ann' });
  stop();
  expect(drawn).toEqual([undefined, 'one', 'two']);
  expect(posts.of(copy)).toBe(record);
  expect(record.author).toEqual({ _id: 'ann', name: 'Ann' });
  expect(posts.of({ _id: 'p', text: 'one', likes: ['x'] })).toEqual({ ...record, likes: ['x'] });
});

test('changes show at once, go out in turn, and each is taken back by itself', () => {
  posts.take({ _id: 'p', likes: ['a'] });
  const done = jest.fn();
  like('b', done);
  like('c');
  expect([seen(), sent.length]).toEqual(['abc', 1]);
  // Somebody else's like comes in while ours are on their way.
  posts.take({ _id: 'p', likes: ['a', 'x'] });
  expect(seen()).toBe('axbc');
  sent[0]!({ message: 'Not now.' });
  expect([seen(), sent.length, toasts.mock.calls.length]).toEqual(['axc', 2, 1]);
  sent[1]!(null, { _id: 'p' });
  expect(seen()).toBe('axc');
  expect(done).toHaveBeenCalledWith({ message: 'Not now.' }, undefined);
});

test('a change of which nobody knows whether it was done is taken back, and the service asked until it answers', () => {
  jest.useFakeTimers();
  const answers: Done<unknown>[] = [];
  posts.look = (_, done) => void answers.push(done);
  posts.take({ _id: 'p', likes: [] });
  const error = { message: 'No answer' };
  like('a');
  sent[0]!(error);
  jest.advanceTimersByTime(10_000);
  expect([seen(), answers.length]).toEqual(['', 0]);
  unanswered.doubt(error);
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

test('a session that ends leaves the rest of a change unsent, and everybody gets an answer', () => {
  const answers = [jest.fn(), jest.fn()];
  posts.change<Post>({ _id: 'p' }, { show: {}, send: [send, send] }, answers[0]);
  like('b', answers[1]);
  session.end();
  posts.reset();
  session.begin('another');
  sent[0]!(null, { _id: 'p' });
  expect(sent).toHaveLength(1);
  for (const answer of answers) expect(answer.mock.calls).toEqual([[{ code: 'ignoreResult' }]]);
});

test('a feed brings up to date what the user has changed, unless it was asked for before that', () => {
  const feed = (likes: string[]) => [{ type: 'list', source: { _id: 'l1', likes, title: 'New' } }, { source: null }];
  const [early, unknown] = [feedTaker(), { type: 'list', source: { _id: 'l2' } }];
  lists.change({ _id: 'l1', likes: [] }, { show: { likes: ['ann'] }, send: (done) => done() });
  early([...feed([]), unknown]);
  expect([lists.get('l1')?.likes, lists.get('l2')]).toEqual([['ann'], undefined]);
  feedTaker()(feed(['ann', 'ben']));
  expect(lists.get('l1')).toEqual({ _id: 'l1', likes: ['ann', 'ben'], title: 'New' });
});

test('a feed tells of a new name of a group that is known', () => {
  clubs.take({ _id: 'c1', name: 'Old', memberCount: 3 });
  const club = { _id: 'c1', name: 'New' };
  feedTaker()([
    { type: 'discussion', source: { _id: 'd1', club } },
    { type: 'ask', source: { club: { _id: 'c2' } } },
  ]);
  expect([clubs.get('c1'), clubs.get('c2')]).toEqual([{ ...club, memberCount: 3 }, undefined]);
});

test('a feed, which brings only the first items of a long list, takes nothing away from one that is known whole', () => {
  const items = ['a', 'b', 'c'].map((_id) => ({ _id, title: _id })) as Item[];
  lists.take({ _id: 'long', title: 'Old', items, itemsCount: 3 });
  lists.take({ _id: 'long', title: 'New', items: items.slice(0, 1), itemsCount: 4 });
  expect(lists.get('long')).toEqual({ _id: 'long', title: 'New', items, itemsCount: 4 });
  // One that got shorter says so.
  lists.take({ _id: 'long', items: items.slice(0, 1), itemsCount: 1 });
  expect(lists.get('long')).toMatchObject({ items: items.slice(0, 1) });
});
