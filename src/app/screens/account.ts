export { default as NotificationPermission } from '@/features/account/NotificationPermission';
export { default as NotificationPermissionModal } from '@/features/account/NotificationPermissionModal';
export { default as NotificationPermissionWithCategory } from '@/features/account/NotificationPermissionWithCategory';
export { default as ResetPassword } from '@/features/account/ResetPassword';
