import { act, renderHook } from '@testing-library/react-native';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { useTip } from './useTip';

jest.mock('@/ui/kit/useHeaderOptions', () => ({ useHeaderOptions: () => {} }));

test('keeps a separate draft for each group', () => {
  jest.useFakeTimers();
  session.begin('token');
  const item = { title: 'Dune', thirdPartyId: 7, categories: ['Books'] };
  const labels = { origin: '', place: 'New Post', header: {}, action: 'Post', doing: '' };
  const tipFor = (club: string) =>
    renderHook(() => useTip({ item, club, ...labels, onStored() {}, onPosted() {} }), { wrapper: StoreProvider })
      .result;
  const first = tipFor('g1');
  act(() => first.current.setText('For friends only'));
  expect(['g2', 'g1'].map((club) => tipFor(club).current.text)).toEqual(['', 'For friends only']);
});
