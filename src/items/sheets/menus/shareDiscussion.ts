import { reactions } from '@/analytics/tracking/reactions';
import { overlays } from '@/app/global/shortcuts/overlays';
import { URLHelper } from '@/app/links/URLHelper';
import { Constants } from '@/core/Constants';
import type { Discussion } from '@/core/types';
import { settings } from '@/platform/settings';

/** Where the link leads: into the app where it is installed, else to the web page. */
function linkTo(discussionId: string) {
  const page = `${Constants.KORVANTA_APP_URL}discussion/${discussionId}`;
  if (!settings.SHORT_LINK_URL) return page;
  const query = new URLSearchParams({
    pid: 'discussionshare',
    c: 'discussion_group_share',
    af_dp: `${URLHelper.getDeeplinkDomainApp()}://discussion/${discussionId}`,
    af_web_dp: page,
    af_force_deeplink: 'true',
  });
  return `${settings.SHORT_LINK_URL}/voDA?${query.toString()}`;
}

/** Invites somebody to a discussion. `itemName` is what it is about. */
export function shareDiscussion({ discussion, itemName }: { discussion: Discussion; itemName?: string }) {
  const place = itemName ? `on "${itemName}"` : 'on Korvanta';
  overlays.showShareActionSheet(
    {
      message: `Come check out this discussion ${place} \n${linkTo(discussion._id)}`,
      subject: `Check out the discussion ${place}`,
    },
    () => {},
    (shared) => shared && reactions.invitedFriendToDiscussion({ origin: 'discussion detail', discussion }),
  );
}
