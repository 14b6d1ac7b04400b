import { act, renderHook } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { useReview } from './useReview';

test('keeps separate drafts for reviews of a title and of a group post about it', () => {
  jest.useFakeTimers();
  session.begin('token');
  const item = { title: 'Dune', thirdPartyId: 7, categories: ['Books'] };
  const reviewOf = (post?: { _id: string }) => {
    const options = { item, own: item, post, origin: '', onDone() {}, onNothing() {} };
    return renderHook(() => useReview(options), { wrapper: StoreProvider }).result;
  };
  const first = reviewOf({ _id: 'p1' });
  act(() => first.current.setText('For friends only'));
  expect([undefined, { _id: 'p1' }].map((post) => reviewOf(post).current.text)).toEqual(['', 'For friends only']);
});

test.each([
  ['a new review', undefined],
  ['an edit', { comment: 'Slow at first' }],
])('keeps the unsent text of %s after the tray has closed', (_, latestInsight) => {
  jest.useFakeTimers();
  session.begin('token');
  const item = { title: 'Emma', thirdPartyId: 8, categories: ['Books'], latestInsight };
  const options = { item, own: item, origin: '', onDone() {}, onNothing() {} };
  const open = () => renderHook(() => useReview(options), { wrapper: StoreProvider });
  const first = open();
  act(() => first.result.current.setText('Changed'));
  first.unmount();
  expect(open().result.current.text).toBe('Changed');
});
