/*
 * Opens things that need an answer from the user or the system: dialogs, the photo library, the
 * calendar and a picture of the screen. The dialogs wrap callbacks in promises, so a sample
 * finishes when the user has chosen.
 */
import { calendar } from '@/platform/calendar';
import { capture } from '@/platform/capture';
import { dialogs } from '@/platform/dialogs';
import { photos } from '@/platform/photos';
import type { Door } from './Door';

export const questions: Door[] = [
  {
    name: 'dialogs',
    asks: true,
    call: () =>
      new Promise((resolve) => {
        const buttons = ['No', 'Yes'].map((text) => ({ text, onPress: () => resolve(`the user said “${text}”`) }));
        dialogs.alert('Does this work?', 'A question of the system.', buttons);
      }),
  },
  {
    name: 'dialogs.actionSheet',
    asks: true,
    call: () =>
      new Promise((resolve) => {
        const options = ['Film', 'Book', 'Cancel'];
        // The index selects the text to report, so 1 gives `Book`.
        dialogs.actionSheet({ title: 'What is it?', options, cancelButtonIndex: 2 }, (index) =>
          resolve(options[index]),
        );
      }),
  },
  {
    name: 'photos',
    asks: true,
    call: async () => (await photos.library({ crop: { width: 90, height: 90 } })) ?? 'none',
  },
  {
    name: 'calendar',
    asks: true,
    call: async () => {
      // Months count from zero, so this is 1 January 2030 at 20:00 local time, and the event lasts
      // two hours.
      const start = new Date(2030, 0, 1, 20);
      return { kept: await calendar.add({ title: 'Film night', start, end: new Date(2030, 0, 1, 22) }) };
    },
  },
  {
    name: 'capture',
    asks: true,
    async call() {
      // Finds its target by the `Storage` label, so an element with that label has to be on the
      // page.
      const view = document.querySelector('[aria-label=Storage]');
      const picture = await capture.png(view as never, 200);
      return `${Math.round(picture.length / 1024)} KB of picture`;
    },
  },
];
