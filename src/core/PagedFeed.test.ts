import { act, renderHook } from '@testing-library/react-native';
import type { FeedOptions, Page } from './PagedFeed';
import type { Done } from './types';
import { usePagedFeed } from './usePagedFeed';

interface Asked {
  subject: string;
  cursor?: string;
  answer: Done<Page<string, string>>;
}

function open(subject = 'films', recent?: FeedOptions<string, string>['recent']) {
  const asked: Asked[] = [];
  const hook = renderHook(
    (props: { subject: string }) =>
      usePagedFeed<string>(
        {
          load: (cursor, answer) => asked.push({ subject: props.subject, cursor, answer }),
          keyOf: (row) => row,
          recent,
        },
        props.subject,
      ),
    { initialProps: { subject } },
  );
  const answer = (at: number, rows: string[] | null, next?: string) =>
    act(() => (rows ? asked[at]!.answer(null, { rows, next }) : asked[at]!.answer({ message: 'offline' })));
  const call = (name: 'more' | 'refresh' | 'reload' | 'renew' | 'retry') => act(() => void hook.result.current[name]());
  return { asked, answer, call, hook, get feed() { return hook.result.current; } }; // prettier-ignore
}

test('appends pages without duplicates until the list ends', () => {
  const page = open();
  expect(page.feed.busy).toBe('first');
  page.answer(0, ['a', 'b'], '2');
  page.call('more');
  page.call('more'); // Lists can call `onEndReached` more than once.
  expect(page.asked.map(({ cursor }) => cursor)).toEqual([undefined, '2']);
  page.answer(1, ['b', 'c']);
  expect(page.feed).toMatchObject({ rows: ['a', 'b', 'c'], ended: true, busy: null });
  page.call('more');
  expect(page.asked).toHaveLength(2);
});

test('displays the first page from last time if the server is slow or can’t be reached, but not if it rejects the request', () => {
  jest.useFakeTimers();
  const stored: Page<string, string>[] = [];
  const recent = { get: () => stored.at(-1), set: (page: Page<string, string>) => void stored.push(page) };
  const before = open('films', recent);
  before.answer(0, ['a', 'b'], '2');
  before.call('more');
  before.answer(1, ['c'], '3');
  before.hook.unmount();

  const slow = open('films', recent);
  expect(slow.feed).toMatchObject({ rows: [], busy: 'first' });
  act(() => void jest.advanceTimersByTime(500));
  expect(slow.feed).toMatchObject({ rows: ['a', 'b'], busy: 'refresh' });
  slow.answer(0, ['new', 'a'], '2');
  expect(slow.feed).toMatchObject({ rows: ['new', 'a'], busy: null });
  slow.hook.unmount();

  const offline = open('films', recent);
  offline.answer(0, null);
  expect(offline.feed).toMatchObject({ rows: ['new', 'a'], busy: null, failed: 'refresh', ended: false });
  offline.call('more');
  expect(offline.asked.at(-1)?.cursor).toBe('2');
  offline.hook.unmount();

  const refused = open('films', recent);
  act(() => refused.asked[0]!.answer({ code: 403, message: 'Private' }));
  expect(refused.feed).toMatchObject({ rows: [], failed: 'first' });
  jest.useRealTimers();
});

test('displays a page that is stored on the device, even if the request fails before that page has been read', async () => {
  let stored: Page<string, string> | undefined;
  const read = async () => void (stored = await Promise.resolve({ rows: ['a'] }));
  const offline = open('films', { get: () => stored, set() {}, read });
  await act(async () => offline.asked[0]!.answer({ message: 'offline' }));
  expect(offline.feed).toMatchObject({ rows: ['a'], busy: null, failed: 'refresh' });
});

test('renews the feed only if no later pages have loaded, because a refresh would remove them', () => {
  const page = open();
  page.call('renew');
  page.answer(0, ['b', 'c'], '2');
  page.call('renew');
  page.answer(1, ['a', 'b'], '2');
  expect(page.feed.rows).toEqual(['a', 'b']);
  page.call('more');
  page.answer(2, ['c']);
  page.call('renew');
  expect(page.asked).toHaveLength(3);
});

test('reloads as many rows as there were, and displays them together', () => {
  const page = open();
  page.answer(0, ['a', 'b'], '2');
  page.call('more');
  page.answer(1, ['c', 'd'], '3');
  page.call('reload');
  page.answer(2, ['d', 'hidden'], '2');
  expect(page.feed).toMatchObject({ rows: ['a', 'b', 'c', 'd'], busy: 'refresh' });
  act(() => page.feed.change((rows) => rows.filter((row) => row !== 'hidden')));
  page.answer(3, ['a', 'b'], '3');
  page.answer(4, ['c'], '4');
  expect(page.feed).toMatchObject({ rows: ['d', 'a', 'b', 'c'], busy: null, ended: false });
  page.call('renew');
  page.call('more');
  expect(page.asked.map(({ cursor }) => cursor)).toEqual([undefined, '2', undefined, '2', '3', '4']);
});

test('applies edits to a response that was requested before them', () => {
  const page = open();
  page.answer(0, ['hidden', 'old']);
  page.call('refresh');
  act(() => page.feed.change((rows) => rows.filter((row) => row !== 'hidden')));
  page.answer(1, ['new', 'hidden', 'old']);
  expect(page.feed.rows).toEqual(['new', 'old']);
  page.call('refresh');
  page.answer(2, ['hidden']);
  expect(page.feed.rows).toEqual(['hidden']);
});

test('keeps the rows after an error, and loads no more until the user retries', () => {
  const page = open();
  page.answer(0, ['a'], '2');
  page.call('more');
  page.answer(1, null);
  expect(page.feed).toMatchObject({ rows: ['a'], error: { message: 'offline' }, busy: null });
  page.call('more');
  expect(page.asked).toHaveLength(2);
  page.call('retry');
  expect(page.asked[2]!.cursor).toBe('2');
  page.answer(2, ['b']);
  expect(page.feed).toMatchObject({ rows: ['a', 'b'], error: null });

  page.call('refresh');
  page.answer(3, null);
  expect(page.feed.rows).toEqual(['a', 'b']);
});

test('ignores responses for an earlier subject or from before a refresh', () => {
  const page = open();
  page.hook.rerender({ subject: 'books' });
  expect(page.asked.map(({ subject }) => subject)).toEqual(['films', 'books']);
  page.answer(1, ['book'], '2');
  page.answer(0, ['film']);
  expect(page.feed.rows).toEqual(['book']);
  page.call('more');
  page.call('refresh');
  page.answer(3, ['new', 'book'], '2');
  page.answer(2, ['late']);
  expect(page.feed.rows).toEqual(['new', 'book']);
});

test('continues after an empty page, but stops when the server returns the same page again', () => {
  const page = open();
  page.answer(0, [], '2');
  page.answer(1, ['a'], '3');
  page.call('more');
  page.answer(2, ['a'], '3');
  expect(page.asked.map(({ cursor }) => cursor)).toEqual([undefined, '2', '3']);
  expect(page.feed).toMatchObject({ rows: ['a'], ended: true, busy: null });
});
