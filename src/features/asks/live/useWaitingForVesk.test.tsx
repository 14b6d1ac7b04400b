import { act, renderHook } from '@testing-library/react-native';
import type { Ask } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreContext } from '@/features/stores/StoreContext';
import { useWaitingForVesk } from './useWaitingForVesk';

test('waits a minute for the companion, even if the owner leaves the ask and returns', () => {
  jest.useFakeTimers();
  jest.spyOn(globalRootStore.askStore, 'checkForVeskSuggestions').mockResolvedValue(undefined);
  const silent = { _id: 'silent', veskItUp: true, createDate: new Date().toISOString() } as Ask;
  const open = (ask = silent) =>
    renderHook(() => useWaitingForVesk(ask, 'books', true).waitingForVesk, {
      wrapper: ({ children }) => <StoreContext value={globalRootStore}>{children}</StoreContext>,
    });
  const first = open();
  act(() => jest.advanceTimersByTime(40_000));
  expect(first.result.current).toBe(true);
  first.unmount();
  const second = open();
  act(() => jest.advanceTimersByTime(30_000));
  expect(second.result.current).toBe(false);
  second.unmount();
  expect(open().result.current).toBe(false);

  const fromYesterday = { ...silent, _id: 'old', createDate: new Date(Date.now() - 86_400_000).toISOString() };
  expect(open(fromYesterday).result.current).toBe(false);
});
