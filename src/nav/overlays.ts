import type { ReactNode } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import type { ItemEvent } from '@/core/models/ItemEvent';
import type { ListEvent } from '@/core/models/ListEvent';
import { NotificationEvent, type Banner } from '@/core/models/NotificationEvent';
import type { ToastOptions } from '@/core/models/ToastOptions';
import { showActionSheet } from '@/core/showActionSheet';
import { dialogs, type ShareContent } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { otherApps } from '@/platform/otherApps';
import { push as pushService } from '@/platform/push';
import type { BarStyle } from '@/platform/statusBar';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { appLinks } from './links/appLinks';
import { canOpen, push } from './navigationRef';
import type { RouteParams } from './params';

type Alert = RouteParams['ZephrinAlert'];
const { ASK_EVENTS, COMMENT_EVENTS, EVENTS, ONBOARDING_EVENTS } = Constants;

/** The event that opens each overlay. Components call `overlays.open` instead of emitting these events. */
const ABOVE_SCREENS = {
  accountDeleted: EVENTS.SHOW_DELETED_ACCOUNT_MODAL,
  commentComposer: COMMENT_EVENTS.SHOW_COMMENT_MODAL,
  editUsername: EVENTS.SHOW_EDIT_USERNAME_MODAL,
  facebookFriends: ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL,
  inAppMessage: ONBOARDING_EVENTS.SHOW_IN_APP_MSG_WITH_TYPE,
  reportContent: EVENTS.SHOW_REPORT_CONTENT_MODAL,
  saveAsList: ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL,
  shareList: EVENTS.SHOW_SHARE_LIST_MODAL,
  tutorial: ONBOARDING_EVENTS.SHOW_MODAL,
} as const;
type AboveScreens = typeof ABOVE_SCREENS;

const emit = <Event extends EventName>(name: Event, ...args: EventArgs<Event>) =>
  EventEmitterManager.emit(null, name, ...args);

const textOf = (part: unknown) => (typeof part === 'string' ? part : '');

interface TodayToast {
  message?: string;
  action?: () => void;
  actionText?: string;
  /**
   * The toast closes, or doesn't appear, if this returns false, for example because the server has rejected the change.
   */
  isStillTrue?: () => boolean;
  icon?: ReactNode;
  type?: string;
  origin?: string;
}

const sayCopied = () => overlays.showTodayToast({ message: 'Copied to the clipboard', type: 'Share' });

export const overlays = {
  /** Opens an overlay. For trays and dialogs with a route, use `push`. */
  open: <Name extends keyof AboveScreens>(name: Name, ...request: EventArgs<AboveScreens[Name]>) =>
    emit(ABOVE_SCREENS[name], ...request),

  openActions: (about: ItemEvent | ListEvent, ...from: [{ origin?: string; action?: string }?, tracked?: object]) =>
    emit(Constants.ITEM_EVENTS.SHOW_ACTIONSHEET, JSON.stringify(about), ...from),

  /**
   * Opens the app's own alert, or the system's alert while the app's isn't mounted (when signed out or during setup).
   */
  alert(title: Alert['title'], message?: Alert['message'], buttons?: Alert['buttons'], options?: Alert['options']) {
    if (canOpen('ZephrinAlert')) return push('ZephrinAlert', { title, message, buttons, options });
    const answers = (buttons?.length ? buttons : [{ text: 'Okay' }]).map((button) => ({
      ...button,
      text: button.text ?? '',
    }));
    dialogs.alert(textOf(title), textOf(message), answers, {
      cancelable: options?.cancelable ?? !options,
      onDismiss: options?.onDismiss,
    });
  },

  simpleAlert: (title = 'Oops', message?: string) =>
    dialogs.alert(title, message, [{ text: 'OK', style: 'cancel' }], { cancelable: false }),

  showBanner: (banner: Banner) => emit(Constants.NOTIFICATION_EVENT, new NotificationEvent({ level: 0, ...banner })),

  showToast: (toast: ToastOptions) => emit(EVENTS.SHOW_TOAST, toast),
  showTodayToast({ message, action, actionText, isStillTrue, icon, type, origin }: TodayToast) {
    const toast: ToastOptions = {
      position: 'flex-end',
      toastType: type,
      origin,
      duration: 4500,
      isToday: true,
      message,
      actionText,
      action,
      icon,
      isStillTrue,
      pointerEvents: 'auto',
      toastStyles: { paddingVertical: 0, paddingHorizontal: 0 },
    };
    const show = session.unlessEnded(() => (isStillTrue?.() ?? true) && emit(EVENTS.SHOW_TOAST, toast));
    setTimeout(show, 500);
  },

  showActionSheet,

  /** Calls `onDone` or `onFailure` exactly once. */
  showShareActionSheet: (
    content: ShareContent,
    onFailure?: (error: unknown) => void,
    onDone?: (shared: boolean) => void,
  ) => void dialogs.share(content, sayCopied).then(onDone, onFailure),

  resetActionButton() {
    emit(EVENTS.RESET_ACTION_BUTTON, null);
    emit(EVENTS.HIDE_ACTION_BUTTON_MODAL, null);
  },

  // These functions do nothing while the status bar isn't mounted.
  setStatusBarHidden: (hidden: boolean) => globalThis.KVStatusBar?.setHidden(hidden),
  setStatusBarStyle: (style: BarStyle) => globalThis.KVStatusBar?.setBarStyle(style),
  setStatusBarBackgroundColor: (color: string) => globalThis.KVStatusBar?.setBackgroundColor(color),
  setStatusBarTranslucent: (translucent: boolean) => globalThis.KVStatusBar?.setTranslucent(translucent),

  /** Increments the badge number, and displays it on the app's icon unless `countOnly` is set. */
  async handleNotificationBadging(countOnly = false) {
    processState.iconBadgeNumber = (await pushService.getBadge()) + 1;
    if (!countOnly) pushService.setBadge(processState.iconBadgeNumber);
  },
  resetAppIconBadge: () => pushService.setBadge(0),

  openURL: (path: string) => appLinks.openURL(path),
  openEmail: (address: string) => otherApps.open(`mailto:${address}`),
  openSMS: (text: string) => otherApps.open(`sms:${text}`),
  openAppSettings: () => links.openSettings(),
};
