import { appLinkOf } from '@/analytics/groups/appLinkOf';
import { deviceToken } from '@/features/account/permission/deviceToken';
import { permissionFlows } from '@/features/account/permissionFlows';
import { permissionPrompts } from '@/features/account/permissionPrompts';
import { arrivals, openedBy } from './arrivals';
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

export const NotificationManager = Object.defineProperty(members, 'openedFromNotification', {
  get: () => openedBy.notification,
}) as typeof members & { readonly openedFromNotification: boolean };
