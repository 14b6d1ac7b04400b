import { AppState } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { push } from '@/platform/push';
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

test('clears the number on the app’s icon once nothing is unread', async () => {
  jest.spyOn(push, 'getBadge').mockResolvedValue(2);
  const setBadge = jest.spyOn(push, 'setBadge').mockImplementation(() => {});
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, 1);
  await Promise.resolve();
  expect(setBadge).not.toHaveBeenCalled();
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, 0);
  await Promise.resolve();
  expect(setBadge).toHaveBeenCalledWith(0);
});
