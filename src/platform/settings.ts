import { Platform } from 'react-native';

// Write out each `process.env` expression, because the bundler replaces it with the value.
const built = {
  /** URL of the server. By default, browsers use the page's own origin. */
  HOST: process.env.EXPO_PUBLIC_HOST,
  /** URL of the website that shared links point to. */
  WEB_HOST: process.env.EXPO_PUBLIC_WEB_HOST,
  ASK_SOCKET_HOST: process.env.EXPO_PUBLIC_ASK_SOCKET_HOST,
  GLOBAL_JUMP: process.env.EXPO_PUBLIC_GLOBAL_JUMP,
  ENVIRONMENT: process.env.EXPO_PUBLIC_ENVIRONMENT,
  FACEBOOK_APP_ID: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID,
  FACEBOOK_CLIENT_TOKEN: process.env.EXPO_PUBLIC_FACEBOOK_CLIENT_TOKEN,
  GOOGLE_CLIENT_ID_IOS: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID_IOS,
  GOOGLE_CLIENT_ID_WEB: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID_WEB,
  APPLE_CLIENT_ID: process.env.EXPO_PUBLIC_APPLE_CLIENT_ID,
  MIXPANEL_TOKEN: process.env.EXPO_PUBLIC_MIXPANEL_TOKEN,
  APPSFLYER_DEV_KEY: process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY,
  LEANPLUM_APP_ID: process.env.EXPO_PUBLIC_LEANPLUM_APP_ID,
  LEANPLUM_DEV: process.env.EXPO_PUBLIC_LEANPLUM_DEV,
  LEANPLUM_PROD: process.env.EXPO_PUBLIC_LEANPLUM_PROD,
  ELF_SECRET: process.env.EXPO_PUBLIC_ELF_SECRET,
  TV_SCHEME: process.env.EXPO_PUBLIC_TV_SCHEME,
  ACTIVATE_URL: process.env.EXPO_PUBLIC_ACTIVATE_URL,
  VESK_ID: process.env.EXPO_PUBLIC_VESK_ID,
  GROUP_ID: process.env.EXPO_PUBLIC_GROUP_ID,
  MULTIPEER_CHANNEL_AUTH: process.env.EXPO_PUBLIC_MULTIPEER_CHANNEL_AUTH,
  /** Separate website for live events. Defaults to `WEB_HOST`. */
  WEB_EVENTS_URL: process.env.EXPO_PUBLIC_WEB_EVENTS_URL,
  /** Separate website for televisions. Defaults to `WEB_HOST`. */
  WEB_TV_URL: process.env.EXPO_PUBLIC_WEB_TV_URL,
  /** URL that receives batches of analytics events, with one path per channel. Without it, nothing is sent. */
  COLLECTOR_URL: process.env.EXPO_PUBLIC_COLLECTOR_URL,
  /** Base URL of a local sign-in provider. By default, the providers' own URLs are used. */
  IDENTITY_URL: process.env.EXPO_PUBLIC_IDENTITY_URL,
  /** The app's id in browsers, where the system doesn't provide one. */
  BUNDLE_ID: process.env.EXPO_PUBLIC_BUNDLE_ID,
  /**
   * On April 1, users with these handles see each other under these joke names, for example "ann=Ben Hart,ben=Ann Lee".
   */
  APRIL_NAMES: process.env.EXPO_PUBLIC_APRIL_NAMES,
  /** Enables the developer pages at "/builders". */
  BUILDERS: process.env.EXPO_PUBLIC_BUILDERS,
  /** URL of the attribution service that lets shared links open the app. Without it, they open the website. */
  SHORT_LINK_URL: process.env.EXPO_PUBLIC_SHORT_LINK_URL,
  /**
   * Name under which the catalog lists the marketplace of independent bookstores. Used to display its logo. Defaults to
   * "Bookshop".
   */
  BOOK_MARKETPLACE: process.env.EXPO_PUBLIC_BOOK_MARKETPLACE,
  SUPPORT_EMAIL: process.env.EXPO_PUBLIC_SUPPORT_EMAIL,
  /** Email address of Vesk, the built-in assistant. */
  VESK_EMAIL: process.env.EXPO_PUBLIC_VESK_EMAIL,
  /**
   * Handles of users who can shake the phone while viewing a profile to see how well their taste matches that person's.
   * Separated by commas, as in "ann,ben".
   */
  SCORE_VIEWER_HANDLES: process.env.EXPO_PUBLIC_SCORE_VIEWER_HANDLES,
  /** URL of an advertiser's tracking pixel for promoted titles. */
  PROMOTED_TITLE_PIXEL: process.env.EXPO_PUBLIC_PROMOTED_TITLE_PIXEL,
};

export type Settings = { readonly [Name in keyof typeof built]: string };

/** Settings that the server has written into the page. They override those that were set when the app was built. */
const fromPage = Platform.OS === 'web' ? (globalThis as { __settings?: Partial<Settings> }).__settings : undefined;

const pageOrigin = Platform.OS === 'web' ? globalThis.location?.origin : undefined;

const valueOf = (name: keyof Settings) => fromPage?.[name] ?? built[name] ?? '';

/** The settings in effect. Missing ones are empty strings. */
export const settings: Settings = {
  ...(Object.fromEntries(Object.keys(built).map((name) => [name, valueOf(name as keyof Settings)])) as Settings),
  HOST: valueOf('HOST') || pageOrigin || '',
};
