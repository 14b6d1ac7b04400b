import { discussionEvents } from '@/analytics/events/discussions';
import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Discussion } from '@/core/types';
import { groupSharing } from '@/features/sharing/groupSharing';
import { showText } from '@/nav/copyText';
import { shortLink } from '@/nav/links/shortLink';
import { overlays } from '@/nav/overlays';

const ORIGIN = 'discussion detail';

function linkTo(discussionId: string) {
  const path = `discussion/${discussionId}`;
  const page = Constants.KORVANTA_APP_URL + path;
  return shortLink({ campaign: ['discussionshare', 'discussion_group_share'], path, page }) ?? page;
}

/**
 * Shares an invitation to a discussion about `itemName`. If its group is private, shares an invitation to the group
 * instead, because only members can open the discussion.
 */
export function shareDiscussion({ discussion, itemName }: { discussion: Discussion; itemName?: string }) {
  const club = recordOf(discussion.club);
  if (club?.isPrivate) return void groupSharing.shareGroupRichActionSheet({ club, origin: ORIGIN });
  const place = itemName ? `on "${itemName}"` : 'on Korvanta';
  const message = `Come check out this discussion ${place} \n${linkTo(discussion._id)}`;
  overlays.showShareActionSheet(
    { message, subject: `Check out the discussion ${place}` },
    () => showText(message, 'This could not be shared'),
    (shared) => shared && discussionEvents.invitedFriendToDiscussion({ origin: ORIGIN, discussion }),
  );
}
