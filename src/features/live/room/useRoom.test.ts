import { renderHook } from '@testing-library/react-native';
import { useRoom } from './useRoom';

const mockCurrent = { isIn: jest.fn(() => false) };
const mockCall = { joinEvent: jest.fn(), setViewingEventDetail() {} };
const mockStore = { current: mockCurrent, call: mockCall, stage: {}, chat: { setActiveTab() {} } };
jest.mock('@/features/stores/StoreContext', () => ({ useStores: () => ({ liveEventStore: mockStore }) }));
jest.mock('@/nav/closeSelf', () => ({ closeSelf() {} }));
jest.useFakeTimers();

test('does not join an event again while its screen closes after the user has left', () => {
  const navigation = { isFocused: () => true, addListener: () => () => {} };
  const route = { key: 'room', name: 'LiveEventDetail', params: { clubEvent: { _id: 'party' } } };
  const props = { navigation, route } as unknown as Parameters<typeof useRoom>[0];
  const { rerender } = renderHook(() => useRoom(props));
  for (const isIn of [true, false]) {
    mockCurrent.isIn.mockReturnValue(isIn);
    rerender({});
  }
  jest.advanceTimersByTime(60_000);
  expect(mockCall.joinEvent).toHaveBeenCalledTimes(1);
});
