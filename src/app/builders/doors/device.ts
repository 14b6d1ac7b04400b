/*
 * Exercises the device side of the platform layer through named samples, where each `call` touches
 * one module and gives back a small value that describes the outcome. Some calls only read, such
 * as `deviceInfo` and `permissions`, while others start something and end it within the same run,
 * so the order of start and stop inside them matters. An asynchronous `call` rejects when the
 * module below it fails, because nothing here catches errors.
 */
import { appRating } from '@/platform/appRating';
import { backdrop } from '@/platform/backdrop';
import { callNotice } from '@/platform/callNotice';
import { clipboard } from '@/platform/clipboard';
import { contacts } from '@/platform/contacts';
import { deviceInfo } from '@/platform/deviceInfo';
import { dragArea } from '@/platform/dragArea';
import { haptics } from '@/platform/haptics';
import { modalFocus } from '@/platform/modalFocus';
import { patience } from '@/platform/patience';
import { permissions, type Permission } from '@/platform/permissions';
import { push } from '@/platform/push';
import { shake } from '@/platform/shake';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { statusBar } from '@/platform/statusBar';
import { updates } from '@/platform/updates';
import { getColors } from '@/ui/theme/palettes';
import type { Door } from './Door';

const PERMISSIONS: Permission[] = ['notifications', 'microphone', 'contacts', 'camera', 'photos', 'calendar'];

export const device: Door[] = [
  {
    name: 'deviceInfo',
    call: async () => ({
      os: deviceInfo.os,
      version: deviceInfo.osVersion(),
      type: deviceInfo.deviceType(),
      id: await deviceInfo.uniqueId(),
      locales: deviceInfo.locales().map(({ languageTag }) => languageTag),
    }),
  },
  {
    name: 'permissions',
    // The checks run side by side, and `Object.fromEntries` joins the pairs into one object with a
    // key for each permission. A single rejected check rejects the whole call, as `Promise.all`
    // does.
    call: async () =>
      Object.fromEntries(await Promise.all(PERMISSIONS.map(async (name) => [name, await permissions.check(name)]))),
  },
  {
    name: 'shake',
    call() {
      // The last pair of parentheses runs the function that `onShake` returns, so the empty
      // listener isn't kept after the sample.
      shake.onShake(() => {})();
      return 'listened';
    },
  },
  {
    name: 'push',
    async call() {
      // 3,600,000 ms is one hour, which leaves the reminder pending when `cancel` runs two lines
      // later. The id in `userInfo` and the argument of `cancel` have to stay equal.
      const date = new Date(Date.now() + 3_600_000);
      push.schedule({ title: 'Korvanta', message: 'A reminder', userInfo: { id: 'builders' }, date });
      push.cancel('builders');
      return { badge: await push.getBadge(), launchedBy: await push.getLaunchNotification() };
    },
  },
  {
    name: 'callNotice',
    async call() {
      await callNotice.start({ title: 'Group Call In Progress', text: 'Film night' });
      await callNotice.stop();
      return 'shown and removed';
    },
  },
  {
    name: 'shell',
    async call() {
      shell.onBack(() => false)();
      shell.onKeyboard(() => {})();
      return { update: await shell.updateLabel() };
    },
  },
  {
    name: 'statusBar',
    call() {
      statusBar.setBarStyle('default');
      return 'set';
    },
  },
  {
    name: 'backdrop',
    call() {
      // Reads the inline style of the root element, so `light` and an unset value both lead to the
      // light palette.
      const dark = document.documentElement.style.colorScheme === 'dark';
      backdrop.set(getColors(dark ? 'dark' : 'light').WHITE, dark);
      return 'set';
    },
  },
  { name: 'startPicture', call: () => ({ 'shown for ms': Math.round(startPicture.age()) }) },
  {
    name: 'haptics',
    call() {
      haptics.impact('light');
      return 'tapped';
    },
  },
  { name: 'dragArea', call: () => ({ style: dragArea.style }) },
  {
    name: 'modalFocus',
    call() {
      modalFocus.hold(document.body as never)();
      modalFocus.mark()();
      return 'held and released';
    },
  },
  {
    name: 'patience',
    // The `div` is never attached to the document. The promise settles only through the callback
    // given to `wait`.
    call: () =>
      new Promise((resolve) =>
        patience.wait(document.createElement('div') as never, 10, () => resolve('waited until nobody was there')),
      ),
  },
  { name: 'clipboard', call: async () => ({ copied: await clipboard.copy('Korvanta') }) },
  { name: 'contacts', call: async () => `${(await contacts.all()).length} people` },
  { name: 'appRating', call: async () => ({ asked: await appRating.ask() }) },
  { name: 'updates', call: async () => ({ newer: await updates.fetch() }) },
];
