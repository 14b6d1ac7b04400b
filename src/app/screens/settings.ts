export { default as ProfileSettings } from '@/features/settings/ProfileSettings';
