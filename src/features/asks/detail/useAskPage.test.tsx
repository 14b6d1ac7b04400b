import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import type { Ask, Comment } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import { threads } from '@/records/comments/threads';
import { upsertAsk } from '@/records/upsertNested';
import { useAskPage } from './useAskPage';

const comment = (on: string, _id: string): Comment => ({
  _id,
  archived: false,
  commentedOnObject: on,
  createDate: '2026-12-01T12:00:00Z',
});
const suggestion = (_id: string, count: number) => ({
  _id,
  comments: Array.from({ length: count }, (_, at) => comment(_id, `${_id}${at}`)),
});

const wrapper = ({ children }: PropsWithChildren) => <StoreContext value={globalRootStore}>{children}</StoreContext>;

test('displays the linked suggestion first', () => {
  const suggestions = ['one', 'two', 'three'].map((_id) => ({ _id, itemInfo: {} }));
  const ask = upsertAsk({ _id: 'linked', suggestions } as Ask);
  const { result } = renderHook(() => useAskPage(ask, 'Ask Detail', { suggestionId: 'two' }), { wrapper });
  expect(result.current.suggestions.map(({ _id }) => _id)).toEqual(['two', 'one', 'three']);
});

test('keeps the rows of the open Comments tab in order and appends new ones', () => {
  const ask = upsertAsk({
    _id: 'ask',
    suggestions: [suggestion('quiet', 1), suggestion('busy', 2), suggestion('none', 0)],
  } as Ask);
  const { result, rerender } = renderHook(() => useAskPage(ask, 'Ask Detail'), { wrapper });
  const order = () => result.current.comments.map(({ _id }) => _id).slice(1);
  const say = (on: string, ...ids: string[]) =>
    act(() => {
      threads.upsert(ids.map((id) => comment(on, id)));
      rerender({});
    });
  say('quiet', 'a', 'b');
  expect(order()).toEqual(['quiet', 'busy']);
  act(() => result.current.tellComments());
  say('busy', 'c', 'd', 'e');
  say('none', 'f', 'g', 'h', 'i', 'j', 'k');
  expect(order()).toEqual(['quiet', 'busy', 'none']);
});
