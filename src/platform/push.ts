import * as Notifications from 'expo-notifications';
import * as TaskManager from 'expo-task-manager';
import { AppState, Platform } from 'react-native';
import { noteOf, type PushNote, type Reminder } from './pushNote';
import { settle, within } from './settle';

export interface PushOptions {
  /** The returned promise resolves when the app has handled the notification. */
  onNotification(note: PushNote): Promise<void>;
}

export interface Push {
  configure(options: PushOptions): void;
  /** Sets the callbacks for the device's push token. `requestPermissions` and `register` each call one of them. */
  setHandlers(onRegister: (result: { token: string }) => void, onError: (error: unknown) => void): void;
  requestPermissions(): Promise<void>;
  register(): void;
  getLaunchNotification(): Promise<PushNote | null>;
  schedule(reminder: Reminder): void;
  /** Cancels the reminders with this `userInfo.id`, or all reminders if `id` is missing. */
  cancel(id?: string): void;
  getBadge(): Promise<number>;
  setBadge(count: number): void;
}

type Delivered = Notifications.Notification;

let onRegister: (result: { token: string }) => void = () => {};
let onError: (error: unknown) => void = () => {};
/**
 * Id of the notification that started the app; undefined until it has been read. If the system delivers it again, the
 * duplicate is ignored.
 */
let launchedBy: string | null | undefined;

/** Id of the notification channel on Android. app.json repeats it for notifications from the server. */
const CHANNEL = 'default';
const BACKGROUND_TASK = 'silent-notifications';
/** The system allows half a minute of work in the background. */
const BACKGROUND_TIMEOUT_MS = 25_000;

const isRemote = ({ request }: Delivered) => (request.trigger as { type?: string } | null)?.type === 'push';

/**
 * Returns a notification's custom fields. In remote notifications, they are next to the system's fields, and the
 * library returns them only as part of the trigger.
 */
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

/**
 * Returns the notification that the background task has received. Returns null for visible notifications while the
 * app is in the foreground, because the listener receives them too.
 */
function readInBackground(payload: Notifications.NotificationTaskPayload) {
  if ('actionIdentifier' in payload) return null;
  const { notification, data } = payload;
  // On iOS, `notification` may be plain text. On Android, the title and text may be among the custom fields.
  const words =
    typeof notification === 'string'
      ? { body: notification }
      : (notification ?? { title: data.title, body: data.message });
  const content = { title: words.title, body: words.body, data } as Parameters<typeof noteOf>[0];
  const foreground = AppState.currentState === 'active';
  const note = noteOf(content, { tapped: false, foreground, remote: true });
  return foreground && !note.contentAvailable ? null : note;
}

/** Creates the channel that Android requires to show notifications, to request permission and to return a token. */
async function openChannel() {
  if (Platform.OS !== 'android') return;
  const open = () =>
    Notifications.setNotificationChannelAsync(CHANNEL, {
      name: 'Korvanta',
      importance: Notifications.AndroidImportance.HIGH,
    });
  await settle(open, null);
}

const getToken = async () => {
  await openChannel();
  return within(Notifications.getDevicePushTokenAsync(), 30_000);
};

const register = () => getToken().then(({ data }) => onRegister({ token: String(data) }), onError);

export const push: Push = {
  configure({ onNotification }) {
    // While the app is in the foreground, it shows its own banner instead of the system's.
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: false,
        shouldShowList: true,
        shouldPlaySound: false,
        shouldSetBadge: false,
      }),
    });
    Notifications.addNotificationReceivedListener((delivered) => {
      const note = read(delivered, false);
      if (!note.contentAvailable) void onNotification(note);
    });
    Notifications.addNotificationResponseReceivedListener(({ notification }) => {
      // Ignore the tap that `getLaunchNotification` returns, or the app would handle it twice. Before that call, ignore
      // every tap, because the call will return the latest one.
      const isLaunch = launchedBy === undefined || notification.request.identifier === launchedBy;
      if (!isLaunch) void onNotification(read(notification, true));
    });
    // `addNotificationReceivedListener` doesn't report silent notifications on iOS, nor any in the background.
    TaskManager.defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({ data }) => {
      const note = readInBackground(data);
      if (note) await settle(() => onNotification(note), undefined, BACKGROUND_TIMEOUT_MS);
      return Notifications.BackgroundNotificationTaskResult.NewData;
    });
    void settle(() => Notifications.registerTaskAsync(BACKGROUND_TASK), null);
  },
  setHandlers(registered, failed) {
    onRegister = registered;
    onError = failed;
  },
  async requestPermissions() {
    await openChannel();
    const ios = { allowAlert: true, allowBadge: true, allowSound: true };
    await settle(() => Notifications.requestPermissionsAsync({ ios }), null, 10 * 60_000);
    await register();
  },
  register: () => void register(),
  async getLaunchNotification() {
    const answer = await settle(() => Notifications.getLastNotificationResponse(), null);
    launchedBy = answer?.notification.request.identifier ?? null;
    if (!answer) return null;
    Notifications.clearLastNotificationResponse();
    return read(answer.notification, true);
  },
  schedule({ title, message, userInfo, date, repeatType }) {
    const { SchedulableTriggerInputTypes: Types } = Notifications;
    const trigger: Notifications.SchedulableNotificationTriggerInput = repeatType
      ? {
          type: Types.WEEKLY,
          channelId: CHANNEL,
          weekday: date.getDay() + 1,
          hour: date.getHours(),
          minute: date.getMinutes(),
        }
      : { type: Types.DATE, channelId: CHANNEL, date };
    const content = { title, body: message, data: userInfo };
    void settle(() => Notifications.scheduleNotificationAsync({ content, trigger }), null);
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
