export { default as TVConnectionSettings } from '@/features/tv/account/TVConnectionSettings';
export { default as TVPreferenceSettings } from '@/features/tv/account/TVPreferenceSettings';
