import { act, renderHook } from '@testing-library/react-native';
import type { ProductCard } from '@/core/cardTypes';
import type { Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import * as navigation from '@/nav/navigationRef';
import { useTodayPickMoreActions } from './useTodayPickMoreActions';

test('adds up the picks from several visits, and keeps them when the carousel unmounts the card', () => {
  const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
  const item: ProductCard = { type: 'product', _id: 'card', categories: ['Books'] };
  const mount = () =>
    renderHook(() => useTodayPickMoreActions({ item, origin: 'Today' }), {
      wrapper: ({ children }) => <StoreContext value={globalRootStore}>{children}</StoreContext>,
    });
  const first = mount();
  const pick = (...ids: string[]) => {
    first.result.current.primary!();
    const { finishCallback } = push.mock.lastCall![1] as { finishCallback(items: Item[]): void };
    act(() => finishCallback(ids.map((thirdPartyId) => ({ thirdPartyId, categories: ['Books'] }))));
  };
  pick('1', '2', '3', '4');
  pick('4', '5');
  expect(first.result.current.cta).toBe("Let's do it");
  pick('6');
  first.unmount();
  const second = mount();
  expect(second.result.current.cta).toBe('Create this List');

  jest.spyOn(globalRootStore.listStore, 'createListWithItems').mockReturnValue(new Promise(() => {}));
  act(() => second.result.current.primary!());
  expect(second.result.current.isBusy).toBe(true);
});
