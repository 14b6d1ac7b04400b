import dayjs from 'dayjs';
import { CacheManager } from '@/session/cache/CacheManager';

const DAYS = 14;

const snooze = (key: string) => () => CacheManager.setItem(key, dayjs().add(DAYS, 'day').toISOString());

/** Each function hides a message about notifications for two weeks. */
export const snoozes = {
  setPermissionFollowUserInAppMessageComplete: snooze('completeUntil.stagePermissionsFollowUserMessage'),
  setPermissionEventsInAppMessageComplete: snooze('completeUntil.stagePermissionsEventsMessages'),
};
