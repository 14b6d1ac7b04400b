import { deviceInfo } from './deviceInfo';
import { permissions } from './permissions';
import { onInjected, probe, record } from './probe';
import type { Push, PushOptions } from './push';
import { noteOf, type PushNote } from './pushNote';
import { webReminders } from './webReminders';

let options: PushOptions | undefined;
let onRegister: (result: { token: string }) => void = () => {};
let onError: (error: unknown) => void = () => {};
let badge = 0;

onInjected<PushNote>('push', (note) => void options?.onNotification(note));

/**
 * Shows a notification: in the foreground as a banner in the app, in the background as a browser notification, which
 * opens the app when clicked.
 */
function deliver(content: { title: string; body: string; data: Record<string, unknown> }) {
  const foreground = document.visibilityState === 'visible';
  void options?.onNotification(noteOf(content, { tapped: false, foreground, remote: false }));
  if (foreground || !('Notification' in window) || Notification.permission !== 'granted') return;
  const shown = new Notification(content.title, { body: content.body, tag: String(content.data.id) });
  shown.onclick = () => {
    window.focus();
    shown.close();
    void options?.onNotification(noteOf(content, { tapped: true, foreground: false, remote: false }));
  };
}

async function register() {
  if ((await permissions.check('notifications')) === 'granted')
    onRegister({ token: `web-${await deviceInfo.uniqueId()}` });
  else onError({ code: 'denied', message: 'Notifications are not allowed in this browser.' });
}

export const push: Push = {
  configure(given) {
    options = given;
    webReminders.start(({ title, message, userInfo }) => deliver({ title, body: message, data: userInfo }));
  },
  setHandlers(registered, failed) {
    onRegister = registered;
    onError = failed;
  },
  async requestPermissions() {
    await permissions.request('notifications');
    await register();
  },
  register: () => void register(),
  getLaunchNotification: async () => (probe.answers.launchNotification as PushNote | undefined) ?? null,
  schedule(reminder) {
    record('push', 'schedule', reminder);
    webReminders.add(reminder);
  },
  cancel(id) {
    record('push', 'cancel', id);
    webReminders.cancel(id);
  },
  getBadge: async () => badge,
  setBadge(count) {
    badge = Math.max(0, count);
    record('push', 'setBadge', badge);
    const shown = badge ? navigator.setAppBadge?.(badge) : navigator.clearAppBadge?.();
    shown?.catch(() => {}); // This fails unless the user has installed the web app, because only its icon has a badge.
  },
};
