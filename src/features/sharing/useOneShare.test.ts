import { act, renderHook } from '@testing-library/react-native';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useOneShare } from './useOneShare';

test('runs one share at a time, and shows an error unless the user has left the screen or signed out', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const navigation = { isFocused: jest.fn(() => true) };
  const { result } = renderHook(() => useOneShare({ navigation } as never));
  const now = jest.spyOn(performance, 'now').mockImplementation(() => (clock += 1000)); // so that the calls don't count as double taps
  let clock = 0;

  /** Starts a share, calls `meanwhile`, and then lets the share fail. */
  const failAfter = async (meanwhile: () => void) => {
    let fail = () => {};
    const share = jest.fn(() => new Promise((_resolve, reject) => (fail = () => reject(new Error('offline')))));
    await act(async () => void result.current.run(share));
    expect(result.current.isBusy).toBe(true);
    await act(async () => void result.current.run(share));
    expect(share).toHaveBeenCalledTimes(1);
    meanwhile();
    await act(async () => fail());
    expect(result.current.isBusy).toBe(false);
  };
  await failAfter(() => {});
  expect(alert).toHaveBeenCalledTimes(1);
  await failAfter(() => navigation.isFocused.mockReturnValueOnce(false));
  await failAfter(() => session.end());
  expect(alert).toHaveBeenCalledTimes(1);
  now.mockRestore(); // otherwise, Jest's process never ends
});
