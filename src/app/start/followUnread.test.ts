import { AppState } from 'react-native';
import { UserService } from '@/api/UserService';
import { phase } from '@/session/phase';
import { followUnread } from './followUnread';

test('updates the number on the bell while the app is visible, because the user may not have allowed push messages', () => {
  jest.useFakeTimers();
  const fetchUnread = jest.spyOn(UserService, 'fetchUnreadCounts').mockImplementation(() => {});
  Object.assign(AppState, { currentState: 'active' });
  phase.enter('main');
  followUnread();
  jest.advanceTimersByTime(60_000);
  expect(fetchUnread).toHaveBeenCalledTimes(2);
  Object.assign(AppState, { currentState: 'background' });
  jest.advanceTimersByTime(60_000);
  expect(fetchUnread).toHaveBeenCalledTimes(2);
});
