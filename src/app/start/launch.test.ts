import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { globalRootStore } from '@/features/stores/RootStore';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { rest } from '../fetchRest';
import { AppInitializer } from './AppInitializer';
import { launch } from './launch';

beforeAll(() => rest.fetch());

test('shows the running app in a new window', async () => {
  jest.useFakeTimers();
  const start = jest.spyOn(AppInitializer, 'beginInitializationSequence').mockImplementation(async (done) => done());
  jest.spyOn(globalRootStore.itemStore, 'initialize').mockResolvedValue();
  session.begin('token');
  session.setUser({ _id: 'ann', interestProfile: {} });
  const openWindow = () => launch() as unknown as (() => void) | undefined;

  openWindow()?.();
  // The items arrive while there is no window.
  processState.initialItemsReceived = true;
  EventEmitterManager.emit(null, Constants.EVENTS.INITIAL_ITEMS_RECEIVED);
  openWindow();
  await jest.advanceTimersByTimeAsync(2000);
  expect([phase.current, start.mock.calls.length]).toEqual(['main', 1]);

  // The sign-in screens close with their window.
  phase.enter('signingIn');
  openWindow();
  await jest.advanceTimersByTimeAsync(2000);
  expect(phase.current).toBe('main');
});
