import { Platform } from 'react-native';

// Each name is written out, since the bundler replaces these expressions by their values.
const built = {
  /** Address of the service. Without it a browser uses the page's own origin. */
  HOST: process.env.EXPO_PUBLIC_HOST,
  /** Address of the web site that shared links lead to. */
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
  /** The sites of live events and for televisions. Without them the web site serves. */
  WEB_EVENTS_URL: process.env.EXPO_PUBLIC_WEB_EVENTS_URL,
  WEB_TV_URL: process.env.EXPO_PUBLIC_WEB_TV_URL,
  /** Takes batches of analytics events, each kind under a path of its own. Without it nothing is sent. */
  COLLECTOR_URL: process.env.EXPO_PUBLIC_COLLECTOR_URL,
  /** Base address of the sign-in providers, for the local one; else each provider's own address serves. */
  IDENTITY_URL: process.env.EXPO_PUBLIC_IDENTITY_URL,
  /** The app's id where the platform has none to tell (browsers). */
  BUNDLE_ID: process.env.EXPO_PUBLIC_BUNDLE_ID,
  /** Handles and the names that they go under on 1 April: "ann=Ben Hart,ben=Ann Lee". */
  APRIL_NAMES: process.env.EXPO_PUBLIC_APRIL_NAMES,
  /** Opens the pages for builders under "/builders". */
  BUILDERS: process.env.EXPO_PUBLIC_BUILDERS,
  /** Where the attribution service makes shared links lead into the app. Without it they lead to the web site. */
  SHORT_LINK_URL: process.env.EXPO_PUBLIC_SHORT_LINK_URL,
  /** The name under which the catalogue lists the marketplace of independent bookshops, which has a sign of its own. */
  BOOK_MARKETPLACE: process.env.EXPO_PUBLIC_BOOK_MARKETPLACE,
  SUPPORT_EMAIL: process.env.EXPO_PUBLIC_SUPPORT_EMAIL,
  /** Where users write to the companion. */
  VESK_EMAIL: process.env.EXPO_PUBLIC_VESK_EMAIL,
  /** Handles of those who see, on a shake of the phone, how well their taste matches that of a profile: "ann,ben". */
  SCORE_VIEWER_HANDLES: process.env.EXPO_PUBLIC_SCORE_VIEWER_HANDLES,
  /** Where an advertiser counts how often the poster of a promoted title is seen. */
  PROMOTED_TITLE_PIXEL: process.env.EXPO_PUBLIC_PROMOTED_TITLE_PIXEL,
};

export type Settings = { readonly [Name in keyof typeof built]: string };

/** The service that hands out the page can set values in it, as `window.__settings`. */
const fromPage = Platform.OS === 'web' ? (globalThis as { __settings?: Partial<Settings> }).__settings : undefined;

const pageOrigin = Platform.OS === 'web' ? globalThis.location?.origin : undefined;

const valueOf = (name: keyof Settings) => fromPage?.[name] ?? built[name] ?? '';

/** All build settings; nothing else in the app reads the environment. A missing one is an empty text. */
export const settings: Settings = {
  ...(Object.fromEntries(Object.keys(built).map((name) => [name, valueOf(name as keyof Settings)])) as Settings),
  HOST: valueOf('HOST') || pageOrigin || '',
};
