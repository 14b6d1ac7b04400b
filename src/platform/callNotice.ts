import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { CALL_NOTICE } from './pushNote';
import { settle } from './settle';

/** Android's notification of a call that goes on while the user is in another app. Other systems show none. */
export interface CallNotice {
  /** Shows it, or changes its words. */
  start(words: { title: string; text: string }): Promise<void>;
  stop(): Promise<void>;
}

const CHANNEL = 'com.korvanta.callkeep';

/** Starts and stops follow each other, however long the system takes. */
let last = Promise.resolve();
const inTurn = (work: () => Promise<unknown>) => {
  if (Platform.OS === 'android') last = last.then(() => settle(work, undefined)).then(() => {});
  return last;
};

export const callNotice: CallNotice = {
  start: ({ title, text }) =>
    inTurn(async () => {
      await Notifications.setNotificationChannelAsync(CHANNEL, {
        name: 'Korvanta Group Call',
        description: 'Group Call',
        importance: Notifications.AndroidImportance.LOW,
        enableVibrate: false,
      });
      await Notifications.scheduleNotificationAsync({
        identifier: CALL_NOTICE,
        content: { title, body: text, sticky: true, autoDismiss: false },
        trigger: { channelId: CHANNEL },
      });
    }),
  stop: () => inTurn(() => Notifications.dismissNotificationAsync(CALL_NOTICE)),
};
