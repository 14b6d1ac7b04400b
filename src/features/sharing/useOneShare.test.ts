import { act, renderHook } from '@testing-library/react-native';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useOneShare } from './useOneShare';

test('one share at a time; one that fails is told, unless its sheet has closed or its user has left', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const navigation = { isFocused: jest.fn(() => true) };
  const { result } = renderHook(() => useOneShare({ navigation } as never));
  jest.spyOn(performance, 'now').mockImplementation(() => (clock += 1000)); // no press is a double tap
  let clock = 0;

  /** Starts a share, does something else, and then has it fail. */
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
});
