import { Alert } from 'react-native';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { connect } from './connect';

test.each([
  ['run while the session lasts', false, 1],
  ['do nothing for the next user', true, 0],
])('makes the action of an open dialog %s', (_, leaves, presses) => {
  connect();
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const retry = jest.fn();
  session.begin('one');
  dialogs.alert('Oops!', 'Your tip could not be posted.', [{ text: 'Retry', onPress: retry }]);
  if (leaves) {
    session.end();
    session.begin('two');
  }
  alert.mock.lastCall![2]![0]!.onPress!();
  expect(retry).toHaveBeenCalledTimes(presses);
  session.end();
});
