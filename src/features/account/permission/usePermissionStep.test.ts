import { act, renderHook } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { CacheManager } from '@/session/cache/CacheManager';
import { permissionFlows } from '../permissionFlows';
import { usePermissionStep } from './usePermissionStep';

test('continues once, however often the user answers', async () => {
  jest.useFakeTimers();
  const answers: ((granted: boolean) => void)[] = [];
  jest
    .spyOn(permissionFlows, 'initiateRequestPermissionFlowWithBackup')
    .mockImplementation((_, callback) => void answers.push(callback!));
  const leadOn = jest.fn();
  EventEmitterManager.addListener(null, Constants.EVENTS.WELCOME_COMPLETE, leadOn);

  const { result } = renderHook(() => usePermissionStep({ navigation: {}, route: {} } as never));
  act(() => result.current.accept());
  act(() => result.current.dismiss());
  act(() => answers[0]!(true));
  expect(leadOn).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(200));
  expect(leadOn).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
  expect(await CacheManager.getItemWithPromise(Constants.NOTIFICATION_PERMISSION_DISMISSED)).toBe(true);
});
