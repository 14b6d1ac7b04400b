import { observer } from 'mobx-react-lite';
import type { ShownItem } from '@/core/ShownItem';
import { likePost } from '@/features/comments/likePost';
import { posts } from '@/records/tables';
import { type HeartLook, LikeHeart } from '@/ui/kit/LikeHeart';

interface Props extends HeartLook {
  /** A user's post about an item. */
  item?: ShownItem;
  origin?: string;
}

export const ItemLike = observer(function ItemLike({ item = {}, origin, ...look }: Props) {
  return <LikeHeart {...look} record={posts.of(item)} onToggle={(likesNow) => likePost(item, likesNow, origin)} />;
});
