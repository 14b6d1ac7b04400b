import { observer } from 'mobx-react-lite';
import { discussionEvents } from '@/analytics/events/discussions';
import { ClubsService } from '@/api/ClubsService';
import { DiscussionService } from '@/api/DiscussionService';
import type { Discussion, Done, GroupPost } from '@/core/types';
import { type Liked, likeChange } from '@/records/likes';
import type { Table } from '@/records/Table';
import { discussions, groupPosts } from '@/records/tables';
import { type HeartLook, LikeHeart } from '@/ui/kit/LikeHeart';

interface Kind<R extends Liked> {
  table: Table<R>;
  send(likesNow: boolean): (id: string, done: Done<R>) => void;
  report(record: R, likesNow: boolean, origin?: string): void;
}

const likeButton = <R extends Liked & { _id: string }>({ table, send, report }: Kind<R>) =>
  observer(function GroupLike({ record, origin, ...look }: HeartLook & { record: R; origin?: string }) {
    const toggle = (likesNow: boolean) =>
      table.change(
        record,
        likeChange<R>(likesNow, (callback) => send(likesNow)(record._id, callback)),
        (error, liked) => {
          if (!error && liked) report(record, likesNow, origin);
        },
      );
    return <LikeHeart {...look} record={table.of(record)} onToggle={toggle} />;
  });

export const PostLike = likeButton<GroupPost>({
  table: groupPosts,
  send: (likesNow) => ClubsService[likesNow ? 'likePost' : 'unlikePost'],
  report: (post, likesNow, origin) => discussionEvents[likesNow ? 'likedPost' : 'unlikedPost']({ post, origin }),
});

export const DiscussionLike = likeButton<Discussion>({
  table: discussions,
  send: (likesNow) => DiscussionService[likesNow ? 'likeDiscussion' : 'unlikeDiscussion'],
  report: (discussion, likesNow, origin) =>
    discussionEvents[likesNow ? 'likedDiscussion' : 'unlikedDiscussion']({ discussion, origin }),
});
