export { default as TVConnectAccount } from '@/features/tv/account/TVConnectAccount';
export { default as StreamingServiceSelectionModal } from '@/features/tv/streaming/StreamingServiceSelectionModal';
export { default as TVConnectionSettings } from '@/features/tv/account/TVConnectionSettings';
export { default as TVPreferenceSettings } from '@/features/tv/account/TVPreferenceSettings';
