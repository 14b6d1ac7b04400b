import * as Notifications from 'expo-notifications';
import { AppState } from 'react-native';
import { noteOf, type PushNote, type Reminder } from './pushNote';
import { settle, within } from './settle';

export interface PushOptions {
  senderId: string;
  onNotification(note: PushNote): void;
}

/** Notifications: those that the service pushes and the app's own reminders. */
export interface Push {
  configure(options: PushOptions): void;
  /** Who hears of the device's token. After each request or registration exactly one of the two is called. */
  setHandlers(onRegister: (result: { token: string }) => void, onError: (error: unknown) => void): void;
  requestPermissions(): Promise<void>;
  register(): void;
  getLaunchNotification(): Promise<PushNote | null>;
  schedule(reminder: Reminder): void;
  /** Cancels the reminders whose `userInfo.id` this is, else all. */
  cancel(id?: string): void;
  getBadge(): Promise<number>;
  setBadge(count: number): void;
}

type Delivered = Notifications.Notification;

let onRegister: (result: { token: string }) => void = () => {};
let onError: (error: unknown) => void = () => {};
/** The notification that started the app; the system may deliver it once more. */
let launchedBy: string | undefined;

const isRemote = ({ request }: Delivered) => (request.trigger as { type?: string } | null)?.type === 'push';

/** The fields of a push stand beside the system's own, which the library passes on with the trigger only. */
function dataOf({ request }: Delivered) {
  const trigger = request.trigger as {
    payload?: Record<string, unknown>;
    remoteMessage?: { data?: Record<string, unknown> };
  } | null;
  return { ...trigger?.payload, ...trigger?.remoteMessage?.data, ...request.content.data };
}

const read = (delivered: Delivered, tapped: boolean) =>
  noteOf(
    { ...delivered.request.content, data: dataOf(delivered) },
    { tapped, foreground: AppState.currentState === 'active' && !tapped, remote: isRemote(delivered) },
  );

const register = () =>
  within(Notifications.getDevicePushTokenAsync(), 30_000).then(
    ({ data }) => onRegister({ token: String(data) }),
    onError,
  );

export const push: Push = {
  configure({ onNotification }) {
    // The app draws its own banner while it is in front.
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: false,
        shouldShowList: true,
        shouldPlaySound: false,
        shouldSetBadge: false,
      }),
    });
    Notifications.addNotificationReceivedListener((delivered) => onNotification(read(delivered, false)));
    Notifications.addNotificationResponseReceivedListener(({ notification }) => {
      if (notification.request.identifier !== launchedBy) onNotification(read(notification, true));
    });
  },
  setHandlers(registered, failed) {
    onRegister = registered;
    onError = failed;
  },
  async requestPermissions() {
    const ios = { allowAlert: true, allowBadge: true, allowSound: true };
    await settle(() => Notifications.requestPermissionsAsync({ ios }), null, 10 * 60_000);
    await register();
  },
  register: () => void register(),
  async getLaunchNotification() {
    const answer = await settle(() => Notifications.getLastNotificationResponse(), null);
    if (!answer) return null;
    launchedBy = answer.notification.request.identifier;
    Notifications.clearLastNotificationResponse();
    return read(answer.notification, true);
  },
  schedule({ title, message, userInfo, date, repeatType }) {
    const { SchedulableTriggerInputTypes: Types } = Notifications;
    const trigger: Notifications.SchedulableNotificationTriggerInput = repeatType
      ? { type: Types.WEEKLY, weekday: date.getDay() + 1, hour: date.getHours(), minute: date.getMinutes() }
      : { type: Types.DATE, date };
    Notifications.scheduleNotificationAsync({ content: { title, body: message, data: userInfo }, trigger }).catch(
      onError,
    );
  },
  async cancel(id) {
    const pending = await settle(() => Notifications.getAllScheduledNotificationsAsync(), []);
    for (const { identifier, content } of pending) {
      if (id === undefined || content.data?.id === id) {
        await settle(() => Notifications.cancelScheduledNotificationAsync(identifier), undefined);
      }
    }
  },
  getBadge: () => settle(() => Notifications.getBadgeCountAsync(), 0),
  setBadge: (count) => void settle(() => Notifications.setBadgeCountAsync(Math.max(0, count)), false),
};
