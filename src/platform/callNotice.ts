import { PermissionsAndroid, Platform } from 'react-native';
import BackgroundService from 'react-native-background-actions';
import { settle } from './settle';

/**
 * Lets a call go on while the user is in another app. Android does that only for an app that shows a notification
 * meanwhile; elsewhere the call itself is enough.
 */
export interface CallNotice {
  /** Shows it, or changes its words. Again once the user may speak: the system asks beforehand who uses the microphone. */
  start(words: { title: string; text: string }): Promise<void>;
  stop(): Promise<void>;
}

const untilStopped = () => new Promise<void>(() => {});

/** What the notice says, and whether the user may speak. */
let shown = '';

/** Starts and stops follow each other, however long the system takes. */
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
        // A call that comes back while the app is in the background keeps its notice: the system allows no new one there.
        if (wanted === shown) return;
        await BackgroundService.stop();
      }
      await BackgroundService.start(untilStopped, {
        taskName: 'Group Call',
        taskTitle: title,
        taskDesc: text,
        taskIcon: { name: 'ic_launcher', type: 'mipmap' },
        foregroundServiceType: speaks ? ['mediaPlayback', 'microphone'] : ['mediaPlayback'],
      });
      shown = wanted;
    }),
  stop: () => inTurn(async () => BackgroundService.isRunning() && BackgroundService.stop()),
};
