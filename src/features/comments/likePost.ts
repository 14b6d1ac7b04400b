import { itemEvents } from '@/analytics/events/items';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import type { ShownItem } from '@/core/ShownItem';
import { liking } from '@/records/likes';
import { posts } from '@/records/tables';

const FEEDS = ['Feed', 'Profile-Feed'];

/** Likes somebody's post of an item, or takes that back. */
export function likePost(post: ShownItem, likesNow: boolean, origin?: string) {
  posts.change(
    post,
    liking(likesNow, (answer) => ItemService[likesNow ? 'like' : 'unlike'](post._id, answer)),
    (error, liked) => {
      if (error || !liked) return;
      const item = { ...liked, ...post };
      const report = { item, origin, addTipContext: FEEDS.includes(origin ?? '') };
      if (!likesNow) return itemEvents.unlikedItem(report);
      itemEvents.likedItem(report);
      UserService.logInfluence(item);
    },
  );
}
