import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { PlainEvent } from '@/core/events';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { globalRootStore } from '@/features/stores/RootStore';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { NOBODY, session } from '@/session/session';
import { rest } from '../fetchRest';
import { followSession, enterFirstPhase, loadUserData } from './followSession';

const { EVENTS, HEARTBEAT_EVENTS } = Constants;
const emit = (name: PlainEvent) => EventEmitterManager.emit(null, name);
const ready: User = { _id: 'ann', interestProfile: {} };

/** Simulates a sign-in by `AuthManager`. */
function signIn(user: User = ready) {
  phase.enter('signingIn');
  session.begin('token');
  session.setUser(user);
  const action = HEARTBEAT_EVENTS.LOGGED_IN;
  EventEmitterManager.emit(null, action, { eventType: action, payload: { action, sessionDate: new Date() } });
}
function logOut() {
  session.end();
  processState.initialItemsReceived = false;
  emit(EVENTS.LOGGED_OUT);
}
function itemsCome() {
  processState.initialItemsReceived = true;
  emit(EVENTS.INITIAL_ITEMS_RECEIVED);
}

let load: jest.SpyInstance;
let stop: () => void;

beforeAll(() => rest.fetch());
beforeEach(() => {
  jest.useFakeTimers();
  load = jest.spyOn(globalRootStore.itemStore, 'initialize').mockResolvedValue();
  OnboardingManager.reset();
  stop = followSession();
});
afterEach(() => {
  logOut();
  stop();
  jest.restoreAllMocks();
});

test('opens the tabs after a sign-in once the welcome screens are finished and the items have loaded', () => {
  enterFirstPhase();
  expect(phase.current).toBe('signedOut');
  signIn();
  expect([phase.current, load.mock.calls.length]).toEqual(['signingIn', 0]);
  emit(EVENTS.WELCOME_COMPLETE);
  expect([phase.current, load.mock.calls.length]).toEqual(['loading', 1]);
  itemsCome();
  jest.advanceTimersByTime(0);
  expect(phase.current).toBe('main');
});

test('loads the data on a retry if the rest of the app could not be loaded at first', async () => {
  signIn();
  const fail = jest.spyOn(rest, 'use').mockImplementation(() => {});
  enterFirstPhase();
  fail.mockRestore();
  loadUserData();
  await jest.advanceTimersByTimeAsync(2000);
  expect(load).toHaveBeenCalledTimes(1);
});

test('keeps showing the loading screen for two seconds after the first load of a new account', () => {
  OnboardingManager.initiateNewUserSetup();
  signIn();
  emit(EVENTS.WELCOME_COMPLETE);
  itemsCome();
  jest.advanceTimersByTime(1999);
  expect(phase.current).toBe('loading');
  jest.advanceTimersByTime(1);
  expect([phase.current, OnboardingManager.getAppLoadedStatus()]).toEqual(['main', true]);
});

test.each<[string, Partial<User>, string]>([
  ['with interests', { interestProfile: {} }, 'main'],
  ['without interests', { createDate: new Date(2024, 0, 1).toISOString() }, 'setUp'],
  ['from the last day before interests existed', { createDate: new Date(2019, 3, 22, 23).toISOString() }, 'main'],
  ['from the first day with interests', { createDate: new Date(2019, 3, 23).toISOString() }, 'setUp'],
])('opens the right screens for a stored account %s', (_, fields, expected) => {
  session.begin('token');
  session.setUser({ _id: 'ann', ...fields });
  enterFirstPhase();
  itemsCome();
  jest.advanceTimersByTime(0);
  expect(phase.current).toBe(expected);
});

test('stays signed out if the user signs out right after the items have arrived', () => {
  signIn();
  emit(EVENTS.WELCOME_COMPLETE);
  itemsCome();
  logOut();
  jest.advanceTimersByTime(5000);
  expect(phase.current).toBe('signedOut');
  expect(session.user).toBe(NOBODY);
});

test('signs out once with one alert when the server rejects the session, and does so again for the next session', () => {
  const leave = jest.spyOn(AuthManager, 'logOut').mockImplementation(() => {});
  const alert = jest.spyOn(KVLogger, 'errorAlert').mockImplementation(() => {});
  signIn();
  emit(EVENTS.GATEKEEPER_DENIED_REQUEST);
  emit(EVENTS.GATEKEEPER_DENIED_REQUEST);
  expect([leave.mock.calls.length, alert.mock.calls.length]).toEqual([1, 1]);
  logOut();
  signIn();
  emit(EVENTS.GATEKEEPER_DENIED_REQUEST);
  expect([leave.mock.calls.length, alert.mock.calls.length]).toEqual([2, 2]);
});
