import * as Network from 'expo-network';
import { AppState, DeviceEventEmitter } from 'react-native';
import { shell } from './shell';

test('notifies new listeners if the keyboard is open, but not if it is closing', () => {
  const onKeyboard = () => {
    const listener = jest.fn();
    shell.onKeyboard(listener);
    return listener;
  };
  const first = onKeyboard();
  const size = { endCoordinates: { height: 300 } };
  for (const name of ['keyboardWillShow', 'keyboardDidShow']) DeviceEventEmitter.emit(name, size);
  expect(onKeyboard()).toHaveBeenLastCalledWith(true, 300);

  DeviceEventEmitter.emit('keyboardWillHide', size);
  expect(onKeyboard()).not.toHaveBeenCalled();
  expect(first).toHaveBeenLastCalledWith(false, 0);
});

test('reports that the phone is online again, even if the app was started offline', async () => {
  const offline = { isConnected: false, isInternetReachable: false };
  const unconfirmed = { isConnected: true, isInternetReachable: false };
  const online = { isConnected: true, isInternetReachable: true };
  let report: (state: Network.NetworkState) => void = () => {};
  jest.spyOn(Network, 'getNetworkStateAsync').mockResolvedValue(offline);
  jest.spyOn(Network, 'addNetworkStateListener').mockImplementation((listener) => {
    report = listener;
    return { remove() {} };
  });
  Object.assign(AppState, { currentState: 'active' });
  const listener = jest.fn();
  shell.onReconnect(listener);
  await new Promise((done) => setTimeout(done));
  const callsAfter = (state: Network.NetworkState) => {
    report(state);
    return listener.mock.calls.length;
  };
  expect([unconfirmed, online, online, offline, online].map(callsAfter)).toEqual([1, 1, 1, 1, 2]);
  // A dead spot on Android
  expect([unconfirmed, unconfirmed, online].map(callsAfter)).toEqual([2, 2, 3]);
});
