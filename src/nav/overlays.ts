import type { ReactNode } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import type { ToastOptions } from '@/core/models/ToastOptions';
import { showActionSheet } from '@/core/showActionSheet';
import { dialogs, type ShareContent } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { otherApps } from '@/platform/otherApps';
import { push as pushService } from '@/platform/push';
import type { BarStyle } from '@/platform/statusBar';
import { running } from '@/session/process';
import { URLHelper } from './links/URLHelper';
import { canOpen, push } from './navigationRef';
import type { RouteParams } from './params';

type Alert = RouteParams['ZephrinAlert'];
const { EVENTS } = Constants;
const emit = <Event extends EventName>(name: Event, ...args: EventArgs<Event>) =>
  EventEmitterManager.emit(null, name, ...args);

const textOf = (part: unknown) => (typeof part === 'string' ? part : '');

interface TodayToast {
  message?: string;
  action?: () => void;
  actionText?: string;
  /** Asked when the toast is due: a refusal may have come first. */
  isStillTrue?: () => boolean;
  icon?: ReactNode;
  type?: string;
  origin?: string;
}

const sayCopied = () => overlays.showTodayToast({ message: 'Copied to the clipboard', type: 'Share' });

/** Alerts, toasts, sheets, the status bar and the icon's badge. */
export const overlays = {
  /** The app's own alert. Where its screen can't open (signed out, during the set-up) the system's alert takes over. */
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

  /** The system's alert with one button. */
  simpleAlert: (title = 'Oops', message?: string) =>
    dialogs.alert(title, message, [{ text: 'OK', style: 'cancel' }], { cancelable: false }),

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
      pointerEvents: 'auto',
      toastStyles: { paddingVertical: 0, paddingHorizontal: 0 },
    };
    setTimeout(() => (isStillTrue?.() ?? true) && emit(EVENTS.SHOW_TOAST, toast), 500);
  },

  showActionSheet,

  /** Exactly one of the two is called. */
  showShareActionSheet: (
    content: ShareContent,
    onFailure?: (error: unknown) => void,
    onDone?: (shared: boolean) => void,
  ) => void dialogs.share(content, sayCopied).then(onDone, onFailure),

  /** The post button and what it has opened return to rest. */
  resetActionButton() {
    emit(EVENTS.RESET_ACTION_BUTTON, null);
    emit(EVENTS.HIDE_ACTION_BUTTON_MODAL, null);
  },

  // Nothing happens while no status bar is drawn.
  setStatusBarHidden: (hidden: boolean) => globalThis.KVStatusBar?.setHidden(hidden),
  setStatusBarStyle: (style: BarStyle) => globalThis.KVStatusBar?.setBarStyle(style),
  setStatusBarBackgroundColor: (color: string) => globalThis.KVStatusBar?.setBackgroundColor(color),
  setStatusBarTranslucent: (translucent: boolean) => globalThis.KVStatusBar?.setTranslucent(translucent),

  /** Counts one more unread notification, on the icon too unless `countOnly`. */
  async handleNotificationBadging(countOnly = false) {
    running.iconBadgeNumber = (await pushService.getBadge()) + 1;
    if (!countOnly) pushService.setBadge(running.iconBadgeNumber);
  },
  resetAppIconBadge: () => pushService.setBadge(0),

  openURL: (path: string) => URLHelper.openURL(path),
  openEmail: (address: string) => otherApps.open(`mailto:${address}`),
  openSMS: (text: string) => otherApps.open(`sms:${text}`),
  openAppSettings: () => links.openSettings(),
};
