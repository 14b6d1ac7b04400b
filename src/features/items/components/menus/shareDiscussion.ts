import { discussionEvents } from '@/analytics/events/discussions';
import { Constants } from '@/core/Constants';
import type { Discussion } from '@/core/types';
import { shortLink } from '@/nav/links/shortLink';
import { overlays } from '@/nav/overlays';

function linkTo(discussionId: string) {
  const path = `discussion/${discussionId}`;
  const page = Constants.KORVANTA_APP_URL + path;
  return shortLink({ campaign: ['discussionshare', 'discussion_group_share'], path, page }) ?? page;
}

/** Shares an invitation to a discussion. `itemName` is its subject. */
export function shareDiscussion({ discussion, itemName }: { discussion: Discussion; itemName?: string }) {
  const place = itemName ? `on "${itemName}"` : 'on Korvanta';
  overlays.showShareActionSheet(
    {
      message: `Come check out this discussion ${place} \n${linkTo(discussion._id)}`,
      subject: `Check out the discussion ${place}`,
    },
    () => {},
    (shared) => shared && discussionEvents.invitedFriendToDiscussion({ origin: 'discussion detail', discussion }),
  );
}
