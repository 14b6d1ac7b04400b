import { DeviceEventEmitter } from 'react-native';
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
