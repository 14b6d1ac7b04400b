import { AppState, PermissionsAndroid, Platform, type NativeEventSubscription } from 'react-native';
import BackgroundService from 'react-native-background-actions';
import { settle } from './settle';

/** Keeps a call running while the user is in another app. Only Android requires a notification for that. */
export interface CallNotice {
  /**
   * Shows or updates the notification. Call it again when the user turns on the microphone: Android lets an app use the
   * microphone in the background only if the notification has declared this.
   */
  start(words: { title: string; text: string }): Promise<void>;
  stop(): Promise<void>;
}

/**
 * Resolves when the notification is visible, which is when the service starts the task. Wait for this before stopping
 * the service, because Android terminates an app that stops it earlier.
 */
const show = (options: Parameters<typeof BackgroundService.start>[1]) =>
  new Promise<void>((resolve, reject) => {
    const task = () => {
      resolve();
      return new Promise<void>(() => {}); // The task lasts until it is stopped.
    };
    BackgroundService.start(task, options).catch(reject);
  });

/** Title, text and microphone permission of the current notification. */
let shown = '';

/**
 * Updates the notification when the user returns to the app, also from the system's permission dialog. Android ends an
 * app that declares the microphone in the background.
 */
let returning: NativeEventSubscription | undefined;

/** The latest start or stop of the notification. The next start or stop waits until it has finished. */
let last = Promise.resolve();
const inTurn = (work: () => Promise<unknown>) => {
  if (Platform.OS === 'android') last = last.then(() => settle(work, undefined)).then(() => {});
  return last;
};

export const callNotice: CallNotice = {
  start: ({ title, text }) =>
    inTurn(async () => {
      returning?.remove();
      returning = AppState.addEventListener('change', (state) => {
        if (state === 'active') void callNotice.start({ title, text });
      });
      const isAway = AppState.currentState === 'background';
      const speaks = !isAway && (await PermissionsAndroid.check(PermissionsAndroid.PERMISSIONS.RECORD_AUDIO));
      const wanted = [title, text, speaks].join('\n');
      if (BackgroundService.isRunning()) {
        // If a call reconnects in the background, keep its notification, because Android doesn't allow starting a new
        // one there.
        if (isAway || wanted === shown) return;
        await BackgroundService.stop();
      }
      shown = wanted;
      await show({
        taskName: 'Group Call',
        taskTitle: title,
        taskDesc: text,
        taskIcon: { name: 'notification_icon', type: 'drawable' },
        foregroundServiceType: speaks ? ['mediaPlayback', 'microphone'] : ['mediaPlayback'],
      });
    }),
  stop: () => {
    returning?.remove();
    return inTurn(async () => {
      returning?.remove(); // A start that was still waiting may have added it again.
      if (BackgroundService.isRunning()) await BackgroundService.stop();
    });
  },
};
