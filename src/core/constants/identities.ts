import { settings } from '@/platform/settings';

export const IDENTITIES = {
  APP_TITLE: 'Korvanta',
  APPLE_APP_ID: '1000000000',
  GOOGLE_APP_ID: 'com.apps.korvanta',
  /** Accounts whose profile opens on the "Lists" tab. */
  KORVANTA_PROFILES: { KORVANTA: '92e2130edeb185047bbb886d' },
  /** Id of Vesk, the built-in assistant. */
  VESK_ID: settings.VESK_ID || '645a16ce90027dfd038c14b0',
  VESK_EMAIL: settings.VESK_EMAIL || 'vesk@korvanta.example',
  /** A fictional placeholder, used until Vesk's real number has loaded. */
  VESK_PHONE_NUMBER: '+12025550143',
  GROUP_ID: settings.GROUP_ID,
  GOOGLE_CLIENT_ID_IOS: settings.GOOGLE_CLIENT_ID_IOS,
  GOOGLE_CLIENT_ID_WEB: settings.GOOGLE_CLIENT_ID_WEB,
} as const;
