import { itemEvents } from '@/analytics/events/items';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import type { ShownItem } from '@/core/ShownItem';
import { likeChange } from '@/records/likes';
import { posts } from '@/records/tables';

const FEEDS = ['Feed', 'Profile-Feed'];

export function likePost(post: ShownItem, likesNow: boolean, origin?: string) {
  posts.change(
    post,
    likeChange(likesNow, (callback) => ItemService[likesNow ? 'like' : 'unlike'](post._id, callback)),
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
