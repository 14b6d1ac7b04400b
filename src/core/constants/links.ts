import { settings } from '@/platform/settings';

const isInt = settings.ENVIRONMENT === 'int';
const isTest = isInt || settings.ENVIRONMENT === 'dev';

/** Returns the configured URL if `of` is this build's environment, otherwise a placeholder. */
const site = (own: string, of: 'production' | 'test', otherwise: string) =>
  ((of === 'test') === isTest && own.replace(/\/+$/, '')) || otherwise;

const WEB = site(settings.WEB_HOST, 'production', 'https://www.korvanta.example');
const WEB_TEST = site(settings.WEB_HOST, 'test', 'https://int.korvanta.example');
const WEB_TEST_BUILD = 'https://www.vorlin.example';
/** Builds without a website use the legal pages on the server. */
const PAGES = settings.WEB_HOST || settings.HOST || WEB;
const tv = settings.WEB_TV_URL || settings.WEB_HOST;
const TV = site(tv, 'production', 'https://tv.korvanta.example');
const TV_TEST = site(tv, 'test', 'https://tv-int.korvanta.example');
const events = settings.WEB_EVENTS_URL || settings.WEB_HOST;
const EVENTS = site(events, 'production', 'https://events.korvanta.example');
const EVENTS_TEST = site(events, 'test', 'https://events-int.korvanta.example');

const KORVANTA_DEEPLINK_DOMAIN = 'korvanta://';
const VORLIN_DEEPLINK_DOMAIN = 'vorlin://';

export const LINKS = {
  KORVANTA_APP_URL: `${isTest ? WEB_TEST : WEB}/`,
  KORVANTA_TV_APP_URL: `${isTest ? TV_TEST : TV}/`,
  /** The production site, even in test builds. */
  KORVANTA_SITE: WEB,
  VORLIN_SITE: WEB_TEST_BUILD,
  /** Append the user's handle or id. */
  INVITE_URL: `${isInt ? WEB_TEST : WEB}/invitedby/`,
  GOODREADS_IMPORT_URL: `${isTest ? WEB_TEST : WEB}/goodreads-import`,
  EVENT_INVITE_URL: `${isTest ? EVENTS_TEST : EVENTS}/events/:eventId`,
  PRIVACY_POLICY_URL: `${PAGES}/privacy-policy`,
  TERMS_URL: `${PAGES}/terms-of-service`,
  CONTACT_URL: `${PAGES}/contact-us`,
  GUIDELINES_URL: `${PAGES}/community-guidelines`,
  FAQ_URL: `${PAGES}/faq`,
  SUPPORT_EMAIL: settings.SUPPORT_EMAIL || 'support@korvanta.example',
  CREATIVE_COMMONS_LICENSE_PATH: 'image-licensing/',
  /** Our own sites. Links to them open in the app. */
  KV_WEB_URLS: [WEB, WEB_TEST, WEB_TEST_BUILD, TV, TV_TEST, EVENTS, EVENTS_TEST],
  KORVANTA_DEEPLINK_DOMAIN,
  VORLIN_DEEPLINK_DOMAIN,
  KORVANTA_ENV_DEEPLINK_DOMAIN: isTest ? VORLIN_DEEPLINK_DOMAIN : KORVANTA_DEEPLINK_DOMAIN,
} as const;

const originOf = (url: string) => /^\s*(https?:\/\/[^/?#\\\s]+)/i.exec(url)?.[1]?.toLowerCase();

/**
 * Whether a URL is on one of our own sites. Compares whole origins, because "own.site.evil" also starts with
 * "own.site".
 */
export const isOwnLink = (url: string) => {
  const origin = originOf(url);
  return origin !== undefined && LINKS.KV_WEB_URLS.some((own) => originOf(own) === origin);
};
