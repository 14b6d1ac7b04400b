import { observer } from 'mobx-react-lite';
import { listEvents } from '@/analytics/events/lists';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import type { List } from '@/core/types';
import { likeChange } from '@/records/likes';
import { lists } from '@/records/tables';
import { type HeartLook, LikeHeart } from '@/ui/kit/LikeHeart';

interface Props extends HeartLook {
  list: List;
  origin?: string;
  /** Called after the server has confirmed the change. */
  onListFieldsUpdate?: (change: Pick<List, 'likes'>) => void;
}

export const ListLike = observer(function ListLike({ list, origin, onListFieldsUpdate, ...look }: Props) {
  const toggle = (likesNow: boolean) =>
    lists.change(
      list,
      likeChange<List>(likesNow, (callback) => ListService[likesNow ? 'like' : 'unlike'](list._id, callback)),
      (error, liked) => {
        if (error || !liked) return;
        onListFieldsUpdate?.({ likes: lists.of(list).likes });
        if (!likesNow) return listEvents.unlikedList({ list, origin });
        listEvents.likedList({ list, origin });
        UserService.logInfluence(liked);
      },
    );
  return <LikeHeart {...look} isOfList record={lists.of(list)} onToggle={toggle} />;
});
