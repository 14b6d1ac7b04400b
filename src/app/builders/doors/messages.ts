/*
 * Shows the app's own alert, option sheet and banner, and sets two reminders. The three visual
 * samples wait for `aMoment` before they call `overlays`, while the reminders are set at once. The
 * alert and the sheet resolve with the answer of the user, whereas the banner sample returns as
 * soon as it has asked for the banner.
 */
import { overlays } from '@/nav/overlays';
import { reminders } from '../../push/reminders';
import type { Door } from './Door';

/** Gives the developer time to open another screen before the message appears. */
const aMoment = () => new Promise((resolve) => setTimeout(resolve, 1000));

export const messages: Door[] = [
  {
    name: 'alert',
    asks: true,
    async call() {
      await aMoment();
      return new Promise((resolve) => {
        const buttons = [
          { text: 'Yes', onPress: () => resolve('the user said “Yes”') },
          { text: 'No, I made a mistake', style: 'cancel' as const, onPress: () => resolve('the user said “No”') },
        ];
        // Only the two `onPress` handlers settle the promise, so a dismissal without a button
        // would leave the sample waiting. That is why `cancelable` is off.
        overlays.alert('Leave the group?', 'You won’t see its posts any more.', buttons, { cancelable: false });
      });
    },
  },
  {
    name: 'option sheet',
    asks: true,
    async call() {
      await aMoment();
      const options = ['Film', 'Book', 'Cancel'];
      return new Promise((resolve) => {
        // The callback gets a position in `options`: 0 resolves with `Film`, and 2, the cancel
        // button, with `Cancel`.
        overlays.showActionSheet({ title: 'What is it?', options, cancelButtonIndex: 2 }, (index) =>
          resolve(options[index]),
        );
      });
    },
  },
  {
    name: 'banner',
    asks: true,
    async call() {
      await aMoment();
      overlays.showBanner({
        level: 2,
        title: 'No connection',
        description: 'Your review is sent later.',
        action: 'saves/Books',
      });
      return 'shown';
    },
  },
  {
    name: 'book reminder',
    asks: true,
    call() {
      reminders.scheduleBookReminder();
      return 'set';
    },
  },
  {
    name: 'weekly reminder',
    asks: true,
    call() {
      reminders.schedulePersonalizedRepeatedReminder();
      return 'set';
    },
  },
];
