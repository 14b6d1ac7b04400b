import { notificationEvents } from '@/analytics/events/notifications';
import { appLinkOf } from '@/analytics/groups/appLinkOf';
import { Config } from '@/api/Config';
import { UserService } from '@/api/UserService';
import { analyticsStarted, startAnalytics } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import { AuthManager } from '@/features/account/AuthManager';
import { permissionFlows } from '@/features/account/permissionFlows';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { webLinks } from '@/nav/links/webLinks';
import { overlays } from '@/nav/overlays';
import { marketing, product } from '@/platform/analytics';
import { push } from '@/platform/push';
import type { PushNote } from '@/platform/pushNote';
import { settle } from '@/platform/settle';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { rest } from '../fetchRest';
import { silentPayloadOf } from './silentPayload';

type Words = { title?: string; body?: string } | undefined;

/** Whether the user has opened the app by tapping a notification, at startup or later. */
export const openedBy = { notification: false };

/** Starts analytics if it isn't running yet, for example because a push has started the app in the background. */
async function startReports() {
  if (analyticsStarted()) return;
  if (await settle(() => startAnalytics(Config.mixpanelToken), false)) setTimeout(() => product.flush(), 2000);
}

const isTapped = (note: PushNote) =>
  !!(note.userInteraction || note.data?.userInteraction || (note as { _data?: PushNote })._data?.userInteraction);

function onOpened(notification: PushNote) {
  openedBy.notification = true;
  notificationEvents.openedAppFromPushNotification({ notification });
  void overlays.handleNotificationBadging();
}

const text = (...choices: unknown[]) =>
  choices.find((choice) => typeof choice === 'string' && choice) as string | undefined;

function bannerOf(notification: PushNote) {
  const { message, title, alert, data } = notification;
  const words = typeof message === 'object' ? message : undefined;
  const inData = data?.message as Words;
  return new NotificationEvent({
    level: 0,
    title: text(words?.title, title, inData?.title, alert?.title, data?.title),
    description: text(words?.body, message, inData?.body, data?.message),
    action: appLinkOf(notification) ?? undefined,
    notification,
  });
}

function handle(note: PushNote) {
  const link = appLinkOf(note);
  const tapped = isTapped(note);
  const silent = silentPayloadOf(note);
  CacheManager.setItem('Last Notification', note);
  CacheManager.setItem('Last Notification eventData', {
    userInteracted: tapped,
    foreground: !!note.foreground,
    notificationAppLink: link,
    isRemote: !!note.data?.remote,
    hasCurrentUser: session.signedIn,
  });
  if (silent) return rest.fetch().then(({ runSilentAction }) => runSilentAction(note, silent));
  if (!session.signedIn) return undefined;
  if (tapped) {
    onOpened(note);
    if (link) webLinks.openAnyLink(link);
  } else if (note.foreground) {
    notificationEvents.receivedPushNotification({ notification: note });
    void overlays.handleNotificationBadging(true);
    UserService.fetchUnreadCounts();
    EventEmitterManager.emit(null, Constants.NOTIFICATION_EVENT, bannerOf(note));
  }
  return undefined;
}

/** Handles received notifications, and the one that started the app. */
export const arrivals = {
  initialize() {
    push.configure({ onNotification: (note) => arrivals.onNotification(note) });
    permissionFlows.listen();
  },

  /** Reads the notification that started the app, if any. */
  async setup(done: () => void) {
    if (Device.isAndroid()) {
      marketing.onPushEvent((event) => {
        if (event.push_event_type !== 'push_opened' || !session.signedIn) return;
        openedBy.notification = true;
        notificationEvents.openedAppFromPushNotification({ notification: event as PushNote });
      });
    }
    const note = await push.getLaunchNotification().catch(() => null);
    const isSilent = note?.contentAvailable || (note as { _contentAvailable?: boolean } | null)?._contentAvailable;
    if (note && isTapped(note) && !isSilent) {
      onOpened(note);
      DeeplinkManager.setInitialDeeplink(appLinkOf(note), true);
    }
    done();
  },

  async onNotification(note: PushNote) {
    try {
      await startReports();
      await AuthManager.getCurrentUser(); // The stored user may not be restored yet.
      await handle(note);
    } catch (error) {
      KVLogger.logError(error); // The push may be malformed.
    } finally {
      if (!Device.isAndroid()) note.finish?.('noData');
    }
  },
};
