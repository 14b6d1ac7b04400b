import type { Opening } from './opening';

/** Links by which somebody is invited: by a person, to a group, or by their own television. */
const INVITATION = /\/(invitedby|personalinvite|club\/all)\/[^/?#]|tvAuth/;
/** What advertisers write into their links, and the names under which the app knows it. */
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
 * The campaign parameters of the page's address, with the address as the link that was followed. Null where it names
 * neither a campaign nor an invitation, and after a reload: the navigator leaves a mark on what it has written.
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
