import { act, renderHook } from '@testing-library/react-native';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { useOwnReview } from './useOwnReview';

test('shares the stored review while the latest one is loading, or if it fails to load', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const item = { thirdPartyId: 7, categories: ['Books'] };
  itemRecords.addItemToMap({ ...item, latestInsight: { commentId: 'c1', comment: 'Sandy.' } });
  fakeServer({ error: { code: 1 } });
  const { result } = renderHook(() => useOwnReview(item));
  expect(result.current.review).toMatchObject({ id: 'c1', comment: 'Sandy.' });
  await act(settled);
  expect(result.current.review).toMatchObject({ id: 'c1', comment: 'Sandy.' });
});

test('keeps a review unshared if the user has turned the switch off while it was loading', async () => {
  const item = { thirdPartyId: 8, categories: ['Books'] };
  itemRecords.addItemToMap({ ...item, latestInsight: { commentId: 'c1', comment: 'Sandy.' } });
  fakeServer({ result: { id: 'c1', comment: 'Sandy.' } });
  const { result } = renderHook(() => useOwnReview(item));
  expect(result.current.isShared).toBe(true);
  act(() => result.current.toggle());
  await act(settled);
  expect(result.current).toMatchObject({ review: { id: 'c1' }, isShared: false });
});
