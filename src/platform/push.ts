import * as Notifications from 'expo-notifications';
import * as TaskManager from 'expo-task-manager';
import { AppState, Platform } from 'react-native';
import { noteOf, type PushNote, type Reminder } from './pushNote';
import { settle, within } from './settle';

export interface PushOptions {
  /** What it returns ends when the app is done with the notification. */
  onNotification(note: PushNote): Promise<void>;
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
/** The notification that started the app, once that is known; the system may deliver it once more. */
let launchedBy: string | null | undefined;

/** Named in app.json too, for what comes from the service. */
const CHANNEL = 'default';
const BACKGROUND_TASK = 'silent-notifications';
/** The system lets an app work for half a minute behind others. */
const BACKGROUND_MS = 25_000;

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

/** What the system wakes the app for. In front it also tells of notifications that show, which have come already. */
function readBehind(payload: Notifications.NotificationTaskPayload) {
  if ('actionIdentifier' in payload) return null;
  const { notification, data } = payload;
  // iOS may give a bare text; Android's senders may put the words among their own fields.
  const words =
    typeof notification === 'string'
      ? { body: notification }
      : (notification ?? { title: data.title, body: data.message });
  const content = { title: words.title, body: words.body, data } as Parameters<typeof noteOf>[0];
  const foreground = AppState.currentState === 'active';
  const note = noteOf(content, { tapped: false, foreground, remote: true });
  return foreground && !note.contentAvailable ? null : note;
}

/** Android shows nothing outside a channel; without one it may neither ask the user nor give a token. */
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
    // The app draws its own banner while it is in front.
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
      // Until the launch notification has been read, the newest tap is the one that counts as such.
      const isLaunch = launchedBy === undefined || notification.request.identifier === launchedBy;
      if (!isLaunch) void onNotification(read(notification, true));
    });
    // The listeners above hear nothing of silent notifications, nor of any while the app is behind others.
    TaskManager.defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({ data }) => {
      const note = readBehind(data);
      if (note) await settle(() => onNotification(note), undefined, BACKGROUND_MS);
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
