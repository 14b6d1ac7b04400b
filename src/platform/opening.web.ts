import type { Opening } from './opening';

/** Matches links with an invitation from a person, an invitation to a group, or a television's sign-in code. */
const INVITATION = /\/(invitedby|personalinvite|club\/all)\/[^/?#]|tvAuth/;
/** Names of campaign parameters in ad links, and the app's names for them. */
const CAMPAIGN: Record<string, string> = {
  pid: 'media_source',
  utm_source: 'media_source',
  c: 'campaign',
  utm_campaign: 'campaign',
  utm_content: 'af_adset',
};
const OTHERS =
  /^(media_source|campaign|af_\w+|deep_link_\w+|deferred_deeplink|group_code|run_cat|tvCode|tvDeviceName)$/;

/**
 * Returns the campaign parameters of the page's URL and, as `link`, the whole URL. Returns null if the URL contains
 * neither a campaign nor an invitation, or if the page was reloaded.
 */
export function readOpening(): Opening | null {
  const { href, search } = location;
  if (history.state) return null;
  const opening: Opening = {};
  for (const [name, value] of new URLSearchParams(search)) {
    const field = CAMPAIGN[name] ?? (OTHERS.test(name) ? name : '');
    if (field && value) opening[field] ??= value;
  }
  return Object.keys(opening).length || INVITATION.test(href) ? { link: href, ...opening } : null;
}
