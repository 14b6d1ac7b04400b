import { act, renderHook } from '@testing-library/react-native';
import type { ProductCard } from '@/core/cardTypes';
import type { Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import * as navigation from '@/nav/navigationRef';
import { useTodayPickMoreActions } from './useTodayPickMoreActions';

test('still offers to create a list of the picks after the carousel has unmounted the card', () => {
  const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
  const item: ProductCard = { type: 'product', _id: 'card', categories: ['Books'] };
  const mount = () =>
    renderHook(() => useTodayPickMoreActions({ item, origin: 'Today' }), {
      wrapper: ({ children }) => <StoreContext value={globalRootStore}>{children}</StoreContext>,
    });
  const first = mount();
  first.result.current.primary!();
  const { finishCallback } = push.mock.calls[0]![1] as { finishCallback(items: Item[]): void };
  const picks = Array.from({ length: 6 }, (_, at): Item => ({ thirdPartyId: `${at}`, categories: ['Books'] }));
  act(() => finishCallback(picks));
  first.unmount();
  expect(mount().result.current.cta).toBe('Create this List');
});
