import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { invitationLinks } from '@/features/people/invitationLinks';
import { appLinks } from '@/nav/links/appLinks';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { attribution } from '@/platform/analytics';
import { CacheManager } from '@/session/cache/CacheManager';
import { running } from '@/session/process';

type Answer = Record<string, unknown>;

/** Where a link into the app may stand, the likeliest first. */
const LINK_FIELDS = ['deferred_deeplink', 'deep_link_value', 'deep_link_sub1', 'af_dp'];
for (let field = 1; field <= 5; field++) LINK_FIELDS.push(`af_sub${field}`);

const recordOf = (answer: Answer) => (answer.data ?? answer) as Answer;
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** Keeps what led to the install, and follows its link on the first launch. */
function onInstall(answer: Answer) {
  const record = recordOf(answer);
  running.appsflyerAttribution = record;
  const keep = (key: string, value: string) => value && CacheManager.setItem(key, value);
  keep(Constants.REFERER_WEB_DEEPLINK, textOf(record.af_web_dp) || textOf(record.http_referrer));
  keep(Constants.GROUP_INVITE_CODE, textOf(record.group_code));
  keep(Constants.SKIP_CAT_SELECTION_RUN_CAT, textOf(record.run_cat).toLowerCase());

  const link = LINK_FIELDS.map((field) => textOf(record[field])).find(appLinks.isValidDeeplink);
  if (!link || record.is_first_launch !== true) return;
  DeeplinkManager.setInitialDeeplink(link);
  invitationLinks.checkGroupDeeplink(link);
}

/** Looks whether the link that opened the app invites the user, or names their television. */
function onAppOpen(answer: Answer) {
  const record = recordOf(answer);
  const link = textOf(record.deep_link_value) || textOf(record.link) || textOf(record.af_dp);
  const { media_source, campaign, af_adset: adset } = record;
  if (media_source === 'personalinvite') invitationLinks.checkForPersonalInviteDeeplink(link);
  invitationLinks.checkInvitedbyDeeplink(link);
  invitationLinks.checkGroupDeeplink(link);
  invitationLinks.checkTVOnboardingDeeplink(link, record);
  track('AppsFlyer Deeplink Attribution', { deeplink_url: link, campaign, media_source, adset });
}

let listening = false;

/** Hears from the attribution service which links led here. Listens once for the life of the process. */
export function followAttributionLinks() {
  if (listening) return;
  listening = true;
  attribution.onInstall(onInstall);
  attribution.onAppOpen(onAppOpen);
}
