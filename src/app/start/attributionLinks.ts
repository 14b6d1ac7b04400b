import { Platform } from 'react-native';
import { telemetry } from '@/analytics/telemetry';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { isOwnLink } from '@/core/constants/links';
import { Device } from '@/core/Device';
import { invitationLinks } from '@/features/people/invitationLinks';
import { appLinks } from '@/nav/links/appLinks';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { attribution } from '@/platform/analytics';
import { links } from '@/platform/links';
import { settings } from '@/platform/settings';
import { CacheManager } from '@/session/cache/CacheManager';
import { checks } from '@/session/checks';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';

type Answer = Record<string, unknown>;

/** Fields that may contain a link into the app, the most likely first. */
const LINK_FIELDS = ['deferred_deeplink', 'deep_link_value', 'deep_link_sub1', 'af_dp'];
for (let field = 1; field <= 5; field++) LINK_FIELDS.push(`af_sub${field}`);

const ORGANIC = 'Organic';
const GROUP = '/club/all/';
const TV = 'tvAuth';

const recordOf = (answer: Answer) => (answer.data ?? answer) as Answer;
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const isPaid = ({ af_status }: Answer) => af_status === 'Non-organic';

function storeText(key: string, value: string) {
  if (value) CacheManager.setItem(key, value);
}

/** Compares the whole origin, because a URL that only begins with the site's name may belong to someone else. */
function isPublicPage(page: string) {
  try {
    return new URL(page).origin === new URL(Constants.KORVANTA_SITE).origin;
  } catch {
    return false;
  }
}

/** The last link that `followFromSite` has opened since the app started. */
let lastFollowed = '';

/** Opens the link that brought the user from the website, unless it was already opened. */
async function followFromSite(link: string) {
  const followed = (await CacheManager.getItemWithPromise<string[]>(Constants.CACHE.DEEPLINK_FOLLOWED)) ?? [];
  if (followed.includes(link)) return;
  CacheManager.setItem(Constants.CACHE.DEEPLINK_FOLLOWED, [...followed, link]);
  if (link === lastFollowed) return;
  lastFollowed = link;
  if (link.includes(GROUP)) processState.isNewInstall = true;
  DeeplinkManager.setInitialDeeplink(link);
}

/** Adds the source of the installation to the user's record, unless it is already there. */
function setPostRegistrationAttribution() {
  const record = processState.appsflyerAttribution;
  if (!session.signedIn || !record || session.user.mediaSource) return;
  const mediaSource = isPaid(record) ? textOf(record.media_source) : ORGANIC;
  if (mediaSource) UserService.updateUser({ mediaSource });
}

/** Stores where the installation came from. On the first launch, also opens the link that led to the installation. */
function onInstall(answer: Answer) {
  track('AppsFlyer Install Conversion', answer);
  const record = recordOf(answer);
  const text = (field: string) => textOf(record[field]);
  const link = LINK_FIELDS.map(text).find(appLinks.isValidDeeplink);
  const [page, referrer] = [text('af_web_dp'), text('http_referrer')];
  track('AppsFlyer Gave Us', {
    af_status: record.af_status,
    webDeepLink: page,
    httpReferrer: referrer,
    groupCode: text('group_code'),
    runCat: text('run_cat'),
    deferredDeeplink: link,
  });
  if (link && record.is_first_launch === true) {
    processState.isNewInstall = true;
    DeeplinkManager.setInitialDeeplink(link);
    invitationLinks.checkGroupDeeplink(link);
  }
  const uri = page || referrer;
  if (uri) track('Install Web Referrer', { uri });
  storeText(Constants.REFERER_WEB_DEEPLINK, uri);
  if (link && isPublicPage(page)) void followFromSite(link);
  storeText(Constants.GROUP_INVITE_CODE, text('group_code'));
  storeText(Constants.SKIP_CAT_SELECTION_RUN_CAT, text('run_cat').toLowerCase());

  const { media_source, campaign, af_adset: adset } = record;
  telemetry.setMixpanelCommonProperty(
    isPaid(record) ? { media_source, campaign, adset } : { media_source: ORGANIC, campaign: ORGANIC, adset: ORGANIC },
  );
  processState.appsflyerAttribution = record;
  setPostRegistrationAttribution();
}

/** Handles an invitation or a television's sign-in code in the link that opened the app. */
function onAppOpen(answer: Answer) {
  track('AppsFlyer App Open', answer);
  const record = recordOf(answer);
  const link = textOf(record.deep_link_value) || textOf(record.link) || textOf(record.af_dp);
  const { media_source, campaign, af_adset: adset } = record;
  if (media_source === 'personalinvite') invitationLinks.checkForPersonalInviteDeeplink(link);
  invitationLinks.checkInvitedbyDeeplink(link);
  invitationLinks.checkGroupDeeplink(link);
  invitationLinks.checkTVOnboardingDeeplink(link, record);
  track('AppsFlyer Deeplink Attribution', { deeplink_url: link, campaign, media_source, adset });
}

/** Connects the app to the attribution service, which knows the link that led to the installation. */
export const attributionLinks = {
  async initAppsFlyer(isAllowed: boolean, done?: () => void) {
    await attribution.init(isAllowed, {
      devKey: settings.APPSFLYER_DEV_KEY,
      isDebug: checks.isDebug(),
      ...(!Device.isAndroid() && { appId: Constants.APPLE_APP_ID }),
    });
    done?.();
  },

  // Repeated calls have no effect, because they pass the same listener.
  appsFlyerOnInstallConversion: () => void attribution.onInstall(onInstall),
  appsFlyerOnAppOpenAttribution: () => void attribution.onAppOpen(onAppOpen),
  setPostRegistrationAttribution,
};

/** When an invitation link opens the phone app, at startup or later, makes the user follow its sender. */
async function followInvitations() {
  const check = (link: string | null) => {
    // Each link to our website arrives twice, the second time with the app's own scheme. Handle it only the first time.
    if (link && isOwnLink(link)) invitationLinks.checkInvitedbyDeeplink(link);
  };
  links.subscribe('manager', check);
  const link = await links.getInitialURL();
  if (!link) return;
  await storedSession.restoreUser();
  check(link);
}

/**
 * In browsers, reads the attribution from the page's URL. If the user is signed out, treats the visit as an
 * installation, because they may be new. Links from a TV are an exception: they contain a code with which the setup
 * connects the TV to the new account.
 */
export async function followOpening() {
  if (Platform.OS !== 'web') return followInvitations();
  const opening = attribution.opening();
  if (!opening) return;
  await storedSession.restoreUser();
  if (session.signedIn || opening.link?.includes(TV)) return onAppOpen(opening);
  const af_status = opening.media_source ? 'Non-organic' : ORGANIC;
  onInstall({ af_status, af_web_dp: opening.link, ...opening, is_first_launch: true });
}
