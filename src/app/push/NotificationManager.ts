import { appLinkOf } from '@/analytics/groups/appLinkOf';
import { deviceToken } from '@/features/account/permission/deviceToken';
import { permissionFlows } from '@/features/account/permissionFlows';
import { permissionPrompts } from '@/features/account/permissionPrompts';
import { arrivals, entrance } from './arrivals';
import { reminders } from './reminders';
import { parseInput } from './silentPayload';

const members = {
  ...arrivals,
  ...deviceToken,
  ...permissionFlows,
  ...permissionPrompts,
  ...reminders,
  parseInput,
  _getNotificationAppLink: appLinkOf,
};

/** Notifications: those that come, the permission for them, the device's token, and the app's own reminders. */
export const NotificationManager = Object.defineProperty(members, 'openedFromNotification', {
  get: () => entrance.byNotification,
}) as typeof members & { readonly openedFromNotification: boolean };
