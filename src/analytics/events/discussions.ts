import { session } from '@/session/session';
import { event, inSequence, members } from '../event';
import { itemPropsOnly } from '../groups/itemProps';
import { discussionProps, postProps, type TrackedDiscussion, type TrackedPost } from '../groups/postProps';
import { categoryData, club, fields, origin, others, user, type From } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

const discussion = ({ discussion }: { discussion?: TrackedDiscussion | null }) => discussionProps(discussion);
const post = (about: { post?: TrackedPost | null } & From) => postProps(about.post, about.origin);
const postedItem = ({ post }: { post?: TrackedPost | null }) => itemPropsOnly(post?.itemInfo);
/** Where the user started the post, such as "Header". */
const source = fields({ Source: 'source' });

const started = (kind: string) => event(`Post: Initiated A New ${kind}`, origin, source, others('origin', 'source'));

export const discussionEvents = members({
  createdNewDiscussion: event('Created New Discussion', discussion, origin, club),
  visitedDiscussionDetails: inSequence(
    event('Visited Discussion Details', discussion, origin, club),
    marketingEvents._lpTrackViewedDiscussion,
  ),
  viewedDiscussionCard: event('Viewed Discussion Card', discussion, origin, others('discussion', 'origin')),
  clickedTodayDiscussionCard: event(
    'Clicked on Today Discussion Card',
    discussion,
    origin,
    others('discussion', 'origin'),
  ),
  likedDiscussion: event('Liked A Discussion', discussion, origin),
  unlikedDiscussion: event('Unliked A Discussion', discussion, origin),
  invitedFriendToDiscussion: inSequence(
    event('User Invited Friend To Discussion', origin, discussion, () => ({
      UserId: session.userId,
      Mechanism: 'Other',
    })),
    facebookEvents._fbTrackInviteToDiscussion,
  ),

  likedPost: event('Liked a Post', post, user, postedItem),
  unlikedPost: event('Unliked A Post', post, user, postedItem),
  visitedPostItemDetails: event('Visited Post Item Details', post, user, postedItem, club),

  startedRecommendationPost: started('Create Recommendation'),
  startedListPost: started('List'),
  startedDiscussionPost: started('Discussion'),
  startedAskPost: event('Post: Initiated A New Ask', origin, source, club, others('origin', 'source', 'club')),
  initiatedNewRecommendationPost: event('Post: Initiated A New Recommendation', categoryData),
});
