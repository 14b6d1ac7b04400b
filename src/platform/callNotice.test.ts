import { AppState, PermissionsAndroid, Platform, type AppStateStatus } from 'react-native';
import BackgroundService from 'react-native-background-actions';
import { callNotice } from './callNotice';

test("keeps the notification of a call that reconnects in the background, because Android doesn't allow a new one there", async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const mayRecord = jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  let isRunning = false;
  jest.spyOn(BackgroundService, 'isRunning').mockImplementation(() => isRunning);
  jest.spyOn(BackgroundService, 'stop').mockImplementation(async () => void (isRunning = false));
  const start = jest.spyOn(BackgroundService, 'start').mockImplementation(async (task) => {
    isRunning = true;
    void task();
  });
  const words = { title: 'Group Call In Progress', text: 'Tea' };
  await callNotice.start(words);
  await callNotice.start(words);
  expect(start).toHaveBeenCalledTimes(1);
  // A new notification is needed once the app may use the microphone, and for another event.
  mayRecord.mockResolvedValue(true);
  await callNotice.start(words);
  await callNotice.start({ ...words, text: 'Soup' });
  await callNotice.stop();
  await callNotice.start({ ...words, text: 'Soup' });
  expect(start).toHaveBeenCalledTimes(4);
});

test('stops the notification only once it is visible, because Android would end the app otherwise', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  jest.spyOn(BackgroundService, 'isRunning').mockReturnValue(true);
  let becomeVisible = () => {};
  jest.spyOn(BackgroundService, 'start').mockImplementation(async (task) => void (becomeVisible = () => void task()));
  const stop = jest.spyOn(BackgroundService, 'stop').mockResolvedValue();
  void callNotice.start({ title: 'Group Call In Progress', text: 'Cake' });
  const stopped = callNotice.stop();
  await new Promise((resolve) => setTimeout(resolve, 20));
  const before = stop.mock.calls.length;
  becomeVisible();
  await stopped;
  expect(stop.mock.calls.length).toBe(before + 1);
});

test('declares the microphone only when the user is in the app, because Android would end the app otherwise', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true);
  let isRunning = false;
  jest.spyOn(BackgroundService, 'isRunning').mockImplementation(() => isRunning);
  jest.spyOn(BackgroundService, 'stop').mockImplementation(async () => void (isRunning = false));
  const declared: unknown[] = [];
  jest.spyOn(BackgroundService, 'start').mockImplementation(async (task, options) => {
    isRunning = true;
    declared.push(options.foregroundServiceType);
    void task();
  });
  let changeState = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    changeState = listener;
    return { remove: () => (changeState = () => {}) };
  });
  AppState.currentState = 'background';
  await callNotice.start({ title: 'Group Call In Progress', text: 'Bread' });
  AppState.currentState = 'active';
  changeState('active');
  const stopped = callNotice.stop();
  changeState('active');
  await stopped;
  expect(declared).toEqual([['mediaPlayback'], ['mediaPlayback', 'microphone']]);
  expect(isRunning).toBe(false);
});
