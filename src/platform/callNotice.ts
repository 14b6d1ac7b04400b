import { PermissionsAndroid, Platform } from 'react-native';
import BackgroundService from 'react-native-background-actions';
import { settle } from './settle';

/** Keeps a call running while the user is in another app. Only Android requires a notification for that. */
export interface CallNotice {
  /**
   * Shows or updates the notification. Call it again when the user may speak, because the system has to know in advance
   * that the microphone will be used.
   */
  start(words: { title: string; text: string }): Promise<void>;
  stop(): Promise<void>;
}

const untilStopped = () => new Promise<void>(() => {});

/** Title, text and microphone permission of the current notification. */
let shown = '';

/** The latest start or stop. The next one waits until it has finished. */
let last = Promise.resolve();
const inTurn = (work: () => Promise<unknown>) => {
  if (Platform.OS === 'android') last = last.then(() => settle(work, undefined)).then(() => {});
  return last;
};

export const callNotice: CallNotice = {
  start: ({ title, text }) =>
    inTurn(async () => {
      const speaks = await PermissionsAndroid.check(PermissionsAndroid.PERMISSIONS.RECORD_AUDIO);
      const wanted = [title, text, speaks].join('\n');
      if (BackgroundService.isRunning()) {
        // If a call reconnects in the background, keep its notification, because Android doesn't allow starting a new
        // one there.
        if (wanted === shown) return;
        await BackgroundService.stop();
      }
      await BackgroundService.start(untilStopped, {
        taskName: 'Group Call',
        taskTitle: title,
        taskDesc: text,
        taskIcon: { name: 'notification_icon', type: 'drawable' },
        foregroundServiceType: speaks ? ['mediaPlayback', 'microphone'] : ['mediaPlayback'],
      });
      shown = wanted;
    }),
  stop: () => inTurn(async () => BackgroundService.isRunning() && BackgroundService.stop()),
};
